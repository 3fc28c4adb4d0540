/*
 * Renders a small component built on InlineStyleBase twice, to check that CSS stays with its own
 * instance and is rewritten when the input changes.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { InlineStyleBase } from './inline-style-base';

@Component({
  selector: 'app-block',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Block extends InlineStyleBase {
  readonly css = input<string>();

  protected inlineCss() {
    return this.css();
  }
}

it('styles each instance by itself and follows its changes', async () => {
  const [first, second] = [TestBed.createComponent(Block), TestBed.createComponent(Block)];
  first.componentRef.setInput('css', '<style>.element { margin: 1px }</style>');
  // The style text is written by an effect, so it is there only after change detection has run.
  await Promise.all([first.whenStable(), second.whenStable()]);
  const host = first.nativeElement as HTMLElement;
  expect(host.className).toMatch(/^style-\d+$/);
  expect(host.innerHTML).toBe(`<style>.${host.className} { margin: 1px }</style>`);
  expect(second.nativeElement.className).not.toBe(host.className);
  // Without CSS no style element is attached at all.
  expect(second.nativeElement.innerHTML).toBe('');

  first.componentRef.setInput('css', 'p { color: red }');
  await first.whenStable();
  // The same style element is refilled, so the old rule is gone; text without tags works too.
  expect(host.innerHTML).toBe('<style>p { color: red }</style>');
});

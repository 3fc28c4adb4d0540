import {
  type AfterContentInit,
  computed,
  Directive,
  effect,
  ElementRef,
  inject,
  Injector,
} from '@angular/core';

/**
 * For components whose look comes from the backend: the CSS text of `inlineCss` reaches this one
 * instance and follows the signals it was made from. It writes ".element" for the host.
 */
@Directive()
export abstract class InlineStyleBase implements AfterContentInit {
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly injector = inject(Injector);

  protected readonly className = `style-${String(Math.random()).replace('.', '')}`;

  /** CSS for this instance, with or without `<style>` around it. */
  protected abstract inlineCss(): string | null | undefined;

  private readonly intervalInlineCss = computed(() => {
    const css: unknown = this.inlineCss();
    return typeof css === 'string'
      ? css.replace(/<\/?style>/g, '').replaceAll('.element', `.${this.className}`)
      : '';
  });

  ngAfterContentInit(): void {
    const host = this.host.nativeElement;
    host.classList.add(this.className);
    const style = document.createElement('style');
    effect(
      () => {
        style.textContent = this.intervalInlineCss();
        // Every style element has the browser look at the whole page again.
        if (style.textContent && !style.parentNode) {
          host.append(style);
        }
      },
      { injector: this.injector },
    );
  }
}

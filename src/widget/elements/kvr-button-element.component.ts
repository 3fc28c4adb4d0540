/*
 * A button whose click goes to onKvrButtonClick with all of its props, instead of running
 * buttonAction. It counts as a submit button whatever its action is, so it starts out disabled
 * like those.
 */
import type { PlatformId, WidgetAction, WidgetDataEntry, WidgetHoverAction } from '../core/widget-props';
import { ButtonElementComponent, type ButtonProps } from './button-element.component';

export interface KvrButtonProps extends ButtonProps {
  /** Sale point and buyer group that the new customer belongs to. */
  registrationChannel?: { id: PlatformId };
  buyerGroup?: { id: PlatformId };
  kvrButtonActionRegistered?: WidgetAction;
  kvrButtonActionExists?: WidgetAction;
}

/** Registers a loyalty customer with what was entered. */
export class KvrButtonElementComponent extends ButtonElementComponent<KvrButtonProps> {
  override isSubmit(): boolean {
    return true;
  }

  setLabel(text: string): void {
    // Relies on the parent class appending the label after the icon; the content has to be built
    // before this is called.
    this.button.lastElementChild!.textContent = text;
  }

  override getDataProps(): WidgetDataEntry {
    return { ...super.getDataProps(), type: 'kvrButton' };
  }

  protected override run(): void {
    this.page.widget.onKvrButtonClick(this.props, this.getDataProps());
  }

  /**
   * A buttonActionHover in the props has no effect here.
   */
  protected override getHoverAction(): WidgetHoverAction | undefined {
    return undefined;
  }
}

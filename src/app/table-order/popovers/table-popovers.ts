/*
 * Each class here wraps TablePopoverComponent with a fixed sign, text and set of buttons, and has
 * no logic of its own. A button there closes the card through PopoverCtrlService with true or
 * false, and whoever opened the card with `createPopover` finds that answer under `data`. A card
 * closed by other means carries no answer, so a question should count as agreed to on true alone.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SafeHtmlPipe } from '../../core/pipes/safe-html.pipe';
import { TablePopoverComponent } from './table-popover.component';

// All that a guest at a table is asked and told about his order, loaded together.

@Component({
  selector: 'app-reg-desk-popover-template-unavailable-desk',
  imports: [SafeHtmlPipe, TablePopoverComponent],
  template: `
    <app-table-popover icon="app-icon-information-8" accept="OK"
      ><span [innerHTML]="warningText() | safeHtml"></span
    ></app-table-popover>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegDeskUnavailableDeskPopoverComponent {
  /**
   * Bound as HTML, so tags in the text become markup instead of being shown as characters.
   */
  readonly warningText = input('');
}

/**
 * The one card here with a heading. It has no `decline`, so it shows a single button with the
 * default text.
 */
@Component({
  selector: 'app-reg-desk-popover-template-time-error',
  imports: [TablePopoverComponent],
  template: `
    <app-table-popover icon="app-icon-information-8" heading="Невозможно оформить заказ"
      >За час до закрытия кафе сделать заказ можно только в зоне выдачи.</app-table-popover
    >
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegDeskTimeErrorPopoverComponent {}

/**
 * The time is shown exactly as passed in; an empty one would leave the sentence without its end.
 */
@Component({
  selector: 'app-reg-desk-popover-template-closing-time',
  imports: [TablePopoverComponent],
  template: `
    <app-table-popover icon="app-icon-information-8"
      >Заказ можно оформить до {{ closedTime() }}</app-table-popover
    >
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegDeskClosingTimePopoverComponent {
  /** HH:MM */
  readonly closedTime = input('');
}

/**
 * The bare `stacked` attribute arrives as an empty string, which booleanAttribute turns into true.
 * That puts the accepting button above the declining one; without it they would stand side by
 * side, declining first.
 */
@Component({
  selector: 'app-reg-desk-popover-template-submit-cart',
  imports: [TablePopoverComponent],
  template: `
    <app-table-popover stacked icon="app-icon-shop-cart" accept="ПОДТВЕРЖДАЮ" decline="Отмена"
      >Пожалуйста, подтвердите заказ и мы начнем его готовить!</app-table-popover
    >
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegDeskSubmitCartPopoverComponent {}

/**
 * Tells and asks nothing, so its answer can be ignored.
 */
@Component({
  selector: 'app-reg-desk-popover-template-accepted-order',
  imports: [TablePopoverComponent],
  template: ` <app-table-popover icon="app-icon-ok">Спасибо, ваш заказ принят в работу!</app-table-popover> `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegDeskAcceptedOrderPopoverComponent {}

/**
 * The whole text, bold word included, is projected into the common card's paragraph.
 */
@Component({
  selector: 'app-reg-desk-popover-template-exit-impossible',
  imports: [TablePopoverComponent],
  template: `
    <app-table-popover icon="app-icon-logout"
      >Чтобы выйти из стола, пожалуйста, оплатите заказ. Для оплаты воспользуйтесь кнопкой <b>Официант</b> в
      нижнем меню</app-table-popover
    >
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegDeskExitImpossiblePopoverComponent {}

/**
 * Shown in place of the bill while there is none to open.
 */
@Component({
  selector: 'app-reg-desk-popover-template-preorder',
  imports: [TablePopoverComponent],
  template: `
    <app-table-popover icon="app-icon-precheck" accept="OK"
      >Предварительный счет будет доступен после оформления заказа</app-table-popover
    >
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegDeskPreorderPopoverComponent {}

/**
 * A `decline` text is what makes this a question: "Нет" closes it with false, "Да" with true.
 */
@Component({
  selector: 'app-reg-desk-popover-template-exit-submit',
  imports: [TablePopoverComponent],
  template: `
    <app-table-popover icon="app-icon-logout" accept="Да" decline="Нет"
      >Вы хотите покинуть этот столик?</app-table-popover
    >
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegDeskExitSubmitPopoverComponent {}

@Component({
  selector: 'app-reg-desk-popover-template-add-to-cart',
  imports: [TablePopoverComponent],
  template: `
    <app-table-popover icon="app-icon-shop-cart" accept="OK"
      ><b>{{ productName() }}</b
      ><br />добавлен в корзину</app-table-popover
    >
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegDeskAddToCartPopoverComponent {
  /**
   * Comes from `componentProps`, so the key used there has to match this name.
   */
  readonly productName = input('');
}

/**
 * Emptying the cart is left to the opener; this card just brings back the answer.
 */
@Component({
  selector: 'app-reg-desk-popover-template-clear-cart',
  imports: [TablePopoverComponent],
  template: `
    <app-table-popover icon="app-icon-delete" accept="Очистить" decline="Отмена"
      >Вы хотите очистить корзину?</app-table-popover
    >
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegDeskClearCartPopoverComponent {}

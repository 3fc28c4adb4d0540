/*
 * Shows balance, phone, group and name on a picture, with two buttons below it for the till code
 * and the profile; the picture itself takes no tap. Both computed fields read the group's name and
 * decide which label and value stand in the second column. Staff get a fixed 25% from the
 * template, so status has to step back for them where it would show a discount too.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import type { CardArt } from '../frame/card-art.directive';
import { CardBlockBase } from '../frame/card-block-base';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/teplarn';
/**
 * Shared by both pictures, so the height stays the same after login. The const assertion keeps
 * margin a tuple, as CardArt demands. With no block margin, a screen 416 wide gives (416 - 2) /
 * 1242 = 1/3 and a height of 200.
 */
const SIZE = { width: 1242, height: 600, margin: [1, 2] } as const;

@Component({
  selector: 'block-card-teplarn',
  imports: [CARD_PARTS],
  template: `
    @if (member(); as member) {
      <div class="face" artFit="cover" [cardArt]="card">
        <div class="column">
          <div>
            <span class="label">{{ langData.balance }}</span>
            <span class="value">{{ member.balance_total }}</span>
          </div>
          <span>{{ member.phone | phone | async }}</span>
        </div>
        <div class="column owner">
          @if (status(); as status) {
            <div>
              <span class="label">{{ status.label }}</span>
              <span class="value two-lines" [class.long]="status.value.length > 12">{{ status.value }}</span>
            </div>
          }
          @if (isStaff()) {
            <div>
              <span class="label">{{ langData.discount }}</span>
              <span class="value">25%</span>
            </div>
          }
          @if (member.name) {
            <span class="one-line">{{ member.name }}</span>
          }
        </div>
      </div>
      <div class="buttons">
        <span class="button" (cardTap)="showCode()">{{ langData.showCode }}</span>
        <span class="button" (cardTap)="profile()">{{ langData.profile }}</span>
      </div>
    } @else {
      <div aria-label="Войти" artFit="cover" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './teplarn-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeplarnCardBlockComponent extends CardBlockBase {
  protected readonly langData = {
    balance: 'Баланс:',
    card: 'Карта',
    discount: 'Скидка',
    showCode: 'Показать код',
    profile: 'Профиль',
  };
  protected readonly guest: CardArt = { ...SIZE, picture: `${FOLDER}/auth.png` };
  protected readonly card: CardArt = { ...SIZE, picture: `${FOLDER}/card3.png` };
  protected override readonly fonts = {
    'PTSans-Regular': `${FOLDER}/PTSans-Regular.ttf`,
    'PTSans-Bold': `${FOLDER}/PTSans-Bold.ttf`,
  };

  protected readonly isStaff = computed(() => this.data().group().includes('Персонал'));

  /** What the group gives; a discount ends its name: "Дисконт 10%". */
  protected readonly status = computed(() => {
    const group = this.data().group();
    // Without that word the whole name is shown as the card; an empty group gives undefined, which
    // drops the block from the template.
    if (!group.includes('Дисконт')) {
      return group ? { label: this.langData.card, value: group } : undefined;
    }
    // The last three characters of "Дисконт 10%" are "10%". Staff get undefined here, or two
    // discounts would stand side by side.
    return this.isStaff() ? undefined : { label: this.langData.discount, value: group.slice(-3) };
  });
}

/*
 * Gathers the buyer's bonuses, status, stamps and presents into tiles. Two independent requests
 * fill two signals, `mainPageData` and `statusData`, and the group, status and stamps are computed
 * from the first. Both signals start empty, so the tiles must cope with absent data until the
 * answers come, or for good if a request fails. The balance comes in from the parent, and the
 * tiles open their details through `NavService`.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  inputBinding,
  type OnInit,
  signal,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { starOutline } from 'ionicons/icons';
import { ApiHelperService } from '../../backend/api-helper.service';
import { ApiService } from '../../backend/api.service';
import type { StatusData } from '../../backend/types/loyalty';
import type { MainPageAnswer } from '../../backend/types/main-page';
import { mergeShtampsBlocks } from '../../core/main-page/merge-shtamps-blocks';
import { NavService } from '../../core/nav/nav.service';
import { OrgService } from '../../core/org/org.service';
import { PieceDirective } from '../../core/pieces/pieces';
import { CartStore } from '../../ordering/cart/cart.store';
import { PlatformService } from '../../platform/platform.service';
import type { ProfileLayout } from '../body/profile-layout';
import { PresentsCardComponent } from './presents-card.component';
import { ProfileCardComponent } from './profile-card.component';
import { prepareStatus } from './status-progress';

/** What the buyer has with the brand: bonuses, status, stamps, presents. */
@Component({
  selector: 'app-profile-cards',
  imports: [IonIcon, PieceDirective, PresentsCardComponent, ProfileCardComponent],
  templateUrl: './profile-cards.component.html',
  styleUrl: './profile-cards.component.scss',
  host: { '[class]': 'layout().look' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileCardsComponent implements OnInit {
  private readonly api = inject(ApiService);
  private readonly helper = inject(ApiHelperService);
  private readonly cart = inject(CartStore);
  private readonly org = inject(OrgService);
  protected readonly nav = inject(NavService);
  protected readonly appVersion = inject(PlatformService).appVersion;

  readonly layout = input.required<ProfileLayout>();
  readonly balanceTotal = input.required<number | string>();

  private readonly mainPageData = signal<Partial<MainPageAnswer>>({});
  private readonly statusData = signal<Partial<StatusData>>({});

  protected readonly currentGroup = computed(() => this.mainPageData().group ?? '');
  /**
   * Derived from both the group and the leftover of the same answer, so the two can't come from
   * different loads.
   */
  protected readonly status = computed(() =>
    prepareStatus(this.currentGroup(), this.mainPageData().client_group_transition_leftover),
  );
  private readonly shtamps = computed(() =>
    this.mainPageData().blocks?.find((block) => block.type === 'shtamps'),
  );
  /**
   * False while the block is missing, has no data or has an empty list, so no empty stamps tile is
   * shown.
   */
  protected readonly hasStamps = computed(() => !!this.shtamps()?.data?.length);
  /**
   * Hands over the signal itself and not its value, so the piece that is created with it follows
   * when the fresh answer replaces the kept one.
   */
  protected readonly stampsBindings = [inputBinding('block', this.shtamps)];

  protected readonly starIcon = starOutline;

  async ngOnInit(): Promise<void> {
    // Each of the two catches its own errors, so a failure of one neither stops the other nor
    // rejects here.
    await Promise.all([this.getMainPageData(), this.getStatusData()]);
  }

  protected async openBonusModal(): Promise<void> {
    await this.nav.openModal('ProfileBonusModalComponent', { balanceTotal: this.balanceTotal() });
  }

  protected async openStatusModal(): Promise<void> {
    // Without groups there is nothing for the modal to show, and the tap does nothing.
    if (this.status().groups.length) {
      await this.nav.openModal('ProfileStatusModal', {
        statusData: this.mainPageData().client_group_transition_leftover,
        statusDataInfo: this.statusData(),
        currentGroup: this.currentGroup(),
      });
    }
  }

  /** The page on which the brand tells what its bonuses buy. */
  protected async presentContent(): Promise<void> {
    const category = this.org.edition.bonusOffersCategory;
    // An edition without such a category opens nothing.
    if (category) {
      await this.nav.contentList(category);
    }
  }

  private async getMainPageData(): Promise<void> {
    const city_id = this.cart.cityId();
    // Without a chosen city the key is left out altogether. The cache and the request get the same
    // query, so the kept answer belongs to the same city as the new one.
    const query = city_id ? { city_id } : {};
    try {
      // The answer kept from the main page puts every tile in its place before the new one is here.
      const kept = await this.helper.cached<MainPageAnswer>('main-page', query);
      if (kept) {
        this.mainPageData.set(mergeShtampsBlocks(kept.response));
      }
      // Replaces the kept answer as a whole. If this request fails, the kept one stays on the
      // screen and the error is only logged.
      this.mainPageData.set(mergeShtampsBlocks(await this.api.mainPage(query, true)));
    } catch (error) {
      console.error('[ProfileCardsComponent] main page not available', error);
    }
  }

  private async getStatusData(): Promise<void> {
    try {
      // Used only by the status modal, which gets an empty object if this hasn't arrived or has
      // failed.
      this.statusData.set(await this.api.statusData());
    } catch (error) {
      console.error('[ProfileCardsComponent] statuses not available', error);
    }
  }
}

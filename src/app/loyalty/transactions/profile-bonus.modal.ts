/*
 * Loads the buyer's bonus transactions when the sheet opens and turns them into rows for the
 * template. `state` tells which stage the request is in, and `shownRows` follows from the full
 * list and the wish to see all of it, so neither has to be updated by hand when the other changes.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { OrgService } from '../../core/org/org.service';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { LoadFailedComponent } from '../../core/ui/load-failed.component';
import { LoadingComponent } from '../../core/ui/loading.component';
import { prepareBonusList, type BonusRow } from './bonus-row';
import { SheetBase } from '../../core/sheets/sheet-base';

/** So many rows are shown until the buyer asks for all. */
const FIRST_ROWS = 6;

/** The sheet with the buyer's bonuses: what came, what went, and when some will burn. */
@Component({
  selector: 'app-profile-bonus',
  imports: [FooterButtonComponent, LoadFailedComponent, LoadingComponent, ScrollModalDirective],
  templateUrl: './profile-bonus.modal.html',
  styleUrl: './profile-bonus.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileBonusModalComponent extends SheetBase implements OnInit {
  private readonly api = inject(ApiService);
  protected readonly org = inject(OrgService);

  readonly balanceTotal = input<number | string>(0);

  protected readonly transactionsList = signal<readonly BonusRow[]>([]);
  protected readonly state = signal<'loading' | 'loaded' | 'failed'>('loading');
  protected readonly isShowAllBonuses = signal(false);
  /**
   * With six rows or fewer the slice already holds the whole list, so the switch changes nothing.
   */
  protected readonly shownRows = computed(() =>
    this.isShowAllBonuses() ? this.transactionsList() : this.transactionsList().slice(0, FIRST_ROWS),
  );

  async ngOnInit(): Promise<void> {
    await this.loadBonusTransactions();
  }

  protected async loadBonusTransactions(): Promise<void> {
    // Set again on every call, so that a repeated attempt leaves the failed state while it waits.
    this.state.set('loading');
    try {
      const { list } = await this.api.transactionsList();
      // The rows are set before the state, so "loaded" never stands beside an old list. An error
      // while preparing them also ends in "failed".
      this.transactionsList.set(prepareBonusList(list));
      this.state.set('loaded');
    } catch (error) {
      console.error('[ProfileBonusModalComponent] transactions not available', error);
      this.state.set('failed');
    }
  }

  protected showAllBonuses(): void {
    this.isShowAllBonuses.set(true);
  }
}

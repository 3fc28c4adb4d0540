import { computed, Directive, inject, input, type OnInit, output } from '@angular/core';
import type { GroupTransitions, StatusData } from '../../backend/types/loyalty';
import { InlineStyleBase } from '../../core/inline-style/inline-style-base';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { ProfileStatusService } from './profile-status.service';

/** The classes by which brands' styles address the parts that differ. */
export interface StatusLook {
  header: string;
  headerIcon: string;
  headerTitle: string;
  /** Marks the buyer's own status on the ladder. */
  currentMarker: string;
}

/** The buyer's status: the backend's own page about it, or the ladder that the app works out. */
@Directive()
export abstract class ProfileStatusBase extends InlineStyleBase implements OnInit {
  private readonly variables = inject(VariablesStateService);
  protected readonly profileStatus = inject(ProfileStatusService);

  readonly data = input<GroupTransitions>({});
  readonly statusDataInfo = input<Partial<StatusData>>({});
  readonly group = input('');

  // Screens listen to this name; browsers' own `close` doesn't come from here.
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly close = output<void>();

  /** Tag of the body, to which the backend's styles are limited. */
  protected abstract readonly selector: string;
  protected abstract readonly look: StatusLook;

  protected readonly isMaxLevelForever = computed(() => !!this.data().max_level_achieved);
  protected readonly textTitle = computed(() => this.variables.getVariable('group.title'));
  protected readonly textDescription = computed(() => this.variables.getVariable('group.description'));
  protected readonly hasOwnPage = computed(() => {
    const { header_text, chain_image_url, additional_info_text } = this.statusDataInfo();
    return !!header_text && !!chain_image_url && !!additional_info_text;
  });

  ngOnInit(): void {
    const status = this.profileStatus;
    const { transition_up, transition_down, max_level_achieved } = this.data();
    status.statusData = this.data();
    status.currentGroup = this.group();
    if (transition_up?.length) {
      status.getNeighbourGroupLeftover(transition_up, true);
    }
    if (transition_down?.length) {
      status.getNeighbourGroupLeftover(transition_down, false);
    }
    if (max_level_achieved) {
      status.nextGroupLeftover = 'Максимальный статус';
    }
    status.createGroups();
  }

  protected closeModal(): void {
    this.close.emit();
  }

  /** The backend's styles, each rule for this sheet only. */
  protected override inlineCss(): string {
    const { header_custom_css, additional_info_custom_css } = this.statusDataInfo();
    const css = `${header_custom_css || ''}${additional_info_custom_css || ''}`;
    return css && `${this.selector} ${css.replace(/\}(?=\s*\S)/g, `} ${this.selector} `)}`;
  }
}

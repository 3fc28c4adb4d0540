/*
 * Edits the list of children that the parent form binds to. Adding waits for a modal to return a
 * child, deleting goes by position, and both replace the whole array through the two-way model, so
 * the parent receives each change.
 */
import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { add, trashOutline } from 'ionicons/icons';
import { OneTapDirective } from '../controls/one-tap.directive';
import { NavService } from '../nav/nav.service';
import { DatexPipe } from '../pipes/datex.pipe';
import type { ChildInfo } from './profile-common.service';
import { isRefused } from '../sheets/modal-ctrl.service';

/**
 * Matches CHILD_NUMBERS, by which the profile reads back children 1 to 4.
 */
const MOST_CHILDREN = 4;

/** The buyer's children: a line each, and a button that asks for one more. */
@Component({
  selector: 'app-children-field',
  imports: [DatexPipe, IonIcon],
  templateUrl: './children-field.component.html',
  styleUrl: './children-field.component.scss',
  hostDirectives: [OneTapDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChildrenFieldComponent {
  private readonly nav = inject(NavService);

  readonly children = model.required<readonly ChildInfo[]>();

  protected readonly addIcon = add;
  protected readonly deleteIcon = trashOutline;

  protected get isAllowAddChild(): boolean {
    return this.children().length < MOST_CHILDREN;
  }

  protected async addChild(): Promise<void> {
    const child = await this.nav.openModal('AddChildrenModalComponent');
    // The modal can also close without a child or with a refusal; the list then stays as it is.
    if (child && !isRefused(child)) {
      // A new array is needed, as a signal compares by reference and wouldn't report a push into
      // the old one.
      this.children.update((children) => [...children, child]);
    }
  }

  protected deleteChild(index: number): void {
    // Goes by position, since two children may have equal data.
    this.children.update((children) => children.filter((_, position) => position !== index));
  }
}

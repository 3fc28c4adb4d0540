/*
 * Draws a `SavedItems` list in its three states: loading, failed with a way to try again, and
 * loaded. It changes nothing itself apart from that retry: taps on the delete and add buttons go
 * to the parent, which does the work on the same `SavedItems`. The signals of that object then
 * bring the spinner and the new list back into this template. The parent also decides how a row
 * looks, through a template it projects.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, contentChild, input, output, TemplateRef } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import type { Id } from '../../backend/types/id';
import { OneTapDirective } from '../../core/controls/one-tap.directive';
import { LoadFailedComponent } from '../../core/ui/load-failed.component';
import { LoadingComponent } from '../../core/ui/loading.component';
import type { SavedItems } from './saved-items';

/** Things that the buyer has saved, each with a button that deletes it, and one that adds another. */
@Component({
  selector: 'app-saved-list',
  imports: [IonButton, IonSpinner, LoadFailedComponent, LoadingComponent, NgTemplateOutlet],
  template: `
    @switch (items().state()) {
      @case ('loading') {
        <app-loading />
      }
      @case ('failed') {
        <app-load-failed (again)="items().load()" />
      }
      @case ('loaded') {
        <ol class="card list">
          @for (item of items().list(); track item.id) {
            <li class="row">
              <div class="item">
                <ng-container [ngTemplateOutlet]="line()" [ngTemplateOutletContext]="{ $implicit: item }" />
              </div>
              <button
                type="button"
                class="delete"
                [attr.aria-label]="'Удалить: ' + nameOf()(item)"
                (click)="deleted.emit(item)"
              >
                @if (items().deletedId() === item.id) {
                  <ion-spinner name="crescent" aria-label="Удаляем…" />
                } @else {
                  <i class="app-icon-delete" aria-hidden="true"></i>
                }
              </button>
            </li>
          } @empty {
            <li class="empty">
              <p>{{ emptyText() }}</p>
              @if (emptyHint()) {
                <p class="muted t-small">{{ emptyHint() }}</p>
              }
            </li>
          }
        </ol>
        @if (addText()) {
          <ion-button color="light" expand="block" (click)="added.emit()">
            <i slot="start" class="app-icon-add" aria-hidden="true"></i>
            {{ addText() }}
          </ion-button>
        }
      }
    }
  `,
  styleUrl: './saved-list.component.scss',
  hostDirectives: [OneTapDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedListComponent<T extends { id: Id }> {
  /**
   * Must be the very object on which the parent calls `delete`, since `deletedId` in it decides
   * which row shows a spinner in place of the bin.
   */
  readonly items = input.required<SavedItems<T>>();
  /** What a screen reader calls an item. */
  readonly nameOf = input.required<(item: T) => string>();
  /**
   * Stands in the list's place once it has loaded with no items; a failed load shows its own
   * message, so the two aren't confused.
   */
  readonly emptyText = input.required<string>();
  /**
   * Appears only below `emptyText`, so it is never seen while there are items.
   */
  readonly emptyHint = input<string>();
  /** Without it there is no button that adds. */
  readonly addText = input<string>();

  readonly added = output<void>();
  /**
   * Carries the whole item, as the parent needs its id. The row stays until the parent has renewed
   * the list.
   */
  readonly deleted = output<T>();

  /** How an item looks; stands inside as an `ng-template`. */
  protected readonly line = contentChild.required<TemplateRef<{ $implicit: T }>>(TemplateRef);
}

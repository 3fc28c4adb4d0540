import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  type OnInit,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ContactsService, type ContactEntry } from './contacts.service';
import { oneRun } from '../../core/one-run';
import { LoadingComponent } from '../../core/ui/loading.component';
import { formatPhone } from '../../core/phones/phone-format';
import { ValidateService } from '../../core/phones/validate.service';
import { filterContacts } from './filter-contacts';

/** The phone's contacts that fit what the buyer types. */
@Component({
  selector: 'app-friend-contacts',
  imports: [LoadingComponent],
  template: `
    @if (hasContacts && contactPermissionStatus() !== 'granted') {
      <p class="t-small muted">
        Предоставьте данному приложению разрешение на доступ к списку ваших контактов в настройках вашего
        телефона, чтобы оно могло отображать ваши контакты в приложении.
      </p>
    }
    @if (showContacts()) {
      <div id="present-bonus-contacts-list">
        @for (contact of contactList(); track contact) {
          <button id="present-bonus-contact" type="button" class="row" (click)="choose.emit(contact)">
            <span class="contact">
              <span id="present-bonus-contact-name" class="name">{{ contact.name }}</span>
              <span id="present-bonus-contact-phone" class="t-small muted">
                {{ phoneLabel(contact.phone) }}
              </span>
            </span>
          </button>
        } @empty {
          @if (loadContactList.running()) {
            <app-loading text="Подождите..." />
          }
        }
      </div>
    }
  `,
  styleUrl: './friend-contacts.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FriendContactsComponent implements OnInit {
  private readonly contactsService = inject(ContactsService);
  private readonly validate = inject(ValidateService);
  private readonly destroyRef = inject(DestroyRef);

  /** Part of a name or of a number. */
  readonly text = input.required<string>();
  readonly showContacts = input.required<boolean>();
  readonly choose = output<ContactEntry>();

  protected readonly hasContacts = this.contactsService.hasContacts;
  protected readonly contactPermissionStatus = signal('granted');
  private readonly fullContactList = signal<readonly ContactEntry[]>([]);
  protected readonly contactList = linkedSignal<
    { all: readonly ContactEntry[]; text: string },
    readonly ContactEntry[]
  >({
    source: () => ({ all: this.fullContactList(), text: this.text() }),
    computation: ({ all, text }, previous) => filterContacts(all, text) ?? previous?.value ?? all,
  });

  async ngOnInit(): Promise<void> {
    await this.contactsService.checkPermissions();
    this.contactsService.contactPermissionStatus$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ contacts }) => {
        this.contactPermissionStatus.set(contacts);
        if (contacts === 'granted') {
          void this.loadContactList();
        }
      });
    // Without the permission, too: the phone then asks for it.
    await this.loadContactList();
  }

  protected readonly loadContactList = oneRun(async () => {
    const contacts = await this.contactsService.getContactList();
    this.fullContactList.set(contacts.sort((a, b) => (a.name < b.name ? -1 : Number(a.name > b.name))));
  });

  /** A contact's number the way its country writes it. */
  protected phoneLabel(phone: string): string {
    const country = this.validate
      .countriesInfo()
      .find(({ phone_code }) => phone_code && phone.length > 10 && phone.startsWith(phone_code));
    return country ? formatPhone(phone, country) : phone;
  }
}

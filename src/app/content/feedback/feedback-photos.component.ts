import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  signal,
  viewChildren,
  type WritableSignal,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { removeOutline } from 'ionicons/icons';
import { ApiService } from '../../backend/api.service';
import { isConnectionLost } from '../../backend/types/api-response';
import type { Id } from '../../backend/types/id';
import { AlertService } from '../../core/alert/alert.service';
import { fitSize } from '../../core/fit-size';
import { imageLoader } from '../../core/image-resizer';
import { CameraDevice } from '../../platform/camera-device';
import { PlatformService } from '../../platform/platform.service';

interface Photo {
  id: Id;
  url: string;
  width: number;
  height: number;
}

/** A place for one photo: empty, taken by one that is still on its way, or filled. */
interface Slot {
  readonly name: string;
  readonly photo: WritableSignal<Photo | 'loading' | undefined>;
}

type Source = Parameters<CameraDevice['takePicture']>[0];

const PREVIEW_SIDE = 100;
const UPLOAD_TRIES = 3;
const PAUSE_MS = 1500;

/** Up to five photos for a feedback, each sent to the backend as soon as it is chosen. */
@Component({
  selector: 'app-feedback-photos',
  imports: [IonIcon, IonSpinner],
  templateUrl: './feedback-photos.component.html',
  styleUrl: './feedback-photos.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedbackPhotosComponent {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly camera = inject(CameraDevice);
  private readonly platform = inject(PlatformService);

  private readonly inputs = viewChildren<ElementRef<HTMLInputElement>>('file');

  protected readonly slots: readonly Slot[] = ['One', 'Two', 'Three', 'Four', 'Five'].map((name) => ({
    name,
    photo: signal(undefined),
  }));
  protected readonly deleteIcon = removeOutline;

  private readonly uploads = new Set<Promise<boolean>>();

  /** Ids of the photos in their order, once all have arrived; nothing when one of them has failed. */
  async ids(): Promise<Id[] | undefined> {
    const arrived = await Promise.all(this.uploads);
    return arrived.includes(false)
      ? undefined
      : this.slots.flatMap(({ photo }) => {
          const value = photo();
          return typeof value === 'object' ? value.id : [];
        });
  }

  async onAddPhotoClick(): Promise<void> {
    if (this.freeSlot()) {
      await this.alerts.choose({
        header: 'Добавить',
        firstText: 'Выбрать изображение',
        secondText: 'Сделать фотографию',
        firstFunction: () => this.pick('gallery'),
        secondFunction: () => this.pick('camera'),
        firstStyle: 'my-custom-class-gallery',
        secondStyle: 'my-custom-class-camera',
        thirdStyle: 'my-custom-class-back-button',
      });
    } else {
      await this.tellLimit();
    }
  }

  protected async fileChangeHandler({ target }: Event, slot: Slot): Promise<void> {
    const input = target as HTMLInputElement;
    const file = input.files?.[0];
    // Else the same file could not be chosen again.
    input.value = '';
    if (file) {
      await this.fill(slot, readAsDataUrl(file));
    }
  }

  private async pick(source: Source): Promise<void> {
    const slot = this.freeSlot();
    if (!slot) {
      await this.tellLimit();
    } else if (this.platform.isNativePlatform()) {
      const picture = this.camera.takePicture(source);
      picture.catch((error: unknown) => console.warn('Camera plugin error or cancel', error));
      await this.fill(slot, picture);
    } else {
      const input = this.inputs()[this.slots.indexOf(slot)]!.nativeElement;
      input.toggleAttribute('capture', source === 'camera');
      input.accept = source === 'camera' ? 'image/*' : '';
      input.click();
    }
  }

  /** Keeps the slot from the start, so that the next photo goes elsewhere. */
  private async fill(slot: Slot, picture: Promise<string>): Promise<void> {
    slot.photo.set('loading');
    const upload = this.upload(picture);
    const arrived = upload.then(
      (photo) => !!photo,
      () => true,
    );
    this.uploads.add(arrived);
    slot.photo.set(await upload.catch(() => undefined));
    this.uploads.delete(arrived);
  }

  /** Rejects when no picture was chosen, and resolves with nothing when it can't be used. */
  private async upload(picture: Promise<string>): Promise<Photo | undefined> {
    const url = await picture;
    try {
      const id = await this.uploadToBackend(url);
      const { naturalWidth: width, naturalHeight: height } = await imageLoader(url);
      return { id, url, ...fitSize({ width, height }, PREVIEW_SIDE) };
    } catch {
      await this.alerts.error('Ошибка при загрузке. Пожалуйста, попробуйте загрузить другой файл.');
      return undefined;
    }
  }

  private async uploadToBackend(dataUrl: string): Promise<Id> {
    const form = new FormData();
    form.append('image', await (await fetch(dataUrl)).blob());
    for (let tries = 1; ; tries++) {
      try {
        return (await this.api.uploadImage(form)).imageId;
      } catch (error) {
        if (tries === UPLOAD_TRIES || !isConnectionLost(error)) {
          throw error;
        }
        await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
      }
    }
  }

  private freeSlot(): Slot | undefined {
    return this.slots.find(({ photo }) => !photo());
  }

  private tellLimit(): Promise<true> {
    return this.alerts.alert('', 'Максимально возможное количество файлов - 5');
  }
}

function readAsDataUrl(file: File): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}

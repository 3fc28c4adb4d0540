import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import { AlertService, type ChooseDialogOptions } from '../../core/alert/alert.service';
import { CameraDevice } from '../../platform/camera-device';
import { PlatformService } from '../../platform/platform.service';
import { FeedbackPhotosComponent } from './feedback-photos.component';

/** A picture that is there at once, 2000 by 1000. */
class LoadedImage {
  onload?: () => void;
  naturalWidth = 2000;
  naturalHeight = 1000;
  set src(_: string) {
    queueMicrotask(() => this.onload?.());
  }
}

/** The photos of a form on a phone whose gallery gives one picture after another. */
function start(uploadImage: () => Promise<object>) {
  vi.stubGlobal('Image', LoadedImage);
  const alerts = {
    choose: async ({ firstFunction }: ChooseDialogOptions) => firstFunction?.(),
    alert: vi.fn(async () => true),
    error: vi.fn(async () => true),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: { uploadImage } },
      { provide: AlertService, useValue: alerts },
      { provide: CameraDevice, useValue: { takePicture: async () => 'data:image/png;base64,AA==' } },
      { provide: PlatformService, useValue: { isNativePlatform: () => true } },
    ],
  });
  const fixture = TestBed.createComponent(FeedbackPhotosComponent);
  const host = fixture.nativeElement as HTMLElement;
  const photos = fixture.componentInstance;
  const remove = async (index: number) => {
    await fixture.whenStable();
    host.querySelectorAll<HTMLElement>('.delete')[index]?.click();
  };
  return { fixture, host, photos, remove, alerts };
}

afterEach(() => vi.unstubAllGlobals());

it('fills the gap that a deleted photo left, and takes no more than five', async () => {
  let id = 0;
  const { fixture, host, photos, remove, alerts } = start(async () => ({ imageId: ++id }));
  // All at once: none may take the place of another.
  await Promise.all([1, 2, 3, 4, 5].map(() => photos.onAddPhotoClick()));
  expect(await photos.ids()).toEqual([1, 2, 3, 4, 5]);
  await photos.onAddPhotoClick();
  expect(alerts.alert).toHaveBeenCalledWith('', 'Максимально возможное количество файлов - 5');

  await remove(1);
  await photos.onAddPhotoClick();
  expect(await photos.ids()).toEqual([1, 6, 3, 4, 5]);
  await fixture.whenStable();
  const { width, height } = host.querySelector('img')!;
  expect([width, height]).toEqual([100, 50]);
});

it('holds the form back when a photo could not be sent, and frees its place', async () => {
  const { photos, alerts } = start(async () => Promise.reject({ error_description: 'Слишком большой' }));
  void photos.onAddPhotoClick();
  await Promise.resolve();
  expect(await photos.ids()).toBeUndefined();
  expect(alerts.error).toHaveBeenCalledOnce();
  await vi.waitFor(async () => expect(await photos.ids()).toEqual([]));
});

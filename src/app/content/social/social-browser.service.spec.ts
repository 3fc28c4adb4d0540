import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { NEVER } from 'rxjs';
import { InAppBrowser } from '../../platform/in-app-browser';
import { PlatformService } from '../../platform/platform.service';
import { SocialBrowserService } from './social-browser.service';

it('opens no page over the screen to which the buyer has gone meanwhile', async () => {
  const open = vi.fn(async () => ({ events: NEVER, close: async () => undefined }));
  document.body.innerHTML = '<ion-app></ion-app>';
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ animated: false }),
      SocialBrowserService,
      { provide: InAppBrowser, useValue: { open } },
      { provide: PlatformService, useValue: { isNativePlatform: () => false } },
    ],
  });
  const browser = TestBed.inject(SocialBrowserService);
  const opening = browser.open('https://vk/login');
  await browser.close();
  expect(await opening).toBeUndefined();
  expect(open).not.toHaveBeenCalled();

  expect(await browser.open('https://vk/login')).toBeDefined();
});

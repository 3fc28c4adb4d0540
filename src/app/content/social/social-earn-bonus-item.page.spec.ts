import { TestBed } from '@angular/core/testing';
import { recorder } from '../../../testing/recorder';
import { ApiService } from '../../backend/api.service';
import { ApiSettingsService } from '../../backend/api-settings.service';
import { AuthService } from '../../backend/auth.service';
import { AlertService } from '../../core/alert/alert.service';
import { MainPageUpdateService } from '../../core/main-page/main-page-update.service';
import { NavService } from '../../core/nav/nav.service';
import { SocialBrowserService } from './social-browser.service';
import { SocialEarnBonusItemModel } from './social-earn-bonus-item.loader';
import { SocialEarnBonusItemPage } from './social-earn-bonus-item.page';
import type { SocialOperation } from './social-tasks';

const openList = vi.fn(async () => true);

/** Takes steps of the task 7 in a network whose pages lead through the given addresses. */
async function take(steps: (SocialOperation | 'ionViewWillLeave')[], addresses: string[]): Promise<string[]> {
  const log: string[] = [];
  const browser = {
    follow: async (_url: string, isEnd: (address: string) => boolean) => addresses.find(isEnd),
    close: async () => undefined,
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: recorder('api', log, { socialVkGetToken: vkToken }) },
      { provide: ApiSettingsService, useValue: { getUrl: () => 'https://backend/api/' } },
      { provide: AuthService, useValue: { getToken: () => 'a&b' } },
      { provide: AlertService, useValue: { alert: async () => true } },
      { provide: MainPageUpdateService, useValue: { setIsNeedUpdateLater: () => undefined } },
      { provide: NavService, useValue: { socialEarnBonusList: openList } },
    ],
  }).overrideComponent(SocialEarnBonusItemPage, {
    set: { template: '', imports: [], providers: [{ provide: SocialBrowserService, useValue: browser }] },
  });
  const { componentInstance: page, componentRef } = TestBed.createComponent(SocialEarnBonusItemPage);
  componentRef.setInput('type', 'post');
  componentRef.setInput('id', '7');
  componentRef.setInput('data', new SocialEarnBonusItemModel());
  for (const step of steps) {
    await page[step]();
  }
  return log;
}

const vkToken = async ({ code }: { code: string }) => ({ success: true, token: `token for ${code}` });

it.each<[SocialOperation[], string[], string[]]>([
  [
    ['authVk', 'postVk'],
    ['https://vk/login', 'https://vk/blank#code=1&2'],
    ['api.socialVkPost({"post_id":"7","token":"token for 1&2"})'],
  ],
  [
    ['authVk', 'postVk'],
    ['https://vk/?error_description=no#code=1'],
    ['api.socialVkPost({"post_id":"7","token":""})'],
  ],
  [
    ['authOd', 'checkOdPost'],
    ['https://ok/#access_token=1', 'https://ok/#access_token=2&expires=0'],
    ['api.socialOdPost({"post_id":"7","token":"2"})'],
  ],
  [
    ['authOd', 'checkOdPost'],
    ['https://ok/#error=access_denied'],
    ['api.socialOdPost({"post_id":"7","token":""})'],
  ],
  [['postFb'], ['https://fb/dialog/share/submit?x=1'], []],
  [['postFb'], ['https://fb/dialog/share/submit'], ['api.socialFbPostApprove({"post_id":"7"})']],
  [
    ['openGroupFb'],
    ['https://fb/close_popup.php?reload=1'],
    ['api.socialFbGroupJoinApprove({"social_id":"7"})'],
  ],
])('%j through %j asks for %j', async (steps, addresses, requests) => {
  expect(await take(steps, addresses)).toEqual(requests);
});

it.each([
  [['postVk'], 1],
  [['ionViewWillLeave', 'postVk'], 0],
] as const)('after %j the list of tasks opens %i times', async (steps, times) => {
  openList.mockClear();
  await take([...steps], []);
  expect(openList).toHaveBeenCalledTimes(times);
});

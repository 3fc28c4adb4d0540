/** What a buyer does in one step of a task, in the words of the operation that the page runs for it. */
export type SocialOperation =
  | 'authVk'
  | 'postVk'
  | 'openGroupVk'
  | 'checkGroupJoinVk'
  | 'authOd'
  | 'postOd'
  | 'checkOdPost'
  | 'openGroupOd'
  | 'checkGroupJoinOd'
  | 'postFb'
  | 'openGroupFb';

export interface SocialStep {
  readonly text: string;
  readonly button?: string;
  readonly run?: SocialOperation;
  /** Before signing in to the network, after it, or always. */
  readonly when?: 'signedOut' | 'signedIn';
  /** Shows the button to press on the network's page. */
  readonly hasLikeSign?: boolean;
}

type Network = 'vk' | 'od' | 'fb' | 'inst';

interface SocialTask {
  /** Stands after the number of bonuses. */
  readonly title: string;
  readonly steps: readonly SocialStep[];
}

const signIn = (run: SocialOperation): SocialStep => ({
  text: 'Зайди в свой профиль',
  button: 'Войти',
  run,
  when: 'signedOut',
});

const joinGroup = (auth: SocialOperation, open: SocialOperation, check: SocialOperation): SocialTask => ({
  title: 'бонусов за вступление в группу',
  steps: [
    signIn(auth),
    { text: 'Перейди на нашу страницу', button: 'Перейти', run: open, when: 'signedIn' },
    { text: 'Вступи в группу' },
    { text: 'Получи +{bonus} бонусов', button: 'Получить', run: check, when: 'signedIn' },
  ],
});

const PUBLISH = 'Размести пост на своей странице';
const PUBLISH_AND_GET = `${PUBLISH} и получи +{bonus} бонусов`;

/** The ways to earn a bonus, by what is asked for and where; "{bonus}" is its amount. */
export const SOCIAL_TASKS: Readonly<Record<string, Partial<Record<Network, SocialTask>>>> = {
  post: {
    vk: {
      title: 'бонусов за пост',
      steps: [
        signIn('authVk'),
        { text: PUBLISH_AND_GET, button: 'Разместить', run: 'postVk', when: 'signedIn' },
      ],
    },
    od: {
      title: 'бонусов за пост',
      steps: [
        signIn('authOd'),
        { text: PUBLISH, button: 'Разместить', run: 'postOd', when: 'signedIn' },
        { text: 'Получи +{bonus} бонусов', button: 'Получить', run: 'checkOdPost', when: 'signedIn' },
      ],
    },
    fb: {
      title: 'бонусов за пост',
      steps: [{ text: PUBLISH_AND_GET, button: 'Разместить', run: 'postFb' }],
    },
    inst: { title: 'бонусов за фото', steps: [] },
  },
  group: {
    vk: joinGroup('authVk', 'openGroupVk', 'checkGroupJoinVk'),
    od: joinGroup('authOd', 'openGroupOd', 'checkGroupJoinOd'),
    fb: {
      title: 'бонусов за лайк нашей страницы',
      steps: [
        { text: 'Перейди на нашу страницу', button: 'Перейти', run: 'openGroupFb' },
        { text: 'Лайкни нашу страницу, нажав на кнопку и получи +{bonus} бонусов', hasLikeSign: true },
      ],
    },
  },
};

/*
 * Shows the café's social networks and pays bonuses for joining a group or publishing a post.
 * TASKS is the one source for the bonus list, the details of a task and the reward handlers, and
 * its ids link them. What a buyer has already been paid for is kept in rewardedPosts, which the
 * list reads and reward adds to.
 */
import { buyerOf, Refusal, text, type Call, type Endpoints } from '../call.mts';
import { credit } from '../state/buyer.mts';

/**
 * The keys must match the kinds in TASKS, because the amount is looked up by a task's kind.
 */
const BONUS = { group: 50, post: 70 };

/** Each task is rewarded once. */
const TASKS = [
  { id: 'vk-group', kind: 'group', type: 'vkontakte' },
  { id: 'ok-group', kind: 'group', type: 'odnoklassniki' },
  { id: 'fb-group', kind: 'group', type: 'facebook' },
  { id: 'vk-post', kind: 'post', type: 'vkontakte' },
  { id: 'ok-post', kind: 'post', type: 'odnoklassniki' },
  { id: 'fb-post', kind: 'post', type: 'facebook' },
] as const;

export const social: Endpoints = {
  'social-list': () => ({
    is_external: true,
    list: [
      {
        title: 'ВКонтакте',
        comment: 'Новости, рецепты и розыгрыши',
        icon_url: 'www/img/social-list/vk.png',
        link_url: 'https://example.com/vk',
      },
      {
        title: 'Telegram',
        comment: 'Что сегодня испекли',
        icon_url: '/pictures/social-telegram.svg',
        link_url: 'https://example.com/telegram',
      },
      {
        title: 'Одноклассники',
        comment: 'Встречи и мастер-классы',
        icon_url: 'www/img/social-list/odk.png',
        link_url: 'https://example.com/ok',
      },
    ],
  }),

  'social-earn-bonus-list': (call) => {
    // Despite its name, it holds the ids of group tasks as well as of posts.
    const { rewardedPosts } = buyerOf(call);
    const tasks = TASKS.map(({ id, kind, type }) => ({
      id,
      kind,
      type,
      done: rewardedPosts.includes(id),
    }));
    // max_bonus counts all tasks, done or not: three groups at 50 and three posts at 70 make 360.
    // Each id is repeated as social_id or post_id, the names under which the reward handlers
    // expect it back.
    return {
      bonus_for_group: BONUS.group,
      bonus_for_post: BONUS.post,
      max_bonus: TASKS.reduce((sum, { kind }) => sum + BONUS[kind], 0),
      groups: tasks.filter(({ kind }) => kind === 'group').map((task) => ({ ...task, social_id: task.id })),
      posts: tasks.filter(({ kind }) => kind === 'post').map((task) => ({ ...task, post_id: task.id })),
    };
  },

  'social-earn-bonus-item': ({ body }) => {
    // The same handler serves both kinds: post_id counts only when social_id is empty.
    const task = TASKS.find(({ id }) => id === (text(body.social_id) || text(body.post_id)));
    if (!task) {
      throw new Refusal('Задание не найдено');
    }
    return {
      social: {
        group_bonus: BONUS.group,
        post_bonus: BONUS.post,
        is_type_vk: task.type === 'vkontakte',
        is_type_od: task.type === 'odnoklassniki',
        is_type_fb: task.type === 'facebook',
        is_type_inst: false,
        login_url: `/pages/social-login?network=${task.type}`,
        group_url: '/pages/social-group',
        wall_post_url: '/pages/social-post',
      },
    };
  },

  'social-vkontakte-get-token': ({ body }) => {
    // Any code that isn't empty gets the same token.
    if (!text(body.code)) {
      throw new Refusal('Не удалось войти в социальную сеть');
    }
    return { token: 'demo-social-token' };
  },
  'social-vkontakte-post': reward('post_id'),
  'social-odnoklassniki-post': reward('post_id'),
  'social-facebook-post-approve': reward('post_id'),
  'social-vkontakte-group-join': reward('social_id'),
  'social-odnoklassniki-group-join': reward('social_id'),
  'social-facebook-group-join-approve': reward('social_id'),
};

/**
 * Makes the handler for one endpoint; field names the request key that carries the task's id. The
 * amount follows from the kind of the task found.
 */
function reward(field: 'post_id' | 'social_id') {
  return (call: Call): void => {
    const buyer = buyerOf(call);
    const task = TASKS.find(({ id }) => id === text(call.body[field]));
    if (!task) {
      throw new Refusal('Задание не найдено');
    }
    // The first call with 'vk-group' credits 50 and remembers the id; a second one is refused
    // here.
    if (buyer.rewardedPosts.includes(task.id)) {
      throw new Refusal('Бонусы за это уже начислены');
    }
    buyer.rewardedPosts.push(task.id);
    credit(buyer, 'action', BONUS[task.kind]);
  };
}

import type { SocialPost } from '../../backend/types/social';

/** Signs of the networks, in the app's package. */
export const SOCIAL_ICONS: Readonly<Record<SocialPost['type'], string>> = {
  vkontakte: 'img/social-list/vk.png',
  odnoklassniki: 'img/social-list/odk.png',
  facebook: 'img/social-list/fb.png',
  instagram: 'img/social-list/inst.png',
};

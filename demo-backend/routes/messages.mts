/*
 * Counts, lists and marks as read the messages kept on a buyer or guest. When guestOrBuyer finds
 * nobody, the count is 0 and the list empty. Listed messages are spread over defaults, so fields
 * that a stored message lacks still go out.
 */
import { guestOrBuyer, list, type Endpoints } from '../call.mts';
import { localTime } from '../dates.mts';

export const messages: Endpoints = {
  'unread-messages': (call) => {
    const unread = guestOrBuyer(call)?.messages.filter(({ read }) => !read) ?? [];
    return { num_of_messages: unread.length };
  },

  'push-notification-list': (call) => ({
    // A guest's phone gets notifications, too.
    list: (guestOrBuyer(call)?.messages ?? []).map((message) => ({
      rating: null,
      images: '[]',
      answer_message: '',
      answered_at: '',
      push_image_url: '',
      push_button_title: '',
      push_button_action_code: '',
      push_button_action_params: '',
      ...message,
      created_at: `${localTime(message.created_at)}:00`,
    })),
  }),

  'push-notifications-read': (call) => {
    const ids = new Set(list(call.body.ids));
    // Changes the stored messages in place, which the unread count then reflects; ids that match
    // nothing are ignored.
    for (const message of guestOrBuyer(call)?.messages ?? []) {
      if (ids.has(message.id)) {
        message.read = true;
      }
    }
  },

  'add-push-device': () => {},
};

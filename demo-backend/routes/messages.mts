import { buyerOf, guestOrBuyer, list, type Endpoints } from '../call.mts';

export const messages: Endpoints = {
  'unread-messages': (call) => {
    const unread = guestOrBuyer(call)?.messages.filter(({ read }) => !read) ?? [];
    return { num_of_messages: unread.length };
  },

  'push-notification-list': (call) => ({
    list: buyerOf(call).messages.map((message) => ({
      rating: null,
      images: '[]',
      answer_message: '',
      answered_at: '',
      push_image_url: '',
      push_button_title: '',
      push_button_action_code: '',
      push_button_action_params: '',
      ...message,
    })),
  }),

  'push-notifications-read': (call) => {
    const ids = new Set(list(call.body.ids));
    for (const message of buyerOf(call).messages) {
      if (ids.has(message.id)) {
        message.read = true;
      }
    }
  },

  'add-push-device': () => {},
};

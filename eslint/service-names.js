/** What a service is called wherever it is injected, so that a reader meets each under one name. */
const NAMES = {
  AcquiringCardsStore: 'acquiringCards',
  AlertService: 'alerts',
  ApiHelperService: 'helper',
  AppLoadingStateService: 'loadingState',
  AppSettingsStateService: 'appSettings',
  CartStore: 'cart',
  DeliveryOverrideService: 'deliveryOverride',
  MainMenuService: 'mainMenu',
  MainPageUpdateService: 'mainPageUpdate',
  ModalCtrlService: 'modals',
  NavigationActionService: 'actions',
  OrderCodeService: 'orderCode',
  OrderService: 'order',
  OrderStateService: 'orderState',
  ShopCartService: 'shopCart',
  ShopSettingsStore: 'shopSettings',
  SplashScreenDevice: 'splashScreen',
  StyleStateService: 'style',
  ValidateService: 'validate',
  VariablesStateService: 'variables',
  WidgetService: 'widgets',
  ZentorService: 'zentor',
};

/** Keeps one name for each injected service; `--fix` renames private fields, which no template can use. */
export const serviceNames = {
  meta: {
    type: 'suggestion',
    fixable: 'code',
    schema: [],
    messages: { other: '{{service}} is called "{{name}}" everywhere.' },
  },
  create(context) {
    return {
      PropertyDefinition(node) {
        const { key, value, parent: body } = node;
        // Only a direct call counts: a field without a value, or one set by another function,
        // leaves this false and is passed over below.
        const service = value?.type === 'CallExpression' && value.callee.name === 'inject';
        // For `private basket = inject(CartStore)` this gives "cart"; a service that isn't in the
        // table gives undefined and may have any name.
        const name = service && NAMES[value.arguments[0]?.name];
        if (!name || key.name === name) {
          return;
        }
        const text = context.sourceCode.getText(body);
        // Renaming onto another member would merge the two, so such a field is reported but left
        // for a person to rename.
        const isTaken = body.body.some((member) => member.key?.name === name);
        // The closing word boundary keeps `this.cart` from matching the start of `this.cartItems`.
        const uses = [...text.matchAll(new RegExp(`\\bthis\\.${key.name}\\b`, 'g'))];
        context.report({
          node: key,
          messageId: 'other',
          data: { service: value.arguments[0].name, name },
          fix: (fixer) =>
            node.accessibility !== 'private' || isTaken
              ? null
              : [
                  fixer.replaceText(key, name),
                  ...uses.map(({ index }) => {
                    // Matches are counted from the start of the class body, the fixer from the
                    // start of the file. With a body at 200 and a match at 50 the name starts at
                    // 255, past the five characters of "this.", and only the name is replaced.
                    const start = body.range[0] + index + 'this.'.length;
                    return fixer.replaceTextRange([start, start + key.name.length], name);
                  }),
                ],
        });
      },
    };
  },
};

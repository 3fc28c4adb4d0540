const PACKAGE = '@ionic/angular';

/** What isn't called after its file. */
const OTHER_FILES = { provideIonicAngular: 'provide', IonRouterLinkWithHref: 'ion-router-link' };

/** "ion-back-button" for IonBackButton. */
function fileOf(name) {
  return OTHER_FILES[name] ?? name.replace(/\B[A-Z]/g, (letter) => `-${letter}`).toLowerCase();
}

/**
 * Takes every part of the toolkit from its own file. The package's index ties them together: a date
 * picker on one screen would then load with the first one.
 */
export const ionicParts = {
  meta: {
    type: 'problem',
    fixable: 'code',
    schema: [],
    messages: { index: `Import each part from its own file, such as "${PACKAGE}/ion-button".` },
  },
  create(context) {
    return {
      ImportDeclaration(node) {
        if (node.source.value !== PACKAGE || node.importKind === 'type') {
          return;
        }
        const types = node.specifiers.filter(({ importKind }) => importKind === 'type');
        const values = node.specifiers.filter(({ importKind }) => importKind !== 'type');
        const lines = [
          ...values.map(({ imported: { name } }) => `import { ${name} } from '${PACKAGE}/${fileOf(name)}';`),
          types.length &&
            `import type { ${types.map(({ imported }) => imported.name).join(', ')} } from '${PACKAGE}';`,
        ];
        context.report({
          node,
          messageId: 'index',
          fix: (fixer) => fixer.replaceText(node, lines.filter(Boolean).join('\n')),
        });
      },
    };
  },
};

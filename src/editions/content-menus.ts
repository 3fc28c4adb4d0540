/** A menu that a brand has written as articles: its own category, and the articles that stand for sections. */
export interface ContentMenu {
  /** Category with the sections. */
  readonly idMenu: string;
  /** Sections by name: the article in the menu, and the category that opens in its place. */
  readonly idSubMenu?: Readonly<Record<string, { from: string; to: string }>>;
}

/**
 * `satisfies` checks the shape but keeps the exact section names in the type, so
 * `ostravelBonusContent.idSubMenu.bar.to` compiles without a check for undefined and a misspelt
 * section doesn't compile. A plain `ContentMenu` annotation would lose both. `from` and `to` are
 * plain strings to the compiler, so it won't notice the two swapped: `from` has to be the article,
 * `to` the category.
 */
export const ostravelBonusContent = {
  idMenu: 'de114c9d-ce8c-4d3c-b6ed-099926aa326b',
  idSubMenu: {
    bar: { from: '6df35eb6-e9ed-4b23-8903-86fe2aa1445b', to: 'efbd0f1b-0d2a-4dda-a583-957005ea0d8a' },
    food: { from: 'b00cb2dc-8352-4ec2-8d82-f7e9e7ce2ffc', to: 'deda9672-094e-40b8-9949-4f00244c4e5a' },
    drinks: { from: '097333c7-dd3d-42b9-99ab-fd7f7cbe21f7', to: '02d88a51-a3d1-471f-b135-14f725350b80' },
    desserts: { from: 'd9a53796-6875-4e7d-b3aa-de4a71a74643', to: 'bf5c6ab3-7d8e-4ddd-9e78-7ce7d74ba095' },
    wine: { from: '9e6720e4-a28b-4b55-b9e3-9589a3f370bb', to: 'f9ee27ce-de68-489f-b6ef-167aa0ed9000' },
    hookah: { from: '8a461b4e-c9f7-4c64-b1e3-f9f2c91e97d8', to: 'ca2b1d8b-70b4-463f-8424-6f09b9e06d70' },
  },
} satisfies ContentMenu;

/**
 * The sections count from 1 to 18, so a list index needs one added: index 0 is `profession_1`,
 * index 17 is `profession_18`. `Object.keys` gives them in the order written here; sorting the
 * names as text would put `profession_10` ahead of `profession_2`. `satisfies` keeps the names in
 * the type here too, so `profession_19` is a compile error.
 */
export const kelvoraBonusContent = {
  idMenu: '0f9cddd7-11c0-4c5c-8963-056a4a84ab08',
  idSubMenu: {
    profession_1: {
      from: 'bab35db5-e5f1-4f25-afad-21f59f833c58',
      to: 'a5362c30-13f7-46e6-b1ae-9e1d29ad25b3',
    },
    profession_2: {
      from: '5619902e-78a2-4197-bd9d-f4ab58c2857b',
      to: 'efa10438-7548-41e7-a2ac-b08a0fdfa493',
    },
    profession_3: {
      from: '48e8193c-1dc8-433a-ab59-8abf731273e2',
      to: 'c417c91e-606d-4c3e-82fa-3c2d9fc0ac2a',
    },
    profession_4: {
      from: 'ef55278c-db35-4ca3-9286-629ce6fac5b9',
      to: '48bec260-a25d-4682-ad63-26ac60eb08ab',
    },
    profession_5: {
      from: 'b465b8ed-35b9-460f-8ba0-0a7544a96cc7',
      to: '0dccecd5-c1f6-4069-93a8-d84c7e528a37',
    },
    profession_6: {
      from: '45eb8d9a-77d2-4c15-afcf-56a6ed973dad',
      to: '815febac-2cb6-470a-87e8-22507fe6c5ce',
    },
    profession_7: {
      from: '1054e457-dda3-48ec-bf05-f33051f3e142',
      to: '2f0222fa-9b67-4537-8d30-f2c871413be8',
    },
    profession_8: {
      from: '0a54a028-d092-40b0-8541-8d8cca1804df',
      to: '02e5bab2-f66d-4066-a609-888b0ed2c188',
    },
    profession_9: {
      from: '49ef22f0-a132-4851-abf1-9403c9148d53',
      to: '4d0fb166-0e8e-4687-9719-01a3edae8fb1',
    },
    profession_10: {
      from: 'ab9c8c79-c349-49a0-b9a0-747f65bf67ab',
      to: 'b02e3226-b79b-408d-9fdc-c28764eb1b8f',
    },
    profession_11: {
      from: '34585155-fcb6-41b2-a3a7-a1589552d952',
      to: '57296d17-a05c-41d3-a6e0-74db371717f7',
    },
    profession_12: {
      from: '15dd074f-630f-41ec-a165-2ddceaee109f',
      to: '5cccce5c-59be-4e85-8992-12545f13c92f',
    },
    profession_13: {
      from: '9246019f-6835-4463-9abb-edd9d37d8493',
      to: '8abe3ac8-d6a3-4b36-b014-d18ac0f6bf6c',
    },
    profession_14: {
      from: 'cc848559-df53-4015-8a3e-6ef5c12ff9ff',
      to: 'bb18b8db-646d-4d79-9b4b-ea26610ca18f',
    },
    profession_15: {
      from: '6dfdd41e-b8eb-42b7-ab06-578f9c093954',
      to: '629fbc2b-fa5e-40d9-adc3-4b0d46168174',
    },
    profession_16: {
      from: 'd9b78248-99c8-41ee-8bfd-0496e91eb0f9',
      to: '6b2e0a83-ed3a-4d58-8d8e-081f15fb67c6',
    },
    profession_17: {
      from: '7fabb177-8bff-4bd9-a766-cca7fc55c238',
      to: '0e349811-6cfc-4808-974c-9da98d414fc2',
    },
    profession_18: {
      from: '685bf868-4391-4433-bca1-6d9f1a811817',
      to: '2497502d-190b-4c71-bb62-6589313ebd82',
    },
  },
} satisfies ContentMenu;

/**
 * Has a category but no sections, so `idSubMenu` is undefined. Code that takes any `ContentMenu`
 * must allow for that: `Object.values(menu.idSubMenu)` would throw here, while `menu.idSubMenu ??
 * {}` gives an empty list. The annotation in place of `satisfies` keeps the optional field visible
 * to the compiler, which then insists on that check.
 */
export const ambreltBonusContent: ContentMenu = { idMenu: '62183625-def5-4702-97e6-a73c1fc1c478' };

/** Further categories that show as tiles, whatever the brand. */
export const TILE_CATEGORIES: readonly string[] = [
  'bf320bf7-7d75-4c6b-b304-b09ae41d4c7c',
  '2ff6839d-3d6f-4c1b-9b91-7b72522e3ced',
];

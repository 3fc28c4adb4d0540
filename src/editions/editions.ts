/** One client brand: its organizations, and whatever it does in a way of its own. */
export interface Edition {
  /** A build of the brand serves one of these organizations. */
  readonly ids: readonly string[];
  /** What comes before the code for the till; without it the code shows at once. */
  readonly tillCode?: 'askType' | 'profile';
  /** What one bonus is called; takes the endings of "бонус". */
  readonly bonusWord?: string;
  /** The loyalty card goes from edge to edge, whatever margins the style gives it. */
  readonly hasFullWidthCard?: boolean;
  /** The request to fill in the profile wears the brand's red. */
  readonly hasRedProfileRequest?: boolean;
  /** The bottom menu offers the waiter as soon as the guest is at a table, not from the next menu load on. */
  readonly hasWaiterAtOnce?: boolean;
  /** The catalog's first page never comes from the cache. */
  readonly hasFreshCatalog?: boolean;
  /** A category without a picture shows its name on a card instead. */
  readonly hasCategoryNameCards?: boolean;
  /** Category of the catalog that sells top-ups of the buyer's deposit; an emptied cart leads back to it. */
  readonly depositCategory?: string;
  /** Each showcase sells by one order type only. */
  readonly hasTypeByShowcase?: boolean;
  /** Delivery periods come from the backend day by day, not from the shop's settings. */
  readonly hasDailyPeriods?: boolean;
  /** Pre-orders go to a table, whose number stands in the comment. */
  readonly hasTablePreorders?: boolean;
  /** Takes orders at tables until an hour before the venue closes. */
  readonly hasLastTableOrders?: boolean;
  /** Asks about a new order even when the cart is empty. */
  readonly alwaysAsksNewOrder?: boolean;
  /** Category of the content that tells what bonuses can be spent on. */
  readonly bonusOffersCategory?: string;
  /** Words that the feedback sheet has of its own: above the form, and in place of the paper clip. */
  readonly feedbackWords?: { readonly heading: string; readonly attach: string };
  /** Reminds buyers that they may get their receipts by mail. */
  readonly remindsOfReceipts?: boolean;
}

/** Every brand that has pieces of its own, in the order in which the brand flags are told. */
export const EDITIONS = {
  zelvo: {
    ids: ['32bccf31-16d3-4afa-94aa-2e54b09ae137'],
    tillCode: 'askType',
    hasRedProfileRequest: true,
    hasTablePreorders: true,
    hasLastTableOrders: true,
    alwaysAsksNewOrder: true,
  },
  parnix: {
    ids: ['00ca5a83-5326-405e-bb3b-ceae66c01a73'],
    hasWaiterAtOnce: true,
    hasFreshCatalog: true,
    hasCategoryNameCards: true,
  },
  olmedra: { ids: ['949eae7c-82cc-48e4-b730-c80122df27b8'] },
  virelli: { ids: ['acdb5b24-47dd-404c-ae87-a2feca13405b'] },
  quentova: { ids: ['d58c7efd-5421-47a3-92e4-3494f09671bf'], remindsOfReceipts: true },
  harfeld: { ids: ['02f160b5-fec9-43e6-bac5-a7bcaaac1ec0'] },
  dromsel: { ids: ['4ffc58b8-f62f-4b6d-9d2f-43623442308d'] },
  skarvia: { ids: ['f3026679-a99a-4ed1-bd96-7efc69587055'] },
  tillavo: { ids: ['3b2e6a86-f9b2-432a-ba01-9bedd14a499b'], bonusWord: 'тилл' },
  brenik: { ids: ['dfe4484c-dd98-4e11-afd0-95570deb9cca'] },
  yostra: { ids: ['0ed74123-767d-4b2e-862a-9207f7964e97'] },
  felmaro: { ids: ['a77c1196-614f-45c1-b754-f08fab3e1bb9'] },
  custeva: { ids: ['b12a3633-9240-4605-823f-76cd1cc04fad'] },
  nordaki: { ids: ['154819bb-06cd-465b-863e-4e11b3be4f8e'] },
  ambrelt: { ids: ['d70de02f-04a3-400d-ae57-2e31dc46b1f8'] },
  pexora: { ids: ['229c2c9a-19c3-4b0f-8ff5-fd6417fc0acb'] },
  gavreloGroup: { ids: ['caee27b8-bf2d-4da7-893c-f6b62b1370ae'] },
  lumisk: { ids: ['9a8c67c0-835b-4714-bcf5-a9cc116b6a90'] },
  ostravel: {
    ids: ['c3fcda22-da51-4bf2-8ccc-057370e331d3'],
    tillCode: 'profile',
    depositCategory: 'sets',
    bonusOffersCategory: 'news',
    feedbackWords: { heading: 'Ostravel', attach: 'прикрепить файл' },
  },
  kelvora: { ids: ['815130d2-46b2-4fe6-8ba3-8c17c04e0902'] },
  brovink: { ids: ['f712a1d1-e11a-44c6-a7c0-820b1e1b3bed'], hasFullWidthCard: true },
  brovinkKz: { ids: ['ba7c58ec-da9a-48b2-b9df-404705165d55'], hasFullWidthCard: true },
  brovinkBy: { ids: ['a58ac01a-5b25-4ee8-bde3-1737ef53bffa'], hasFullWidthCard: true },
  sorvane: { ids: ['32b80857-029c-4a61-bcde-104e2d4651de'] },
  sorvaneUz: { ids: ['a13f37b2-cd6b-4feb-8a36-374a2a3f4061'] },
  teplarn: { ids: ['8e648d15-437c-4baf-afc5-3ccd84a77004'] },
  kavrel: { ids: ['40208643-84ba-42c6-aac9-325c006db6fa'] },
  misvalt: { ids: ['2701e790-0072-4b14-8ff8-160413dfe929'], hasWaiterAtOnce: true },
  wistral: { ids: ['8ac97438-8707-41be-9b2d-a9cb70311a1a'] },
  penvira: { ids: ['519ffe2c-7883-4c14-ac72-46f306394fdb'] },
  dasmero: { ids: ['0565b4f2-4719-470a-96e8-fa1a5884e6d7'] },
  grelmont: { ids: ['b6ef2534-b35e-4250-ba33-2c9b6d4a0c37'] },
  vonnik: { ids: ['d3b1735e-01b9-4807-95d5-acdb3cb25bea'] },
  talvesa: { ids: ['3aab36e7-0bc3-415b-94d5-548a899ba3c1'] },
  rumbold: {
    ids: ['7ef07323-0d58-48ac-b076-113515e0387c', 'fb227405-0731-421f-ae4e-2966c3ccd922'],
    hasDailyPeriods: true,
  },
  kestrava: { ids: ['ac651874-0c9c-4377-8310-fa53bd453e99'], hasFullWidthCard: true },
  molvik: { ids: ['bbf657e8-6420-4a03-8021-4f64e4191879'] },
  brastel: { ids: ['a74088bf-d829-4309-92e7-5bce5eb8361e'] },
  ivenra: { ids: ['a72e8fc4-e9e5-443d-936a-3a90d70f5615'] },
  jorvel: { ids: ['ebf4a4e9-acc0-4f59-b2ad-381734b598e1'] },
  faldren: { ids: ['a9d85c8a-bf81-4fa4-9407-5620d6d36624'] },
  nuvelo: { ids: ['e26d0388-0d7b-4885-83fe-979147093c73'], hasTypeByShowcase: true },
  prastov: { ids: ['e13676e5-503d-48ad-82c5-5ebb70a85468'] },
  selvik: { ids: ['4644d37b-b1ec-468e-a384-b69f8c3bf014'] },
  tarnovel: { ids: ['81871397-9aad-46a9-9e35-ec4e3950ba6e'] },
  quorvik: { ids: ['143e108f-20e4-4eba-9351-14c070a498ba'] },
} satisfies Record<string, Edition>;

export type EditionName = keyof typeof EDITIONS;

/** Things that some brands have in a form of their own. */
export type Variants<T> = Readonly<{ default: T } & Partial<Record<EditionName, T>>>;

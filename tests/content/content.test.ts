import { expect, test } from 'vitest';
import type { BossFacts } from '#content/battle/bosses/facts';
import { first } from '#content/battle/bosses/first';
import { later } from '#content/battle/bosses/later';
import { runeConfig, runeSkillValueConfig } from '#content/battle/runes';
import { type Growth, grown, talentKinds } from '#content/battle/skills/facts';
import { skills } from '#content/battle/skills/index';
import { robots } from '#content/modes/robots';
import { packTables } from '#content/pack';
import { rechargeTables } from '#content/rewards/activities/recharge';
import { contestRewards, weekRewards } from '#content/rewards/ranks';
import { serverTables } from '#content/serverTables';
import { sheets } from '#content/sheets';
import { services } from '#engine';
import { kinds } from '#src/battle/plants/kinds';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { TaskKind, TaskType } from '#src/enums/TaskType';
import { FULL_DAY } from '#src/features/rewards/tasks/liveness';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { findGoods } from '#src/features/shop/buying/findGoods';
import { getConfigTableType } from '#src/features/shop/buying/goods';
import { Card_Level_Config, rankWeight_Config } from '#src/tables/configs';
import { serverTables as tableStore } from '#src/tables/server/index';
import { TableMgr } from '#src/tables/TableMgr';
import { platformWorld } from '#tests/platform/fixture';
import { looks, items as pictures, spirits } from '#tools/pictures/recipe';

const units = Object.values(ActionPlant).filter((id) => typeof id === 'number');
const plants = units.filter((id) => id > 0);

const list = (text: string, separator = '|') => text.split(separator).filter(Boolean);
/** The ids that begin the entries of a text. */
const leading = (text: string, inner = ',', outer = '|') =>
  list(text, outer).map((entry) => Number(entry.split(inner)[0]));

const items = serverTables.itemConfig.map((row) => row.itemId);
/** Without the units that only others call. */
const cards = sheets.Card_card.filter((row) => row.cardID > 0);
const emojis = sheets.Emoji_EmojiClient.map((row) => row.id);
const qualities = [1, 2, 3];
const schools = [1, 2, 3, 4, 5];

const goods = [
  ...serverTables.shopConfig.flatMap((row) => [...row.reward, ...row.dailyReward]),
  ...serverTables.giftPackConfig.flatMap((row) => [...row.reward1, ...row.reward2, ...row.reward3]),
  ...serverTables.giftPackConfig.flatMap((row) => [...row.dailyReward1, ...row.dailyReward2, ...row.dailyReward3]),
  ...serverTables.customizedConfig
    .flatMap((row) => row.rewards)
    // A plant to choose: the goods name its quality.
    .map((each) => (each.itemType === ERewardTypes.card ? { ...each, itemType: ERewardTypes.optionalCard } : each)),
];
const road = serverTables.pveScoreConfig
  .flatMap((row) => [row.showReward, row.showAdReward, row.watchReward])
  .flatMap((text) => text?.split(';') ?? [])
  .map((reward) => reward.split('|').map(Number));
const rewards = [
  ...goods.map(({ itemType, itemId }) => ({ rewardType: itemType, detailRewardType: itemId })),
  ...serverTables.triggerPackConfig.flatMap((row) => row.rewardInfoBeans),
  ...serverTables.pvpExchangeConfig.map((row) => row.rewardInfoBean),
  ...serverTables.proficientConfig.flatMap((row) => row.rewardInfoBeans),
  ...serverTables.starRewardConfig.flatMap((row) => row.rewardInfoBeanList),
  ...serverTables.watchVideoTotalActivityConfig.map((row) => row.rewardInfoBean),
  ...serverTables.pveRewardNew2Config.flatMap((row) => row.rewardInfoBeans),
  ...serverTables.meleeBookConfig.rewardsConfig.flatMap((row) => [row.freeRewardInfo, row.payRewardInfo]),
  ...serverTables.signInConfig.flatMap((row) => [...row.rewardInfoBeanList, ...(row.rewardInfoBeanList1 ?? [])]),
  ...[...weekRewards(1), ...contestRewards(1)].flatMap((row) => row.reward),
  ...serverTables.pvpGamePassConfig.rewardsConfig.flatMap((row) =>
    [row.freeRewardInfo ?? [], row.payRewardInfo!].flat(),
  ),
  ...serverTables.pvpScoreConfigMap.flatMap((row) => row.rewards),
  ...Object.values(rechargeTables).flatMap((tables) => [
    ...tables.luckyDrawConfig.map((row) => row.item),
    ...tables.rechargeConfig.flatMap((row) => row.rewards),
    ...tables.rechargeTaskConfig.flatMap((row) => row.rewards.flat()),
    ...tables.rechargeTaskRewardConfig.flatMap((row) => [...row.levelReward1, ...row.levelReward2]),
  ]),
  ...road.map(([rewardType, detailRewardType]) => ({ rewardType: rewardType!, detailRewardType: detailRewardType! })),
].map(({ rewardType, detailRewardType }) => `${ERewardTypes[rewardType]} ${detailRewardType}`);

test('no reward contains the potion, since no run lets the player use it', () => {
  expect(rewards).not.toContain(`props ${EAwardType.MEDICAL}`);
});

const rewardIds: Partial<Record<keyof typeof ERewardTypes, readonly number[]>> = {
  props: items,
  card: cards.map((row) => row.cardID),
  optionalCard: qualities,
  optionalHaveCard: qualities,
  optionalRareCard: schools,
  optionalSuperRareCard: schools,
  optionalLimitedCard: [3],
  runeChoose: qualities,
  mapSkin: serverTables.mapShopConfig.map((row) => row.goodsId),
  // The least number of copies.
  randomCardNumOrdinary: [1],
  activityOptional: [0],
  randomDrawCard: serverTables.drawCardConfig.map((row) => row.id),
  emote: emojis,
  headBox: sheets.HeadBox_HeadBox.map((row) => row.boxID),
  talent: sheets.Talent_Talent.map((row) => row.id),
  battleProps: serverTables.fightItemConfig.map((row) => row.itemId),
};

/** Each id of the first list must be in the second. */
const references: Record<string, [used: Iterable<unknown>, known: Iterable<unknown>]> = {
  'every plant has a card': [plants, cards.map((row) => row.cardID)],
  'every plant has a skill': [plants, Object.keys(skills).map((name) => ActionPlant[name as PlantName])],
  'every card is a plant': [cards.map((row) => row.cardID), plants],
  'cards on both sides': [cards.map((row) => row.cardID), serverTables.cardConfig.map((row) => row.id)],
  'ways up': [cards.map((row) => row.ascendLv), serverTables.upStarConfig.map((row) => row.id)],
  'bosses of levels': [
    sheets.Boss_Level_Robot.map((row) => row.skill),
    sheets.Bossskill_Card_Level.map((row) => row.bossid),
  ],
  'world bosses': [
    sheets.WorldBoss_WorldBoss.map((row) => row.cardid),
    sheets.Bossskill_Card_Level.map((row) => row.bossid),
  ],
  bosses: [sheets.Bossskill_Card_Level.map((row) => row.bossid), units],
  'tower helpers': [sheets.FightCard_FightCard.flatMap((row) => [row.FightCard1, row.SkillID]), units],
  'robot teams': [robots.flatMap((row) => leading(row.team)), plants],
  'training teams': [sheets.Training_Training.flatMap((row) => leading(row.team)), plants],
  'lesson teams': [
    sheets.NoviceLevel_NoviceLevel.flatMap((row) =>
      [row.Team1, row.Team2, row.Team3, row.Team4, row.Team5].flatMap((text) => leading(text, '|', ';')),
    ),
    plants,
  ],
  'lesson shops': [sheets.NoviceLevel_NoviceLevel.flatMap((row) => leading(row.Sell, '|', ';')), plants],
  rewards: [rewards, Object.entries(rewardIds).flatMap(([kind, ids]) => ids.map((id) => `${kind} ${id}`))],
  'items that only a pack or a pass unlocks': [
    serverTables.fightItemConfig.filter((row) => row.unlock < 0).map((row) => `battleProps ${row.itemId}`),
    rewards,
  ],
  'talents that are not free': [
    sheets.Talent_Talent.filter((row) => row.source !== '1').map((row) => `talent ${row.id}`),
    rewards,
  ],
  'grounds on the road of scores': [
    serverTables.pvpScoreConfigMap.map((row) => row.mapId),
    [0, ...serverTables.mapShopConfig.map((row) => row.goodsId)],
  ],
  'plants of the season’s boxes': [serverTables.pvpChooseGiftConfig.map((row) => row.rewardCardId), plants],
  'goods of the trophy road': [
    serverTables.pveScoreConfig.flatMap(({ buyShopId }) => buyShopId ?? []),
    serverTables.shopConfig.map((row) => row.goodsId),
  ],
  'packs that features ask for by their ids': [
    [1002, 1003, 1004, 1009, 1015, 1016, 1019, 1020, 1021, 1053, 1055, 1121, 1134, 1137, 1140],
    serverTables.giftPackConfig.map((row) => row.id),
  ],
  'emojis of robots': [
    sheets.EmojiTrigger_EmojiTrigger.flatMap((row) => [row.Result, ...JSON.parse(row.TriggerCondition1)]),
    emojis,
  ],
  'pictures of emojis': [sheets.Emoji_EmojiClient.map((row) => row.EmojiName), Object.keys(pictures.emojis!)],
  'items for sets of plants': [
    serverTables.cardCollectionRewardConfig.flatMap((row) => row.reward.map(([item]) => item)),
    items,
  ],
  'sets of school packs': [
    serverTables.giftPackConfig.map((row) => row.page3),
    [0, ...serverTables.cardCollectionRewardConfig.map((row) => row.id)],
  ],
  'pictures of plants': [plants, Object.values(spirits).map(({ id }) => id)],
  'pictures of foods': [
    sheets.Fightitem_fight.map((row) => row.itemid),
    Object.values(pictures.foods!).map(({ id }) => id),
  ],
  'pictures of runes': [runeConfig.map((row) => row.id), Object.values(pictures.runes!).map(({ id }) => id)],
  'plants of their own runes': [runeConfig.map((row) => row.exclusive), [0, ...plants]],
  'boxes that the reward popup opens': [
    [EAwardType.BOX1, EAwardType.BOX2, EAwardType.BOX3, EAwardType.BOX4],
    serverTables.drawCardConfig.map((row) => row.cost[0]),
  ],
  'draws are paid with items': [serverTables.drawCardConfig.map((row) => row.cost[0]), items],
  'season rewards': [
    [...sheets.SeasonReward_SeasonReward, ...sheets.battle1v1SeasonReward_1V1SeasonReward].flatMap((row) => [
      ...leading(row.SeasonReward, ';'),
      ...leading(row.FirstWeekReward, ';'),
    ]),
    items,
  ],
  'head boxes': [robots.map((row) => row.headBox), sheets.HeadBox_HeadBox.map((row) => row.boxID)],
  'robots in every round': [
    sheets.CardRankWeight_rankWeight.map((row) => row.round),
    robots.map((row) => row.itemType),
  ],
};

test.each(Object.entries(references))('%s', (_, [used, known]) => {
  const ids = new Set(known);
  expect([...used].length).toBeGreaterThan(0);
  expect([...used].filter((id) => !ids.has(id))).toEqual([]);
});

test('no two options of a pack share a number, since an order names the choice by it', () => {
  const { shopConfig, giftPackConfig, customizedConfig, triggerPackConfig } = serverTables;
  const ids = [
    shopConfig.map(({ goodsId }) => goodsId),
    ...[giftPackConfig, customizedConfig, triggerPackConfig].map((rows) => rows.map(({ id }) => id)),
  ].flat();
  const ambiguous = ids.filter((id) => {
    const names = findGoods(serverTables, id)!.options.map(({ configId }) => configId);
    return new Set(names).size < names.length;
  });
  expect(ambiguous).toEqual([]);
});

test('no table has a key twice', () => {
  const keys: Record<string, readonly (number | string)[]> = {
    cards: cards.map((row) => row.cardID),
    items,
    // Of an old order only the goods' id is known.
    goods: [
      ...serverTables.shopConfig.map((row) => row.goodsId),
      ...serverTables.giftPackConfig.map((row) => row.id),
      ...serverTables.customizedConfig.map((row) => row.id),
      ...serverTables.triggerPackConfig.map((row) => row.id),
    ],
    // A choice is identified by its group and its rewards.
    choices: serverTables.customizedConfig.map((row) => JSON.stringify([row.group, row.rewards])),
    exchanges: serverTables.pvpExchangeConfig.map((row) => row.id),
    draws: serverTables.drawCardConfig.map((row) => row.cost[0]),
    tasks: sheets.Task_Task.map((row) => row.id),
    rules: sheets.information_information.map((row) => row.ID),
    levels: sheets.Boss_Level_Robot.map((row) => row.ID),
    robots: robots.map((row) => row.id),
  };
  for (const [name, ids] of Object.entries(keys)) expect(new Set(ids).size, name).toBe(ids.length);
});

test.each([
  [1009, EShopChannel.sift],
  [1015, EShopChannel.firstPay],
  [1016, EShopChannel.sift],
  [1053, EShopChannel.winGift],
  [1055, EShopChannel.firstPay],
  [1061, EShopChannel.firstPay],
  [1081, EShopChannel.shipmasterTreasure],
  [1134, EShopChannel.firstPay],
  [1151, EShopChannel.firstPay],
  [2010, EShopChannel.customized],
  [3010, EShopChannel.recommonPlantGift],
])('an old order for %s is delivered through the channel in which it was bought', (id, channel) => {
  tableStore.allConfigData = serverTables;
  expect(getConfigTableType(id)).toBe(channel);
});

test('a day without shop, expeditions and arena still fills the box of the daily tasks', () => {
  const notForAll = [103, 105, 109, 110];
  const open = sheets.Task_Task.filter((row) => row.taskType === TaskKind.daily && !notForAll.includes(row.id));
  expect(open.reduce((sum, row) => sum + row.exp, 0)).toBeGreaterThanOrEqual(FULL_DAY);
});

test('the achievement for sets of plants ends with the last set', () => {
  const { requirementAndReward: stages } = sheets.Task_Task.find(({ task }) => task === TaskType.collectPlantGenre)!;
  expect(stages.at(-1)!.taskRequirement).toBe(serverTables.cardCollectionRewardConfig.length);
});

test('every number of an arena talent or a rune has its place in the text', () => {
  const told = [
    ...sheets.battle1V1Talent_battle1v1Talent.flatMap(({ name, talentinfo, lv1, lv2, lv3 }) =>
      [lv1, lv2, lv3].map((numbers) => [name, talentinfo, numbers] as const),
    ),
    ...runeSkillValueConfig.map(({ id, skillMessage, skillNum }) => [id, skillMessage, skillNum] as const),
  ];
  for (const [name, text, numbers] of told) expect(list(numbers).length, `${name}`).toBe(text.split('n').length - 1);
});

test('every level of a rune brings something', () => {
  for (const [i, { attHp, level, levelId, skillNum }] of runeSkillValueConfig.entries()) {
    const before = runeSkillValueConfig[i - 1];
    if (level > 1) expect([before?.attHp, before?.skillNum], String(levelId)).not.toEqual([attHp, skillNum]);
  }
});

test('a plant grows with every level and loses nothing', () => {
  for (const card of cards) {
    const strengths = Array.from({ length: 16 }, (_, i) => list(card[`attackhp${i + 1}` as 'attackhp1']).map(Number));
    for (const [i, [attack, health]] of strengths.entries()) {
      const [attackBefore, healthBefore] = strengths[i - 1] ?? [0, 0];
      expect(attack! >= attackBefore! && health! >= healthBefore!, `${card.cardName} ${i + 1}`).toBe(true);
      expect(attack! + health!).toBeGreaterThan(attackBefore! + healthBefore!);
    }
  }
});

test('the client reads the packed archive', async () => {
  const game = platformWorld();
  services.fetchData = async (url) => packTables()[url.replace('cfgs/', '')]!.slice().buffer as ArrayBuffer;
  const player = { cfgInited: false, _checkedNeedTbs: false, checkDataNeedTbs() {}, checkDataNeedTbsNData() {} };
  new TableMgr(() => player).beginLoadLocalZip();
  await game.pass(0);
  expect(player.cfgInited).toBe(true);
  expect(Card_Level_Config.getDataByCardId(ActionPlant.pear)?.cardName).toBe('鸭梨将军');
  expect(rankWeight_Config.getDataByKey(9, 'round')?.cardLV).toBe(5);
});

test('every skill has the numbers that its class names, and a place for each in its text', () => {
  const marks = (text: string, mark: string) => text.split(mark).length - 1;
  for (const [name, { count, numbers, superNumbers = {}, talent, text }] of Object.entries(skills)) {
    const kind = kinds.get(ActionPlant[name as PlantName]) as unknown as {
      skillNames?: string[];
      talentNames?: string[];
    };
    const names = Object.keys(numbers);
    expect([name, names]).toEqual([name, kind.skillNames ?? []]);
    expect(names, name).toEqual(expect.arrayContaining(Object.keys(superNumbers)));
    expect([name, marks(text, 'n'), marks(text, 'm')]).toEqual([name, names.length, count ? 1 : 0]);
    if (!talent) continue;
    const talentNames = Object.keys(talent.numbers);
    expect([name, talent.kind === talentKinds.ownSkill ? talentNames : []]).toEqual([name, kind.talentNames ?? []]);
    if (typeof talent.text === 'string') expect([name, marks(talent.text, 'n')]).toEqual([name, talentNames.length]);
  }
});

test('what skills divide by or count up to is never below 1', () => {
  const steps = ['hits', 'events', 'deaths', 'uses'];
  for (const [name, { count = [], numbers, superNumbers = {} }] of Object.entries(skills))
    for (const growth of [...count, ...steps.flatMap((step) => [numbers[step] ?? 1, superNumbers[step] ?? 1])])
      expect(grown(growth, 1), name).toBeGreaterThanOrEqual(1);
});

test.each([
  ['cabbage', 'rank'],
  ['spark', 'most'],
] as const)('a level of %s that raises its %s, which seldom matters, also raises what it gives', (name, limit) => {
  const { numbers } = skills[name]!;
  for (let level = 2; level <= 16; level++) {
    const grows = (growth: Growth) => grown(growth, level) > grown(growth, level - 1);
    if (grows(numbers[limit]!)) expect(grows(numbers.att!), String(level)).toBe(true);
  }
});

test('every boss has the numbers that its class names, and a place for each in its text', () => {
  for (const [name, { text, numbers, hard, lunatic }] of Object.entries<BossFacts>({ ...first, ...later })) {
    const { skillNames } = kinds.get(ActionPlant[name as PlantName]) as unknown as { skillNames?: string[][] };
    const forms = [{ text, numbers }];
    for (const form of [hard, lunatic]) forms.push({ ...forms.at(-1)!, ...form });
    for (const [i, form] of forms.entries()) {
      const names = Object.keys(form.numbers);
      expect([name, i, names]).toEqual([name, i, skillNames?.[i] ?? []]);
      expect([name, i, form.text.split('n').length - 1]).toEqual([name, i, names.length]);
    }
  }
});

test('every skin of a plant is drawn under its own name', () => {
  const drawn = looks.map(({ id, plantId, recipe }) => [id, plantId, recipe.cn]);
  expect(serverTables.skinConfig.map(({ cardId, id, name }) => [id, cardId, name]).sort()).toEqual(drawn.sort());
});

test('easy robots never have more copies than ordinary ones, and hard robots never fewer', () => {
  const copies = new Map(
    robots.map(({ group, itemType, match, mode, team }) => {
      const counts = team.split('|').map((entry) => Number(entry.split(',')[1]));
      return [[itemType, match, group, mode].join(), counts.reduce((sum, count) => sum + count)];
    }),
  );
  const unfair = robots.filter(({ group, itemType, match }) => {
    const [ordinary, hard, easy] = [0, 1, 2].map((mode) => copies.get([itemType, match, group, mode].join())!);
    return !(easy! <= ordinary! && ordinary! <= hard!);
  });
  expect(unfair).toEqual([]);
});

test('a player gains nothing by staying in a lower part of the trophy road', () => {
  const diamonds = (part: number) => weekRewards(part).map(({ reward }) => reward[0]!.rewardNum);
  for (let part = 1; part < 10; part++) {
    expect(diamonds(part + 1).at(-1)).toBeGreaterThanOrEqual(diamonds(part)[0]!);
    expect(diamonds(part)).toEqual([...diamonds(part)].sort((a, b) => b - a));
  }
});

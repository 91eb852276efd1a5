import { expect, test } from 'vitest';
import { packTables } from '#content/pack';
import { robots } from '#content/robots';
import { serverTables } from '#content/serverTables';
import { sheets } from '#content/sheets';
import { services } from '#engine';
import { ERewardTypes } from '#src/battle/run/enumsRewards';
import { ActionPlant } from '#src/battle/units/ActionPlant';
import { Card_Level_Config, rankWeight_Config } from '#src/tables/configs';
import { TableMgr } from '#src/tables/TableMgr';
import { platformWorld } from '#tests/platform/fixture';

const units = Object.values(ActionPlant).filter((id) => typeof id === 'number');
const plants = units.filter((id) => id > 0);

const list = (text: string, separator = '|') => text.split(separator).filter(Boolean);
/** The ids that begin the entries of a text. */
const leading = (text: string, inner = ',', outer = '|') =>
  list(text, outer).map((entry) => Number(entry.split(inner)[0]));

const items = serverTables.itemConfig.map((row) => row.itemId);
const { Card_card: cards } = sheets;

/** Each id of the first list must be in the second. */
const references: Record<string, [used: Iterable<unknown>, known: Iterable<unknown>]> = {
  'every plant has a card': [plants, cards.map((row) => row.cardID)],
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
  'goods hold items': [
    serverTables.shopConfig
      .flatMap((row) => [...row.reward, ...row.dailyReward])
      .filter((reward) => reward.itemType === ERewardTypes.props)
      .map((reward) => reward.itemId),
    items,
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

test('no key comes twice', () => {
  const keys = {
    cards: cards.map((row) => row.cardID),
    items,
    goods: serverTables.shopConfig.map((row) => row.goodsId),
    levels: sheets.Boss_Level_Robot.map((row) => row.ID),
    robots: robots.map((row) => row.id),
  };
  for (const [name, ids] of Object.entries(keys)) expect(new Set(ids).size, name).toBe(ids.length);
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

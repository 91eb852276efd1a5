import { expect, test } from 'vitest';
import { runeConfig } from '#content/battle/runes';
import { weekPacks } from '#content/rewards/ranks';
import { serverTables } from '#content/serverTables';
import type { Account } from '#localserver/accounts/Account';
import { newRun } from '#localserver/accounts/AdventureRun';
import { addPlant } from '#localserver/accounts/plants';
import { addRune } from '#localserver/accounts/runes';
import { freeTalents } from '#localserver/accounts/talents';
import { passOf } from '#localserver/standings/passes';
import { standingOf } from '#localserver/standings/Standing';
import { ActionPlant } from '#src/enums/ActionPlant';
import { ERewardTypes } from '#src/enums/rewards';
import { FORMATION, OFFERED } from '#src/enums/talents';
import type { Fields, RequestPath } from '#src/network/messages/requests/index';
import { plantsOfChoice } from '#src/tables/rows/plantChoice';
import { PlantRareType } from '#src/tables/rows/rarities';
import { Desk } from './Desk';

type Edit = (own: Account) => void;

/** A request that a player may make once `may` has been done to their record, but no longer after `but`. */
const rule = <P extends RequestPath>(text: string, path: P, body: Fields<P>, may: Edit, but: Edit) =>
  [text, { may, but, ask: (desk: Desk, who: string) => desk.ask(who, path, body) }] as const;

const runes = (quality: number) => runeConfig.filter((rune) => rune.quality === quality);
const [blue, otherBlue] = runes(1);
const box = serverTables.pvpChooseGiftConfig[0]!;
const pack = weekPacks.find(({ giftId }) => giftId > 0)!;
const step = serverTables.pveScoreConfig.find(({ buyShopId }) => buyShopId)!;
/** Goods that are copies of a plant which the buyer chooses among their own. */
const copies = serverTables.pvpExchangeConfig.find(
  ({ rewardInfoBean }) => rewardInfoBean.rewardType === ERewardTypes.optionalHaveCard,
)!;
const plant = plantsOfChoice(serverTables.cardConfig, { rarity: PlantRareType.superRare })[0]!.id;

test.each([
  rule(
    'a rune is raised with others of its kind',
    'rune/upgradeV1',
    { runeId: 1, compoundRuneIds: [2] },
    (own) => {
      Object.assign(own, { goldCoin: 10_000, userRuneExp: 1000 });
      addRune(own, blue!.id);
      addRune(own, blue!.id);
    },
    ({ secrets }) => Object.assign(secrets.runes[1]!, otherBlue),
  ),
  rule(
    'each slot takes runes up to its own quality',
    'rune/mosaicV1',
    { mosaicRuneId: 1, cardId: ActionPlant.strawberry, runeIndex: 1 },
    (own) => addRune(own, blue!.id),
    ({ secrets }) => Object.assign(secrets.runes[0]!, runes(2)[0]),
  ),
  rule(
    'a season’s box opens once',
    'pvp/getPvpChooseGiftRewardV1',
    { id: box.id },
    (account) => Object.assign(standingOf({ account }, 'rooms'), { played: box.condition }),
    ({ secrets }) => Object.assign(secrets.arenaShop.boxes, { [box.position]: box.rewardCardId }),
  ),
  rule(
    'talents are offered from a whole formation',
    'room/refreshArenaTalentV1',
    { unfit: [], videoState: false },
    ({ secrets }) => Object.assign(secrets.rankedTalents, { formation: freeTalents.slice(0, FORMATION) }),
    ({ secrets }) => secrets.rankedTalents.formation.pop(),
  ),
  rule(
    'the last talents of an offer are for players with a pass',
    'room/chooseArenaTalentV1',
    { talentIds: [freeTalents[OFFERED - 1]!] },
    (own) => {
      own.secrets.rankedTalents.offer = freeTalents.slice(0, OFFERED);
      passOf(own, 'rooms').paid = 1;
    },
    (own) => Object.assign(passOf(own, 'rooms'), { paid: 0 }),
  ),
  rule(
    'a sweep of the tower needs its stamina',
    'demonTower/sweepV1',
    {},
    ({ secrets }) => Object.assign(secrets.tower, { last: 30 }),
    (own) => Object.assign(own.physicalStrengthData, { userPhysicalStrength: 0 }),
  ),
  rule(
    'a multiplied reward of the endless mode is paid for',
    'pve/entryEndlessV1',
    { multipleReward: true },
    (own) => {
      own.secrets.run = { ...newRun(), results: Array(10).fill(1) };
      own.diamonds = 1000;
    },
    (own) => Object.assign(own, { diamonds: 0 }),
  ),
  rule(
    'some goods are copies only of plants that the player has',
    'pvp/exchangeShopV1',
    { id: copies.id, cardId: plant },
    (own) => {
      addPlant(own, plant, 1);
      own.arenaCoin = copies.spendNum;
    },
    (own) => delete own.userCardMap[plant],
  ),
  rule(
    'a ranked week’s pack is sold a few times',
    'shop/generateOrderV1',
    { index: pack.giftId, configId: 0 },
    () => {},
    ({ secrets }) => Object.assign(secrets.boughtThisWeek, { [pack.giftId]: pack.buyNum }),
  ),
  rule(
    'the goods of the trophy road are sold where the player has been',
    'shop/generateOrderV1',
    { index: step.buyShopId!, configId: 0 },
    (own) => Object.assign(own, { userMaxCupNum: step.levelAward }),
    (own) => own.userMaxCupNum--,
  ),
])('%s', async (_text, { ask, but, may }) => {
  const desk = new Desk();
  await desk.change(() => {
    desk.account('one', may);
    desk.account('other', (own) => {
      may(own);
      but(own);
    });
    expect([ask(desk, 'one') !== null, ask(desk, 'other')]).toEqual([true, null]);
  });
});

test.each([
  ['who turns 18 today is grown up', '110101200805201232', true],
  ['who turns 18 tomorrow is a minor', '110101200805211232', false],
  ['an old number tells the age, too', '110101900520123', true],
])('%s', async (_who, idCard, canPlayGame) => {
  const desk = new Desk();
  // A Wednesday, on which no minor may play.
  desk.now = new Date(2026, 4, 20, 20).getTime();
  const check = { gameId: '1', openId: 'me', name: '小明', idCard };
  expect(await desk.change(() => desk.ask('me', 'idCard/checkUserIdCardV1', check))).toEqual({ canPlayGame });
});

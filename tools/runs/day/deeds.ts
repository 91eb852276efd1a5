import { cardSheet } from '#content/battle/plantSheets';
import { serverTables } from '#content/serverTables';
import { drawPools } from '#content/shop/draws';
import { EAwardType } from '#src/enums/EAwardType';
import { BattleResult, SettlementType } from '#src/network/messages/requests/cup';
import type { CardLevel } from '#src/tables/rows/levels';
import { COPIES } from './Ledger';
import type { Resident } from './Resident';

const { DiamondOneDrawTicket, GOLD, GOLDSEE, JEWEL } = EAwardType;
const RECHARGES = [101, 102, 103];
const GOLD_PRICE = 1;
const DIAMOND_POOL = 1;
const SEED_POOL = 2;
const STAMINA = 5;

const costOf = (pool: number): number => drawPools.find(({ id }) => id === pool)!.cost[1];

/** What players do between their matches. Each one notes what it has brought and cost, as far as the server tells it. */
export const deeds: readonly ((me: Resident) => Promise<void>)[] = [
  async function readMail(me) {
    const { mailMap = [] } = await me.ask('mail/mailHomeV1', {});
    for (const { mailId } of mailMap) me.ledger.take((await me.ask('mail/receiveMailV1', { mailId })).rewards);
  },

  async function claimTask(me) {
    const { id } = me.pick(serverTables.taskConfig)!;
    const reply = await me.ask('task/getTaskRewardV1', { rewardId: id, doubleCollection: me.chance(0.5) });
    me.ledger.take(reply.rewardInfoBeans);
  },

  async function sign(me) {
    me.ledger.take((await me.ask('signIn/signInV1', {})).rewards);
  },

  async function watchVideo(me) {
    const { currentBuyDiamondsNum = 0 } = await me.ask('item/buyDiamondsByAdV1', {});
    me.ledger.spend(JEWEL, -currentBuyDiamondsNum);
  },

  async function pay(me) {
    const index = me.pick(RECHARGES)!;
    const { indent } = await me.ask('shop/generateOrderV1', { index, configId: 0 });
    if (!indent) return;
    const order = { index, cpOrderNo: indent, sessionKey: '' };
    me.ledger.take((await me.ask('shop/shopBuyV1', order)).rewards);
    me.paid++;
    // Another window may hand the same order in once more.
    if (me.chance(0.3)) me.ledger.take((await me.ask('shop/shopBuyV1', order)).rewards);
  },

  async function buy(me) {
    const { userRandomShopInfo: slots } = await me.ask('shop/getRandomShopInfoV1', {});
    const index = Math.floor(me.random() * slots.length);
    const { detailRewardType, payNum, payType, rewardNum, rewardType } = slots[index]!;
    if ((await me.ask('shop/buyRandomShopGoodsV1', { index })).error) return;
    me.ledger.spend(payType === GOLD_PRICE ? GOLD : JEWEL, payNum);
    if (rewardType === 0) me.ledger.spend(GOLD, -rewardNum);
    else me.ledger.take([{ itemType: rewardType === 1 ? 2 : 1, itemId: detailRewardType, itemNum: rewardNum }]);
  },

  async function draw(me) {
    const isForSeeds = me.chance(0.5);
    const cardPoolId = isForSeeds ? SEED_POOL : DIAMOND_POOL;
    const { drawCardResult, error } = await me.ask('card/drawCardV1', { cardPoolId, drawCardNum: 1 });
    if (error) return;
    me.ledger.add(COPIES, drawCardResult.length);
    if (isForSeeds) me.ledger.spend(GOLDSEE, costOf(SEED_POOL));
    else if (me.ledger.of('diamondsOneDrawTicket') > 0) me.ledger.spend(DiamondOneDrawTicket, 1);
    else me.ledger.spend(JEWEL, costOf(DIAMOND_POOL));
  },

  async function upgrade(me) {
    const { ascendLv, cardID: cardId } = me.pick(cardSheet)!;
    const { cardInfo, error } = await me.ask('card/cardUpgradeV1', { cardId });
    if (error) return;
    const prices = serverTables.upStarConfig.find(({ id }) => id === ascendLv)!;
    me.ledger.spend(GOLD, prices[`lvUpCoin${(cardInfo.level - 1) as CardLevel}`]!);
  },

  async function spend(me) {
    const spendNum = Math.floor(100 * me.random());
    if (!(await me.ask('itemSpend/spendGoldCoinV1', { spendNum })).error) me.ledger.spend(GOLD, spendNum);
  },

  async function rent(me) {
    const query = { pageNum: 1, sortType: 1 };
    const { data } = await me.ask('bossChallengeLease/getRentalStoreInfoPage', query);
    const { cardId: leaserCardId, cardPrice, id } = me.pick(data.contentList)!;
    const { error } = await me.ask('bossChallengeLease/lease', { leaserCardId, customId: String(id) });
    if (!error) me.ledger.spend(JEWEL, cardPrice);
  },

  async function lend(me) {
    const cardId = me.pick(cardSheet)!.cardID;
    await me.ask('bossChallengeLease/listing', { cardId, automaticRenewal: true });
    me.ledger.take((await me.ask('bossChallengeLease/getIncome', {})).data?.rewards);
  },

  async function playAdventure(me) {
    await me.ask('physicalStrength/spendPhysicalStrengthV1', { spendNum: STAMINA });
    if ((await me.ask('pve/startBattleV1', {})).error) return;
    for (let round = 0; round < 10; round++) {
      const battleResult = me.chance(0.7) ? BattleResult.win : BattleResult.loss;
      await me.ask('cup/roundSettlementV1', { robotId: '', endless: false, battleResult, plantIds: [] });
    }
    const { endlessRewardInfoBeans, rewardInfoBeans } = await me.ask('pve/getPveRewardV1', { isVideo: false });
    const { cupNum, error } = await me.ask('cup/settlementV1', { type: SettlementType.finished });
    if (error) return;
    me.ledger.take(rewardInfoBeans);
    me.ledger.take(endlessRewardInfoBeans);
    me.ledger.add('userCupNum', cupNum);
  },
];

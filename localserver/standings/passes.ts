import { arenaPassSteps } from '#content/modes/arena';
import { rankedPassSteps } from '#content/modes/rankedRooms';
import { towerPassConfig } from '#content/modes/tower/pass';
import { bossBook } from '#content/shop/bossBook';
import { meleeBookConfig } from '#content/shop/meleeBook';
import { EAwardType } from '#src/enums/EAwardType';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { GoodsId } from '#src/enums/GoodsId';
import { ERewardTypes } from '#src/enums/rewards';
import { type ServerReward, toServerReward } from '#src/framework/data/rewards';
import { summed } from '#src/framework/data/summed';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { PassState } from '#src/network/messages/passes';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import type { GoodsReward, PassStep } from '#src/tables/server/index';
import type { Account } from '../accounts/Account';
import { choosePlant } from '../accounts/choosing';
import { withoutDoubles } from '../accounts/doubles';
import { noteMissed, type Order } from '../accounts/orders';
import { grant, grantRewards } from '../accounts/rewards';
import { type Span, seasonAt, weekAt } from '../calendar';
import type { Call } from '../requests/Call';
import { impossible, notNow, Refusal } from '../requests/Refusal';

/** A pass: levels that play and purchases bring, and two tracks of rewards. */
export interface Pass {
  season: number;
  level: number;
  /** Points toward the next level, in passes whose levels are earned bit by bit. */
  points: number;
  /** Levels, or points, that play has brought today. */
  today: number;
  paid: PassState;
  free: Track;
  pay: Track;
}

export interface Track {
  /** Ids of the steps whose reward was taken; 0 stands for the plant that comes with the pass itself. */
  claimed: number[];
  /** The plants that the player has chosen, by step. */
  chosen: Record<string, number>;
}

interface PassRules {
  steps: readonly PassStep[];
  /** The setting that limits the levels that play brings in a day. */
  dayLimit?: GlobalSetting;
  /** Goods ids of the gold pass, the luxury pass, and the upgrade from gold to luxury. */
  goods: readonly [gold: number, luxury?: number, upgrade?: number];
  /** The goods id of the cheaper gold pass, and the coupon that it takes. */
  cheap?: { goods: number; coupon: 'demonTowerPassCoupon' | 'pvePassCoupon' };
  /** Returns the span for which the pass lasts, if that isn't a season. */
  span?: (time: number) => Pick<Span, 'number'>;
}

/** All passes. A new one gets its entry here. */
export const passes = {
  rooms: { steps: rankedPassSteps, dayLimit: GlobalSetting.passLevels, goods: [301, 302, 303] },
  arena: { steps: arenaPassSteps, dayLimit: GlobalSetting.passLevels, goods: [304, 305, 306] },
  adventure: {
    steps: meleeBookConfig.rewardsConfig,
    goods: [GoodsId.adventureBook],
    cheap: { goods: GoodsId.cheapAdventureBook, coupon: 'pvePassCoupon' },
  },
  bosses: {
    steps: bossBook.map(({ id, level, rewards1, rewards2 }) => ({
      id,
      level,
      freeRewardInfo: rewards1,
      payRewardInfo: rewards2,
    })),
    goods: [GoodsId.bossBook],
    span: () => ({ number: 1 }),
  },
  tower: {
    steps: towerPassConfig.map(({ hAward, id, level, nAward }) => ({
      id,
      level,
      freeRewardInfo: nAward,
      payRewardInfo: hAward,
    })),
    goods: [GoodsId.towerBook],
    cheap: { goods: GoodsId.cheapTowerBook, coupon: 'demonTowerPassCoupon' },
    span: weekAt,
  },
} satisfies Record<string, PassRules>;

export type PassName = keyof typeof passes;

/** Index of the upgrade in a pass's `goods`. */
const UPGRADE = 2;

export const newPass = (season: number): Pass => ({
  season,
  level: 0,
  points: 0,
  today: 0,
  paid: PassState.none,
  free: { claimed: [], chosen: {} },
  pay: { claimed: [], chosen: {} },
});

export const asTexts = (values: Record<string, number>) =>
  Object.fromEntries(Object.entries(values).map(([id, value]) => [id, String(value)]));

/** The claimed steps of a track, in the form that replies use. */
export const claimedOn = ({ claimed }: Track) => Object.fromEntries(claimed.map((id) => [id, '1']));
export const chosenOn = ({ chosen }: Track) => asTexts(chosen);

export const passOf = ({ secrets }: Account, name: PassName): Pass => secrets.passes[name]!;

export const spanOf = (name: PassName, time: number): Pick<Span, 'number'> => {
  const { span = seasonAt }: PassRules = passes[name];
  return span(time);
};

/** Adds the levels that a match brings to a pass, up to the limit of the day. */
export function earnLevels({ account, tables }: Call, name: PassName, levels: number): void {
  const pass = passOf(account, name);
  const { dayLimit }: PassRules = passes[name];
  const most = tables.globalConfig.find(({ id }) => id === dayLimit)?.globalNum ?? 0;
  const earned = Math.min(levels, most - pass.today);
  if (earned <= 0) return;
  pass.today += earned;
  pass.level += earned;
}

interface Open {
  track: Track;
  id: number;
  reward: ServerReward;
}

/** All rewards of a pass that the player could take now. */
function openSteps(pass: Pass, { steps }: PassRules): Open[] {
  const reached = steps.filter(({ level }) => level <= pass.level);
  const of = (track: Track, key: 'freeRewardInfo' | 'payRewardInfo'): Open[] =>
    reached.flatMap(({ id, [key]: reward }) => (reward && !track.claimed.includes(id) ? [{ track, id, reward }] : []));
  return [...of(pass.free, 'freeRewardInfo'), ...(pass.paid > 0 ? of(pass.pay, 'payRewardInfo') : [])];
}

export const hasPassReward = (account: Account, name: PassName): boolean =>
  openSteps(passOf(account, name), passes[name]).length > 0;

/** Takes all rewards that are open, except those for which the player still has to choose a plant. */
export function claimPass(call: Call, name: PassName): ServerReward[] {
  const { account } = call;
  const ready = openSteps(passOf(account, name), passes[name]).filter(
    ({ id, reward, track }) => !leavesChoice(reward.rewardType) || track.chosen[id],
  );
  if (ready.length === 0) notNow();
  const chosen = ready.map(({ id, reward, track }) => choosePlant(call, reward, track.chosen[id]));
  const rewards = summed(withoutDoubles(account, chosen));
  for (const { id, track } of ready) track.claimed.push(id);
  grantRewards(account, rewards);
  return rewards;
}

/** The rewards that the player hasn't taken when the pass ends, with the plants chosen so far. */
export const leftInPass = (account: Account, name: PassName): ServerReward[] =>
  openSteps(passOf(account, name), passes[name]).map(({ id, reward, track }) => {
    const plant = track.chosen[id];
    return plant ? { ...reward, rewardType: ERewardTypes.card, detailRewardType: plant } : reward;
  });

const levels: readonly number[] = [EAwardType.PASSEXP, EAwardType.MotaExp, EAwardType.PVPLEVEL];
const raisesPass = ({ itemId, itemType }: GoodsReward): boolean =>
  itemType === ERewardTypes.props && levels.includes(itemId);

/**
 * The rewards that an order would have opened in the pass, beside those that are left anyway; null if the player has
 * that pass already.
 */
function missedWith(account: Account, name: PassName, { goodsId, rewards }: Order): ServerReward[] | null {
  if (hasPass(account, goodsId)) return null;
  const bought = structuredClone(account);
  for (const { id, track } of openSteps(passOf(bought, name), passes[name])) track.claimed.push(id);
  grant(bought, rewards.filter(raisesPass));
  openPass(bought, goodsId, rewards);
  return leftInPass(bought, name);
}

/** Called when a pass ends. Levels that were ordered for it don't raise the next one. */
export function endOrders(account: Account, name: PassName): void {
  const of = `${name} ${passOf(account, name).season}`;
  const isMeant = (id: number): boolean => findPass(id)?.name === name;
  const ended = noteMissed(account, isMeant, (order) => ({ of, missed: missedWith(account, name, order) }));
  for (const order of ended) order.rewards = order.rewards.filter((reward) => !raisesPass(reward));
}

/** Notes which plant the player wants from a step. The plant of step 0 comes with the purchase of the pass. */
export function chooseForPass(call: Call, name: PassName, isPaid: boolean, step: number, plant: number): void {
  const pass = passOf(call.account, name);
  const track = isPaid ? pass.pay : pass.free;
  const found = passes[name].steps.find(({ id }) => id === step);
  const reward = isPaid ? found?.payRewardInfo : found?.freeRewardInfo;
  if (track.claimed.includes(step)) notNow();
  if (step === 0 && isPaid) choosePlant(call, passPlant(call, name), plant);
  else if (reward && leavesChoice(reward.rewardType)) choosePlant(call, reward, plant);
  else impossible();
  track.chosen[step] = plant;
}

function passPlant({ tables }: Call, name: PassName): ServerReward {
  const reward = tables.shopConfig.find(({ goodsId }) => goodsId === passes[name].goods[0])?.reward[0];
  if (!reward) throw new Refusal(ResCode.SHOP_ITEM_NOT_EXIST_ERROR);
  return toServerReward(reward);
}

const findPass = (goodsId: number): { name: PassName; kind: number } | null => {
  for (const name of Object.keys(passes) as PassName[]) {
    const { cheap, goods }: PassRules = passes[name];
    const kind = cheap?.goods === goodsId ? 0 : goods.indexOf(goodsId);
    if (kind >= 0) return { name, kind };
  }
  return null;
};

/** Whether the player may buy a pass: once a season, the upgrade only after the gold pass. True for other goods. */
export function mayBuyPass(account: Account, goodsId: number): boolean {
  const found = findPass(goodsId);
  if (!found) return true;
  const { cheap }: PassRules = passes[found.name];
  if (cheap?.goods === goodsId && account[cheap.coupon] <= 0) return false;
  return passOf(account, found.name).paid === (found.kind === UPGRADE ? PassState.gold : PassState.none);
}

/** Whether bought levels would go past the last step of the rooms' pass, where they bring nothing. */
export function areLevelsInVain(account: Account, rewards: readonly GoodsReward[]): boolean {
  const pack = rewards.find((reward) => raisesPass(reward) && reward.itemId === EAwardType.PVPLEVEL);
  return !!pack && passOf(account, 'rooms').level + pack.itemNum > passes.rooms.steps.at(-1)!.level;
}

const gradeOf = (kind: number): PassState => (kind === 0 ? PassState.gold : PassState.luxury);

/** Whether the player already has the pass that these goods open. */
export function hasPass(account: Account, goodsId: number): boolean {
  const found = findPass(goodsId);
  return !!found && passOf(account, found.name).paid >= gradeOf(found.kind);
}

/** Uses up the coupon with which the goods were ordered. Another purchase may have used it meanwhile. */
export function useCoupon(account: Account, goodsId: number): void {
  const found = findPass(goodsId);
  const { cheap }: Partial<PassRules> = found ? passes[found.name] : {};
  if (cheap?.goods === goodsId) account[cheap.coupon] = Math.max(0, account[cheap.coupon] - 1);
}

/** Called when goods are delivered: opens the pass that they stand for, if any. */
export function openPass(account: Account, goodsId: number, [plant]: readonly GoodsReward[]): void {
  const found = findPass(goodsId);
  if (!found) return;
  const pass = passOf(account, found.name);
  pass.paid = Math.max(pass.paid, gradeOf(found.kind));
  if (found.name === 'adventure') account.monthlyCardState.meleeBookPayState = pass.paid;
  // Only the passes of ranked rooms and arena bring a plant, and the upgrade from gold to luxury brings none.
  if (found.kind === UPGRADE || plant?.itemType !== ERewardTypes.card) return;
  pass.pay.claimed.push(0);
  pass.pay.chosen[0] = plant.itemId;
}

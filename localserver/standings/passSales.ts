import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { PassState } from '#src/network/messages/passes';
import type { GoodsReward } from '#src/tables/server/index';
import type { Account } from '../accounts/Account';
import { openGoldTalents } from '../accounts/arena';
import { noteMissed, type Order } from '../accounts/orders';
import { grant } from '../accounts/rewards';
import { leftInPass, openSteps, type PassName, type PassRules, passes, passOf } from './passes';

/** Index of the upgrade in a pass's `goods`. */
const UPGRADE = 2;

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

/** Called when goods are delivered after the pass that they stand for has ended: gives what lasts longer than it. */
export function openLate(account: Account, goodsId: number): void {
  if (findPass(goodsId)?.name === 'arena') openGoldTalents(account);
}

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

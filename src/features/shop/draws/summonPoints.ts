import { gg } from '#src/framework/gg';
import { plantRows } from '#src/player/plants/plantRows';
import { plantsOfChoice } from '#src/tables/rows/plantChoice';
import { DrawCardBoxCount, DrawCardPoolType, summonBoxes, TAKEN } from './pools';

/** The summon points that the player has in a pool. */
export const pointsOf = (pool: DrawCardPoolType): number =>
  Number(gg.userMgr.getServerData().chooseGiftProgressMap[pool] ?? 0);

/** Returns the state of a box on the bar of summon points. */
export function boxState(type: number): 'locked' | 'ready' | 'taken' {
  const { pool, position } = summonBoxes[type]!;
  const record = gg.userMgr.getServerData();
  const taken = pool === DrawCardPoolType.Seed ? record.gChooseGiftRewardStateMap : record.dChooseGiftRewardStateMap;
  if (String(taken[position]) === TAKEN) return 'taken';
  return pointsOf(pool) >= DrawCardBoxCount[position]! ? 'ready' : 'locked';
}

/** Whether the box is open and holds a plant that the player may choose: only those that they have already. */
export const isWaiting = (type: number): boolean =>
  boxState(type) === 'ready' &&
  plantsOfChoice(plantRows(), { rarity: summonBoxes[type]!.rarity }).some(({ id }) => gg.userMgr.getOwnPlant(id));

export const hasWaitingBox = (pool: DrawCardPoolType): boolean =>
  Object.keys(summonBoxes).some((type) => summonBoxes[Number(type)]!.pool === pool && isWaiting(Number(type)));

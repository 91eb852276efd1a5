import { cardSheet, upStarConfig } from '#content/battle/plantSheets';
import { newPlant, type PlantRecord } from '#src/player/record/ServerRecord';
import { STARS } from '#src/tables/rows/levels';
import { REFUSED, Refusal } from '../requests/Refusal';
import type { Account } from './Account';

const find = ({ userCardMap }: Account, id: number): PlantRecord | null => {
  const text = Object.hasOwn(userCardMap, id) && userCardMap[id];
  return text ? JSON.parse(text) : null;
};

export function ownPlant(account: Account, id: number): PlantRecord {
  const plant = find(account, id);
  if (!plant) throw new Refusal(REFUSED, '未拥有该精灵');
  return plant;
}

export const owns = ({ userCardMap }: Account, id: number): boolean => Object.hasOwn(userCardMap, id);

/** All plants that the player owns. */
export const plantsOf = ({ userCardMap }: Account): PlantRecord[] =>
  Object.values(userCardMap).map((text) => JSON.parse(text));

/** 0 for a plant that isn't the player's. */
export const levelOf = (account: Account, id: number): number => find(account, id)?.level ?? 0;

/** The levels of all plants that the player owns, by plant id. */
export const levelsOf = (account: Account): ReadonlyMap<number, number> =>
  new Map(plantsOf(account).map(({ id, level }) => [id, level]));

export function keepPlant({ userCardMap }: Account, plant: PlantRecord): void {
  userCardMap[plant.id] = JSON.stringify(plant);
}

/** Whether the player has all the copies that the plant's remaining stars cost. */
function isComplete(account: Account, id: number): boolean {
  const own = find(account, id);
  const way = cardSheet.find(({ cardID }) => cardID === id)?.ascendLv;
  const prices = upStarConfig.find((row) => row.id === way);
  if (!own || !prices) return false;
  const steps = STARS.slice(own.level - 1, -1);
  return own.excessCardsNum >= steps.reduce((sum, level) => sum + prices[`lvUpCard${level}`], 0);
}

/** The plants that more copies still help. If there are none left, all plants. */
export function growing<T extends { id: number }>(account: Account, plants: readonly T[]): readonly T[] {
  const open = plants.filter(({ id }) => !isComplete(account, id));
  return open.length > 0 ? open : plants;
}

/** The first copy is the plant itself, each further one helps toward its next star. */
export function addPlant(account: Account, id: number, copies: number): void {
  const own = find(account, id);
  const plant = own ?? newPlant(id);
  plant.excessCardsNum += own ? copies : copies - 1;
  keepPlant(account, plant);
}

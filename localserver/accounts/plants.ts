import { cardLevels } from '#content/battle/levels';
import { newPlant, type PlantRecord } from '#src/player/record/ServerRecord';
import { REFUSED, Refusal } from '../requests/Refusal';
import type { Account } from './Account';

const MOST_STARS = cardLevels.at(-1)!;

const find = ({ userCardMap }: Account, id: number): PlantRecord | null => {
  const text = Object.hasOwn(userCardMap, id) && userCardMap[id];
  return text ? JSON.parse(text) : null;
};

export function ownPlant(account: Account, id: number): PlantRecord {
  const plant = find(account, id);
  if (!plant) throw new Refusal(REFUSED, '未拥有该精灵');
  return plant;
}

/** 0 for a plant that isn't the player's. */
export const levelOf = (account: Account, id: number): number => find(account, id)?.level ?? 0;

export function keepPlant({ userCardMap }: Account, plant: PlantRecord): void {
  userCardMap[plant.id] = JSON.stringify(plant);
}

/** Those that copies still help: none does at the highest star. All of them where nothing else is left. */
export function growing<T extends { id: number }>(account: Account, plants: readonly T[]): readonly T[] {
  const open = plants.filter(({ id }) => levelOf(account, id) < MOST_STARS);
  return open.length > 0 ? open : plants;
}

/** The first copy is the plant itself, each further one helps toward its next star. */
export function addPlant(account: Account, id: number, copies: number): void {
  const own = find(account, id);
  const plant = own ?? newPlant(id);
  plant.excessCardsNum += own ? copies : copies - 1;
  keepPlant(account, plant);
}

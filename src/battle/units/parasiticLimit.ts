import type { RandomSource } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { getRandomIndexByObject } from '#src/framework/data/random';
import type { Plant } from './Plant';

const MOST_JOINED = 21;

/**
 * Once enough parasitic grass has joined the row, the shop offers another card in its place, drawn by `weights`, if
 * they have any other.
 */
export function checkShopRefreshParasiticgrassLimit(
  cardId: number,
  weights: Readonly<Record<number, number>>,
  row: readonly (Plant | null)[],
  random?: RandomSource,
): number {
  if (cardId !== ActionPlant.parasiticgrass) return cardId;
  const joined = row.reduce((sum, unit) => sum + (unit?.parasiticTimes ?? 0), 0);
  if (joined < MOST_JOINED) return cardId;
  const others = Object.entries(weights).filter(([id, weight]) => Number(id) !== cardId && weight > 0);
  return others.length > 0 ? Number(getRandomIndexByObject(Object.fromEntries(others), random)) : cardId;
}

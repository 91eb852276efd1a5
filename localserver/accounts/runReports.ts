import { ROW_SIZE } from '#src/battle/units/records';
import { plantNameOf } from '#src/enums/ActionPlant';
import type { RankPlant } from '#src/network/messages/ranks';
import type { Call } from '../requests/Call';
import { impossible, REFUSED, Refusal } from '../requests/Refusal';
import { parseObject } from '../services/json';
import { type AdventureRun, newRun } from './AdventureRun';
import { levelOf } from './plants';

/** The run that is being played. */
export function openRun({ account: { secrets } }: Call): AdventureRun {
  // Newcomers are led into their first run even if the server hasn't heard of its start.
  secrets.run ??= newRun();
  if (secrets.run.trophies) throw new Refusal(REFUSED, '没有进行中的冒险');
  return secrets.run;
}

/** Returns the levels of the plants in a reported row. Refuses levels that the player can't have. */
export function readRow(call: Call, plantIds: readonly string[]): number[] {
  if (plantIds.length > ROW_SIZE) impossible();
  return plantIds.map((text) => {
    const { id, level } = parse(text);
    const most = id && Math.max(1, levelOf(call.account, id));
    if (!Number.isInteger(level) || level < 1 || level > most) impossible();
    return level;
  });
}

const numberOf = (value: unknown): number => (Number.isSafeInteger(value) ? (value as number) : 0);

/**
 * A plant as the client reports it; `id` is 0 if there is no such plant. Others will see it, so nothing unchecked is
 * kept.
 */
export function parse(text: string): RankPlant {
  const { id, level, plantSkin } = parseObject(text) ?? {};
  const isPlant = typeof id === 'number' && plantNameOf(id) !== undefined;
  return { id: isPlant ? id : 0, level: numberOf(level), plantSkin: numberOf(Number(plantSkin)) };
}

/** The plant that helped in the tower, as leaderboards show it. */
export function readHelper(text: string | undefined): string | undefined {
  const helper = parseObject(text);
  if (!helper) return undefined;
  const { helpPlantId, helpPlantStar } = helper;
  return JSON.stringify({ helpPlantId: numberOf(helpPlantId), helpPlantStar: numberOf(helpPlantStar) });
}

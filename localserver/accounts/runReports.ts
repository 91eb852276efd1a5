import { ResCode } from '#src/network/messages/NSErrorCode';
import type { ShownPlant } from '../ladders/Ladder';
import type { Call } from '../requests/Call';
import { REFUSED, Refusal } from '../requests/Refusal';
import type { AdventureRun } from './AdventureRun';
import { levelOf } from './plants';

const PLACES = 5;

/** The run that is being played. */
export function openRun({ account }: Call): AdventureRun {
  const { run } = account.secrets;
  if (!run || run.trophies) throw new Refusal(REFUSED, '没有进行中的冒险');
  return run;
}

/** The levels of a row, which the player must be able to have. */
export function readRow(call: Call, plantIds: readonly string[]): number[] {
  const levels = plantIds.map((text) => {
    const { id, level } = parse(text);
    return Number.isInteger(level) && level >= 1 && level <= Math.max(1, levelOf(call.account, id)) ? level : 0;
  });
  if (plantIds.length > PLACES || levels.includes(0)) throw new Refusal(ResCode.PARAM_ERROR);
  return levels;
}

export function parse(text: string): ShownPlant {
  try {
    const { id = 0, level = 0, plantSkin = 0 } = Object(JSON.parse(text));
    return { id, level, plantSkin: Number(plantSkin) || 0 };
  } catch {
    return { id: 0, level: 0, plantSkin: 0 };
  }
}

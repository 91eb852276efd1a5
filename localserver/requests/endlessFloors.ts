import { ResCode } from '#src/network/messages/NSErrorCode';
import type { EndlessRun } from '../accounts/AdventureRun';
import type { Call } from './Call';
import { Refusal } from './Refusal';

export function openEndless({ account }: Call): EndlessRun {
  const { run } = account.secrets;
  if (!run?.endless || run.trophies) throw new Refusal(ResCode.PARAM_ERROR);
  return run.endless;
}

/** Whether the player can have won this floor of his endless run by now. */
export function isInReach(call: Call, floor: number): boolean {
  const current = openEndless(call);
  const won = call.store.skips.floorOf(call.player) - 1;
  const most = Math.min(Math.max(current.floor + 1, won), current.opponents.length);
  return Number.isInteger(floor) && floor >= 1 && floor <= most;
}

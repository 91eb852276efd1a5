import type { EndlessRun } from '../accounts/AdventureRun';
import type { Call } from './Call';
import { impossible } from './Refusal';

export function openEndless({ account }: Call): EndlessRun {
  const { run } = account.secrets;
  if (!run?.endless || run.trophies) impossible();
  return run.endless;
}

/** Whether the player can have won this floor of the endless run by now. */
export function isInReach(call: Call, floor: number): boolean {
  const { floor: played, opponents, skipped = 0 } = openEndless(call);
  const most = Math.min(Math.max(played + 1, skipped), opponents.length);
  return Number.isInteger(floor) && floor >= 1 && floor <= most;
}

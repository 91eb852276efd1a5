import { GAMEMODE } from '#src/enums/run';
import { impossible } from './Refusal';
import type { Requests } from './Requests';

/** More sunshine than any run holds at once, or gains at one stroke. */
const MOST = 10_000;

function check(mode: number, sunshine: number, least: number): void {
  const isPossible = Number.isInteger(sunshine) && sunshine >= least && sunshine <= MOST;
  if (!isPossible || GAMEMODE[mode] === undefined) impossible();
}

/** The sunshine of runs. The client counts it, and the server notes what it reports. */
export const prepare: Requests = {
  'prepare/setSunshineV1': ({ account }, { function: mode, num }) => {
    check(mode, num, 0);
    account.secrets.sunshine[mode] = num;
    return {};
  },

  'prepare/addSunshineV1': ({ account }, { function: mode, num }) => {
    check(mode, num, -MOST);
    const { sunshine } = account.secrets;
    sunshine[mode] = Math.min(MOST, Math.max(0, (sunshine[mode] ?? 0) + num));
    return {};
  },
};

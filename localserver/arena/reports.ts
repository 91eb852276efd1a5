import type { ArenaTalentSave } from '#src/battle/talents/arenaSaves';
import type { Call } from '../requests/Call';
import { parse, reportRow, reportTo, type Visit } from '../rooms/reports';
import { rules } from '../rooms/rules';
import { readPick } from './talents';
import { needMatch } from './Visit';

/** More than any round brings. */
const MOST_SUNSHINE = 1000;

export const report = (call: Call, work: (visit: Visit) => void): null => reportTo(call, needMatch(call), work);

export const reportLineup = (call: Call, visit: Visit, text: string): void =>
  reportRow(call, visit, text, visit.room.round + rules.arena.builtRounds);

export function reportSunshine({ seat }: Visit, sunshine: number): void {
  if (sunshine < 0 || sunshine > MOST_SUNSHINE) return;
  seat.sunshine = sunshine;
  // The thief has had his part.
  seat.stolen = 0;
}

export function reportTalent({ place, room, seat }: Visit, text: string): void {
  if (text) seat.pick = readPick(room, place, parse(text) as Partial<ArenaTalentSave> | null) ?? seat.pick;
}

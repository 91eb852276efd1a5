import type { ArenaTalentSave } from '#src/battle/talents/arenaSaves';
import type { Call } from '../requests/Call';
import { parse, reportRow, reportTo, type Visit } from '../rooms/reports';
import { rules } from '../rooms/rules';
import { readPick } from './talents';
import { currentMatch } from './Visit';

/** Like `reportTo`, for the current match. Without one, the report is ignored: the page may be outdated. */
export const report = (call: Call, round: number, work: (visit: Visit) => void): null =>
  reportTo(call, currentMatch(call), round, work);

export const reportLineup = (call: Call, visit: Visit, text: string): void =>
  reportRow(call, visit, text, visit.seat.round + rules.arena.builtRounds);

export function reportTalent({ place, room, seat }: Visit, text: string): void {
  if (text) seat.pick = readPick(room, place, parse(text) as Partial<ArenaTalentSave> | null) ?? seat.pick;
}

import { bonusesIn } from '#src/battle/run/bonuses';
import type { ArenaTalentSave } from '#src/battle/talents/arenaSaves';
import type { GivenRow } from '#src/network/messages/rooms';
import { ProtoErrorCode } from '#src/network/proto/ProtoErrorCode';
import type { Call } from '../requests/Call';
import { readBoard } from '../rooms/boards';
import { Phase } from '../rooms/Room';
import { rules } from '../rooms/rules';
import { SocketRefusal } from '../socket/SocketRefusal';
import { noneLent } from './lineups';
import { readPick } from './talents';
import { needMatch, type Visit } from './Visit';

/** More than any round brings. */
const MOST_SUNSHINE = 1000;

const parse = (text: string): unknown => {
  try {
    return JSON.parse(text);
  } catch {
    throw new SocketRefusal(ProtoErrorCode.参数验错误);
  }
};

/** What a player does in his preparation. After it nothing counts any more. */
export function report(call: Call, work: (visit: Visit) => void): null {
  const visit = needMatch(call);
  if (visit.room.phase !== Phase.prepare) return null;
  work(visit);
  call.store.rooms.note(visit.room);
  return null;
}

/** One that the player can't have is passed over: the last good one counts. */
export function reportRow(call: Call, { room, seat }: Visit, text: string): void {
  const row = parse(text) as GivenRow;
  if (!Array.isArray(row)) return;
  const { builtRounds } = rules.arena;
  const board = readBoard(call, row, bonusesIn(row, seat.bonuses), room.round + builtRounds, noneLent);
  if (board) Object.assign(seat, board, { reported: room.round });
}

export function reportSunshine({ seat }: Visit, sunshine: number): void {
  if (sunshine < 0 || sunshine > MOST_SUNSHINE) return;
  seat.sunshine = sunshine;
  // The thief has had his part.
  seat.stolen = 0;
}

export function reportTalent({ place, room, seat }: Visit, text: string): void {
  if (text) seat.pick = readPick(room, place, parse(text) as Partial<ArenaTalentSave> | null) ?? seat.pick;
}

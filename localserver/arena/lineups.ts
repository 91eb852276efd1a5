import type { GivenRow } from '#src/network/messages/rooms';
import type { RoundBonuses } from '#src/player/record/RunSave';
import type { Call } from '../requests/Call';
import { REFUSED, Refusal } from '../requests/Refusal';
import { noneLent, readBoard } from '../rooms/boards';
import { rules } from '../rooms/rules';

const PLACES = [1, 2, 3];

/** Stores a row that the player has built to begin matches with. */
export function keepLineup(call: Call, place: number, row: GivenRow, bonuses: RoundBonuses): void {
  const board = PLACES.includes(place) ? readBoard(call, row, bonuses, rules.arena.builtRounds, noneLent) : null;
  if (!board) throw new Refusal(REFUSED, '阵容数据异常');
  call.account.secrets.arena.lineups[place] = board;
}

export const lineupTexts = ({ account }: Call): Record<string, string> => {
  const { lineups } = account.secrets.arena;
  return Object.fromEntries(PLACES.map((place) => [place, lineups[place] ? JSON.stringify(lineups[place].row) : '']));
};

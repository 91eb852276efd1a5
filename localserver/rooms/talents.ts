import { sheets } from '#content/sheets';
import type { TalentRecord } from '#src/battle/talents/matchTalents';
import { roundNumbers } from '#src/battle/talents/numbers';
import { roomTalent } from '#src/battle/talents/roomSaves';
import { TalentType } from '#src/enums/talents';
import { opponentOf, type Room, type Seat } from './Room';
import type { SeatTalents } from './rules';

const numbersOf = (talent: number, round: number) =>
  roundNumbers(
    sheets.Talent_Talent.find(({ id }) => id === talent),
    round,
  );

/** Talents whose `count` is what the player has set. For rivals and for all other talents, it is what was counted. */
const chosen: readonly number[] = [TalentType.juJiZhiWang, TalentType.zhiWuDaJiSi];

/** The seat's talent as it goes into the round. */
function talentOf({ earlier, round, seats }: Room, place: number): TalentRecord | null {
  const { fallen, guest, talentChoice, talentSave } = seats[place]!;
  const opponent = seats[opponentOf(earlier, place)];
  const copies = opponent?.fought.row.flatMap((unit) => (unit ? [unit.id] : [])) ?? [];
  const facts = guest.talent === TalentType.fuZhiZhe ? copies : fallen;
  const known = guest.player && chosen.includes(guest.talent) ? { facts, count: talentChoice } : { facts };
  return roomTalent(guest.talent, round, talentSave, known);
}

export const rankedTalents: SeatTalents = { of: talentOf };

/** Lives that a talent adds at the beginning. */
export const extraLives = (talent: number): number =>
  talent === TalentType.duoRouZhiWang ? (numbersOf(talent, 1).n[0] ?? 0) : 0;

/** Gives lives for sunshine, once a round; false if the seat has too few. */
export function sacrifice(seat: Seat): boolean {
  const { round } = seat;
  const [price = 0] = numbersOf(TalentType.xiShengZhe, round).n;
  if (seat.sacrificed >= round) return true;
  if (seat.lives <= price) return false;
  seat.lives -= price;
  seat.sacrificed = round;
  return true;
}

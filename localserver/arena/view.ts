import { PeakFinalsState } from '#src/network/messages/arena';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { offeredLevel } from '../accounts/arena';
import type { Call } from '../requests/Call';
import { lastOf } from '../rooms/advance';
import { Phase } from '../rooms/Room';
import { rivalOf, type Visit } from '../rooms/reports';
import { tellFight, tellSides, tellTo } from '../rooms/told';
import { type Telling, tell } from '../socket/answering';
import { notThere } from '../socket/SocketRefusal';
import { bandOf } from '../standings/modes';
import { offerOf, talentTold } from './talents';

const {
  ProtoSoloArenaResSoloArenaFightDataS2C: FIGHT,
  ProtoSoloArenaResSoloArenaPrepareDataS2C: PREPARATION,
  ProtoSoloArenaResSoloArenaStatusS2C: STATUS,
} = ProtoEventType;

/**
 * A preparation begins with the match and goes on until its fight can be seen. The match is over for a player who has
 * seen its last fight.
 */
function stateOf({ room, seat }: Visit): PeakFinalsState {
  const { phase, round } = room;
  if (phase === Phase.over || (seat.rank && seat.round > round)) return PeakFinalsState.over;
  return phase === Phase.fight ? PeakFinalsState.battle : PeakFinalsState.prepare;
}

export const tellStatus = (visit: Visit | null): Telling =>
  tell(STATUS, {
    id: Number(visit?.room.id ?? 0),
    status: visit ? stateOf(visit) : PeakFinalsState.downTime,
  });

/** Refused as long as the rival's first row is being built. */
export function tellPreparation(visit: Visit): Telling {
  const { place, room, seat } = visit;
  const { id, phase, round, seats, until } = room;
  if (phase === Phase.opening) notThere();
  const rival = seats[rivalOf(place)]!;
  const pick = talentTold(room, seat);
  const rivalPick = talentTold(room, rival);
  // The player is shown the row with which the rival fought last, not the one that is being built.
  const rivalRow = round > 1 ? rival.fought.row : (rival.guest.row ?? rival.row);
  const isOpen = phase === Phase.prepare;
  return tell(PREPARATION, {
    ...tellSides(visit),
    id: Number(id),
    round,
    stopTime: until,
    battleTime: isOpen ? lastOf(room) : until,
    battleData: {
      sunshine: seat.sunshine,
      talentData: pick ? JSON.stringify(pick) : '',
      battleLineup: JSON.stringify(seat.row),
    },
    talentLv: offeredLevel(seat.guest.score),
    selectTalentList: offerOf(room, place).map(({ id, lv }) => ({ id, lv })),
    rivaBattleLineup: JSON.stringify(rivalRow),
    rivalPassPayState: rival.guest.pass,
    rivalScore: rival.guest.score,
    rivalSectionId: bandOf('arena', rival.guest.score).sectionId,
    rivaTalentData: rivalPick ? JSON.stringify(rivalPick) : '',
  });
}

/** The message with the current round's fight. Refused as long as the fight isn't computed. */
export function tellFightTo({ openId, store }: Call, { room, seat }: Visit): Telling {
  const { id, phase, round, until } = room;
  if (phase !== Phase.fight && phase !== Phase.over) notThere();
  const fight = store.roomStore.fight(id, round, 0) ?? tellFight(room, 0, null);
  return tell(FIGHT, {
    id: Number(id),
    round,
    stopTime: until,
    fightData: JSON.stringify(tellTo(fight, seat.guest.id, openId)),
  });
}

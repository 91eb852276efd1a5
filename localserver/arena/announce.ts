import { MatchStatus } from '#src/network/messages/arena';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { isReady, Phase, type Room } from '../rooms/Room';
import type { RoomMove } from '../rooms/Rooms';
import { rivalOf } from '../rooms/reports';
import { playerOf } from '../rooms/told';
import type { Announcer } from '../socket/announce';
import { type Telling, tell } from '../socket/answering';
import { bandOf } from '../standings/modes';

const {
  ProtoSoloArenaNoticeSoloArenaJoinBattleS2C: PHASE,
  ProtoSoloArenaResMatchStatusS2C: STATUS,
  ProtoSoloArenaResRetireRaceS2C: RETIRED,
  ProtoSoloArenaResRivalRetireRaceS2C: RIVAL_RETIRED,
  ProtoSoloArenaResSoloArenaMatchResultS2C: FOUND,
  ProtoSoloArenaSyncSoloArenaPrepareS2C: READY,
} = ProtoEventType;

export const tellRival = ({ id, seats }: Room, place: number): Telling => {
  const { guest, row } = seats[rivalOf(place)]!;
  return tell(FOUND, {
    id: Number(id),
    rivalInfo: playerOf(guest),
    score: guest.score,
    rivalPassPayState: guest.pass,
    sectionId: bandOf('arena', guest.score).sectionId,
    rivalBattleLineup: JSON.stringify(row),
  });
};

export const tellMatchStatus = (status: MatchStatus, startTime = 0): Telling => tell(STATUS, { status, startTime });

/** Is the room past its opening phase? */
const isOpen = (room: Room | null): boolean => !!room && room.phase !== Phase.opening;

/** The messages that tell a player what has changed in their match, in the order in which it happened. */
function* news({ after, before }: RoomMove, place: number): Iterable<Telling> {
  const { id, matches, phase, round, seats } = after;
  if (!isOpen(before)) {
    if (isOpen(after)) yield tellRival(after, place);
    return;
  }
  for (const [i, seat] of seats.entries()) {
    const prepare = isReady(seat);
    if (phase === Phase.prepare && before!.round === round && isReady(before!.seats[i]!) !== prepare)
      yield tell(READY, { isLeft: matches[0]?.left === i, userId: seat.guest.id, prepare });
  }
  const hasRetired = seats.findIndex(({ leaves }) => leaves);
  if (phase === Phase.over && before!.phase !== Phase.over && hasRetired >= 0) {
    const isOwn = hasRetired === place;
    yield tell(isOwn ? RETIRED : RIVAL_RETIRED, {
      id: Number(id),
      result: Number(seats[place]!.rank === 1),
    });
  } else if (phase !== before!.phase && phase !== Phase.called) yield tell(PHASE, {});
}

export const announceMatch: Announcer = function* (change) {
  for (const [place, { guest }] of change.after.seats.entries())
    if (guest.player) for (const telling of news(change, place)) yield [guest.player, telling];
};

/**
 * Sent when a match was called off. Its page then asks for the match's state and leaves; a player who hadn't been told
 * of the rival yet goes on searching.
 */
export const matchClosed = (): Telling[] => [tell(PHASE, {}), tellMatchStatus(MatchStatus.none)];

import { rankedBonus } from '#content/modes/rankedRooms';
import { toServerReward } from '#content/rewards/rewards';
import { TalentType } from '#src/enums/talents';
import { ResCode } from '#src/network/messages/NSErrorCode';
import type { Fields } from '#src/network/messages/requests/index';
import { RoomCode, type RoomHandle, type RoomRank, type TalentSave } from '#src/network/messages/rooms';
import { chooseTalent, offerTalents } from '../accounts/talents';
import { readBoard } from '../rooms/boards';
import { guestOf } from '../rooms/guests';
import { opponentOf, Phase, pairOf, type Room, roundOfSeat, type Seat } from '../rooms/Room';
import { sacrifice } from '../rooms/talents';
import { RoomView } from '../rooms/view';
import { coinsLeft, useVideo } from '../standings/matches';
import { divided } from '../standings/modes';
import { passOf } from '../standings/passes';
import { standingOf } from '../standings/Standing';
import type { Call } from './Call';
import { REFUSED, Refusal } from './Refusal';
import { type Requests, reads } from './Requests';

const MODE = 'rooms';
/** More than any round brings. */
const MOST_SUNSHINE = 1000;

const refuse = (code: RoomCode): never => {
  throw new Refusal(code, '');
};

/** Where the player sits. To ask for anything there is a sign of life. */
function seatIn({ now, player, store }: Call, roomId: string): { room: Room; seat: Seat } {
  store.rooms.heard(player!, now);
  return store.rooms.find(player!, roomId) ?? refuse(RoomCode.closed);
}

/** The room as the client asks for it. */
const handleOf = ({ id }: Room): { data: RoomHandle } => ({ data: { roomid: id, sreverid: '1' } });

const viewOf = (call: Call, { room, seat }: { room: Room; seat: Seat }) => new RoomView(room, seat, call.ownKey);

type Standing = Pick<Fields<'room/refreshShop'>, 'battleRoundList' | 'otherData' | 'roomId'> & { sunshine?: number };

/** The row as it stands. One that the player can't have is passed over: the last good one counts. */
function report(call: Call, { battleRoundList, otherData, roomId, sunshine }: Standing): object {
  const { room, seat } = seatIn(call, roomId);
  const round = roundOfSeat(room, seat);
  const isOpen = room.phase === Phase.prepare || round > room.round;
  const board = isOpen && !seat.rank && readBoard(call, battleRoundList, otherData, round);
  if (!board) return {};
  const left = Number.isInteger(sunshine) && sunshine! >= 0 && sunshine! <= MOST_SUNSHINE ? sunshine! : seat.sunshine;
  Object.assign(seat, board, { sunshine: left, reported: round });
  call.store.rooms.note(room);
  return {};
}

const readSave = ({ currentRoundId, id, triggerCount, useCount }: TalentSave): TalentSave => ({
  ...{ id: Number(id) || 0, currentRoundId: Number(currentRoundId) || 0 },
  ...{ useCount: Number(useCount) || 0, triggerCount: Number(triggerCount) || 0 },
});

const offerOf = ({ secrets }: Call['account']) => ({
  arenaTalentList: secrets.rankedTalents.offer,
  arenaTalentRefreshCount: secrets.rankedTalents.rerolls,
});

export const room: Requests = {
  'room/match': reads((call) => {
    const { account, now, player, store } = call;
    const current = store.rooms.roomOf(player!, 'ranked');
    if (current) return handleOf(current);
    const { chosen } = account.secrets.rankedTalents;
    if (!chosen) throw new Refusal(ResCode.PARAM_ERROR);
    store.rooms.searches.ranked.ask(guestOf(call, MODE, chosen), now);
    throw new Refusal(ResCode.MATCH_UNFINISHED);
  }),

  'room/cancelMatch': reads(({ player, store }) => {
    // Whoever went away now would lose the room.
    if (store.rooms.roomOf(player!, 'ranked')) throw new Refusal(REFUSED, '匹配已经成功');
    store.rooms.searches.ranked.cancel(player!);
    return {};
  }),

  'room/info': reads(({ player, store }) => {
    const current = store.rooms.roomOf(player!, 'ranked');
    if (!current) throw new Refusal(ResCode.NO_ROOM_INFO);
    return handleOf(current);
  }),

  'room/getRoomUserInfoV1': reads((call, { roomId }) => viewOf(call, seatIn(call, roomId)).tell()),

  'room/updateHeartbeatTimeV1': reads((call, { roomId }) => {
    seatIn(call, roomId);
    return {};
  }),

  'room/buyPlant': report,
  'room/sellOutPlant': report,
  'room/compound': report,
  'room/changePosition': report,
  'room/useItem': report,
  'room/refreshShop': report,

  'room/endPrepare': (call, body) => {
    const { clientOtherData, roomId } = body;
    const found = seatIn(call, roomId);
    if (found.seat.rank || found.room.phase !== Phase.prepare) return refuse(RoomCode.out);
    report(call, body);
    const { room, seat } = seatIn(call, roomId);
    if (clientOtherData) seat.talentSave = readSave(clientOtherData);
    // Without a row that can be his, he goes on with the one that the room has.
    seat.reported = room.round;
    call.store.rooms.note(room);
    return {};
  },

  'room/getMatchUserInfoV1': (call, { roomId, roundId }) => {
    const found = seatIn(call, roomId);
    const { room, seat } = found;
    const { matches, phase, round, seats } = room;
    const place = seats.indexOf(seat);
    const pair = pairOf(matches, place);
    const isComputed = phase === Phase.fight || phase === Phase.over;
    const isOut = !pair || (!!seat.rank && (!isComputed || roundId > round));
    if (isOut) return refuse(RoomCode.out);
    if (roundId < round) return refuse(RoomCode.missed);
    if (roundId > round || !isComputed) {
      if (phase === Phase.prepare && roundId === round && seat.asked < round) {
        seat.asked = round;
        call.store.rooms.note(room);
      }
      return refuse(RoomCode.notYet);
    }
    const record = call.store.roomStore.fight(roomId, round, matches.indexOf(pair));
    if (!record) {
      seat.seen = round;
      call.store.rooms.note(room);
      return refuse(RoomCode.failed);
    }
    const view = viewOf(call, found);
    const opponent = opponentOf(matches, place);
    return {
      ...view.times(),
      currentRoundId: round,
      matchUserInfo: { userId: view.keyOf(opponent), remainHp: Math.max(0, seats[opponent]!.before.lives) },
      data: view.fight(record, call.openId),
    };
  },

  'room/syncBattleResultV1': (call, { roomId }) => {
    const { room, seat } = seatIn(call, roomId);
    if (room.phase !== Phase.fight || seat.seen === room.round) return {};
    seat.seen = room.round;
    call.store.rooms.note(room);
    return {};
  },

  'room/getRoomRankV1': reads((call, { roomId }) => {
    const standing = standingOf(call, MODE);
    const { last, today } = standing;
    if (last?.id !== roomId) seatIn(call, roomId);
    const { firstPlant, plant, results } = divided[MODE];
    const rank = (): RoomRank => ({ rankId: last!.rank, addScore: last!.points, rewardInfoBeans: last!.rewards });
    return {
      rankData: last?.id === roomId ? { [call.ownKey]: JSON.stringify(rank()) } : undefined,
      pvpDailyRemainderArenaCoinNum: coinsLeft(MODE, standing),
      rewardInfoBeans: [toServerReward(rankedBonus)],
      pvpWinDailyAdNum: today.wonVideos,
      pvpFailDailyAdNum: today.lostVideos,
      firstAdCardProbabilityList: results.map(() => firstPlant),
      adCardProbabilityList: results.map(() => plant),
    };
  }),

  'room/getAdRewardV1': (call, { roomId }) => ({
    rewardInfoBeans: useVideo(call, MODE, roomId),
    pvpDailyRemainderArenaCoinNum: coinsLeft(MODE, standingOf(call, MODE)),
  }),

  'room/retireRaceV1': (call, { roomId }) => {
    const { room, seat } = seatIn(call, roomId);
    if (seat.rank) return {};
    seat.leaves = true;
    call.store.rooms.note(room);
    return {};
  },

  'room/getUserRoomBattleRecordV1': reads(({ player, store }) => ({ records: store.roomStore.historyOf(player!) })),

  'room/getArenaTalentV1': reads(({ account }) => {
    const { chosen } = account.secrets.rankedTalents;
    return { arenaTalentIds: chosen ? [chosen] : [] };
  }),

  'room/refreshArenaTalentV1': ({ account }, { unfit, videoState }) => {
    offerTalents(account, videoState, unfit);
    return offerOf(account);
  },

  'room/chooseArenaTalentV1': ({ account }, { talentIds }) => {
    chooseTalent(account, talentIds[0] ?? 0, passOf(account, MODE).paid > 0);
    return {};
  },

  'room/useArenaTalentV1': (call, { clientOtherData, roomId, talentIds }) => {
    const { room, seat } = seatIn(call, roomId);
    if (seat.rank) return refuse(RoomCode.out);
    const isSacrifice = talentIds[0] === TalentType.xiShengZhe && seat.guest.talent === TalentType.xiShengZhe;
    if (isSacrifice && !sacrifice(seat, roundOfSeat(room, seat))) throw new Refusal(ResCode.PARAM_ERROR);
    seat.talentSave = readSave(clientOtherData);
    call.store.rooms.note(room);
    return {};
  },

  'room/setTalentOtherDataV1': (call, { id, roomId, talentId }) => {
    const { room, seat } = seatIn(call, roomId);
    if (talentId !== seat.guest.talent || !Number.isInteger(id) || id < 0 || id > 4)
      throw new Refusal(ResCode.PARAM_ERROR);
    seat.talentChoice = id;
    call.store.rooms.note(room);
    return {};
  },
};

import { rankedBonus } from '#content/modes/rankedRooms';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { TalentType } from '#src/enums/talents';
import { toServerReward } from '#src/framework/data/rewards';
import { ResCode } from '#src/network/messages/NSErrorCode';
import type { Fields } from '#src/network/messages/requests/index';
import { RoomCode, type RoomHandle, type RoomRank, type TalentSave } from '#src/network/messages/rooms';
import { unpaidOf } from '../accounts/entries';
import { chooseTalent, offerTalents } from '../accounts/talents';
import { readBoard } from '../rooms/boards';
import { guestOf, lentLevel, lentSchoolAt, lentSchoolOf } from '../rooms/guests';
import { isMeant, opponentOf, Phase, pairOf, type Room, reach, type Seat, Step } from '../rooms/Room';
import { leaveFight, reportSunshine, takeBoard } from '../rooms/reports';
import { sacrifice } from '../rooms/talents';
import { RoomView } from '../rooms/view';
import { coinsLeft, lostVideos, useVideo } from '../standings/matches';
import { divided } from '../standings/modes';
import { passOf } from '../standings/passes';
import { standingOf } from '../standings/Standing';
import type { Call } from './Call';
import { impossible, REFUSED, Refusal } from './Refusal';
import { type Requests, reads } from './Requests';

const MODE = 'rooms';

const refuse = (code: RoomCode): never => {
  throw new Refusal(code, '');
};

/** The player's room and seat. Each request for them counts as a sign of life. */
function seatIn({ now, player, store }: Call, roomId: string): { room: Room; seat: Seat } {
  store.rooms.heard(player, now);
  return store.rooms.find(player, roomId) ?? refuse(RoomCode.closed);
}

/** The reply that leads the client to the room. Once the player's rank is booked, no stamina is owed any more. */
function handleOf(call: Call, { id }: Room): { data: RoomHandle } {
  const unpaid = call.store.rooms.isPlaying(call.player, 'ranked') ? unpaidOf(call, GlobalSetting.rankedRooms) : 0;
  return { data: { roomid: id, sreverid: '1', unpaid } };
}

const viewOf = (call: Call, { room, seat }: { room: Room; seat: Seat }) => new RoomView(room, seat, call.ownKey);

type Standing = Fields<'room/endPrepare'> & Partial<Pick<Fields<'room/refreshShop'>, 'isReady' | 'sunshine'>>;

/** Notes the player's row as reported. A row that the player can't have is ignored: the last valid one counts. */
function takeRow(call: Call, seat: Seat, { battleRoundList, otherData, sunshine }: Standing): void {
  const lent = lentLevel(lentSchoolOf(seat.guest, call.now));
  const board = readBoard(call, battleRoundList, otherData, seat.round - 1, lent);
  if (!board) return;
  takeBoard(seat, board);
  reportSunshine(seat, sunshine);
}

function report(call: Call, standing: Standing): object {
  const { room, seat } = seatIn(call, standing.roomId);
  // A player may already buy for the next round while others still watch the fight.
  const isOpen = room.phase === Phase.prepare || seat.round > room.round;
  if (!isOpen || seat.rank || !isMeant(seat, standing.roundId)) return {};
  takeRow(call, seat, standing);
  if (standing.isReady) reach(seat, Step.ready);
  call.store.rooms.note(room);
  return {};
}

/** A higher count than any talent reaches in a match. */
const MOST_COUNTED = 1000;
const readCount = (count: unknown): number => Math.min(MOST_COUNTED, Math.max(0, Math.trunc(Number(count)) || 0));

/** Reads what a talent has done: the client counts it, the room knows the round. */
const readSave = ({ round }: Seat, { id, triggerCount, useCount }: TalentSave): TalentSave => ({
  id: Number(id) || 0,
  currentRoundId: round,
  useCount: readCount(useCount),
  triggerCount: readCount(triggerCount),
});

const offerOf = ({ secrets }: Call['account']) => ({
  arenaTalentList: secrets.rankedTalents.offer,
  arenaTalentRefreshCount: secrets.rankedTalents.rerolls,
});

export const room: Requests = {
  'room/match': reads((call) => {
    const { account, now, player, store } = call;
    const current = store.rooms.roomOf(player, 'ranked');
    if (current) return handleOf(call, current);
    const { chosen } = account.secrets.rankedTalents;
    if (!chosen) impossible();
    store.rooms.searches.ranked.ask({ ...guestOf(call, MODE, chosen), school: lentSchoolAt(now) }, now);
    throw new Refusal(ResCode.MATCH_UNFINISHED);
  }),

  'room/cancelMatch': reads(({ player, store }) => {
    // A player who left now would miss the room that was found.
    if (store.rooms.roomOf(player, 'ranked')) throw new Refusal(REFUSED, '匹配已经成功');
    store.rooms.searches.ranked.cancel(player);
    return {};
  }),

  'room/info': reads((call) => {
    const current = call.store.rooms.roomOf(call.player, 'ranked');
    if (!current) throw new Refusal(ResCode.NO_ROOM_INFO);
    return handleOf(call, current);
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
    const { clientOtherData, roomId, roundId } = body;
    const { room, seat } = seatIn(call, roomId);
    if (seat.rank || room.phase !== Phase.prepare || !isMeant(seat, roundId)) return refuse(RoomCode.out);
    takeRow(call, seat, body);
    if (clientOtherData) seat.talentSave = readSave(seat, clientOtherData);
    reach(seat, Step.handedIn);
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
    const isOut = !pair || seat.leaves || (!!seat.rank && (!isComputed || roundId > round));
    if (isOut) return refuse(RoomCode.out);
    if (roundId < round) return refuse(RoomCode.missed);
    if (roundId > round || !isComputed) {
      if (phase === Phase.prepare && roundId === round && seat.step < Step.handedIn) {
        reach(seat, Step.handedIn);
        call.store.rooms.note(room);
      }
      return refuse(RoomCode.notYet);
    }
    const record = call.store.roomStore.fight(roomId, round, matches.indexOf(pair));
    if (!record) {
      leaveFight(call, found, round);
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

  'room/syncBattleResultV1': (call, { roomId, roundId }) => {
    leaveFight(call, seatIn(call, roomId), roundId);
    return {};
  },

  'room/getRoomRankV1': (call, { roomId }) => {
    const standing = standingOf(call, MODE);
    const { last, today } = standing;
    // The player learns the final rank here, and needn't be led back to the room.
    if (last?.id === roomId) call.store.roomStore.unseat(call.player, { id: roomId, mode: 'ranked' });
    // The player's rank couldn't be booked, so there is nothing to wait for.
    else if (seatIn(call, roomId).seat.rank) return refuse(RoomCode.closed);
    const { firstPlant, plant, results } = divided[MODE];
    const rank = (): RoomRank => {
      const { before, points: addScore, rank: rankId, rewards: rewardInfoBeans } = last!;
      return { rankId, addScore, rewardInfoBeans, before };
    };
    return {
      rankData: last?.id === roomId ? { [call.ownKey]: JSON.stringify(rank()) } : undefined,
      bookedAt: last?.at,
      pvpDailyRemainderArenaCoinNum: coinsLeft(MODE, standing),
      rewardInfoBeans: [toServerReward(rankedBonus)],
      pvpWinDailyAdNum: today.wonVideos,
      pvpFailDailyAdNum: lostVideos(call, MODE),
      firstAdCardProbabilityList: results.map(() => firstPlant),
      adCardProbabilityList: results.map(() => plant),
    };
  },

  'room/getAdRewardV1': (call, { roomId }) => {
    const rewardInfoBeans = useVideo(call, MODE, roomId);
    const { player, store } = call;
    const ended = store.roomStore.historyOf(player).find(({ room }) => room === roomId);
    // After a defeat, the video has given the lost points back.
    if (ended && ended.addScore < 0) store.roomStore.addToHistory(player, { ...ended, addScore: 0 });
    return { rewardInfoBeans, pvpDailyRemainderArenaCoinNum: coinsLeft(MODE, standingOf(call, MODE)) };
  },

  'room/retireRaceV1': (call, { roomId }) => {
    const { room, seat } = seatIn(call, roomId);
    if (seat.rank) return {};
    seat.leaves = true;
    call.store.rooms.note(room);
    return {};
  },

  'room/getUserRoomBattleRecordV1': reads(({ player, store }) => ({ records: store.roomStore.historyOf(player) })),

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

  'room/useArenaTalentV1': (call, { clientOtherData, roomId, roundId }) => {
    const { room, seat } = seatIn(call, roomId);
    if (seat.rank || !isMeant(seat, roundId)) return refuse(RoomCode.out);
    const save = readSave(seat, clientOtherData);
    const isSacrifice = seat.guest.talent === TalentType.xiShengZhe && save.useCount > 0;
    if (isSacrifice && !sacrifice(seat)) impossible();
    seat.talentSave = save;
    call.store.rooms.note(room);
    return {};
  },

  'room/setTalentOtherDataV1': (call, { id, roomId, talentId }) => {
    const { room, seat } = seatIn(call, roomId);
    if (talentId !== seat.guest.talent || !Number.isInteger(id) || id < 0 || id > 4) impossible();
    seat.talentChoice = id;
    call.store.rooms.note(room);
    return {};
  },
};

import { RoomCode, type RoomRank, SeatState } from '#src/network/messages/rooms';
import type { Resident } from './Resident';

const ALL_FOUGHT = 2;

/**
 * Plays a ranked room from the search to the rank, with the row that the room holds for the player. Each `next()` goes
 * on to the next moment at which the player has to wait.
 */
export async function* playRoom(me: Resident): AsyncGenerator<void> {
  const { arenaTalentList } = await me.ask('room/refreshArenaTalentV1', { videoState: false });
  await me.ask('room/chooseArenaTalentV1', { talentIds: arenaTalentList.slice(0, 1) });
  let roomId = '';
  while (!roomId) {
    roomId = (await me.ask('room/match', {})).data?.roomid ?? '';
    yield;
  }
  for (;;) {
    const room = await me.ask('room/getRoomUserInfoV1', { roomId, enterRequest: false });
    const own = room.roomUserInfo?.[me.client.key];
    if (!own || own.currentState === SeatState.out) break;
    const asked = { roomId, roundId: own.currentRoundId };
    if (own.currentState !== SeatState.fighting) {
      if (room.roomBattleResult === ALL_FOUGHT)
        await me.ask('room/endPrepare', { roomId, battleRoundList: room.userRoundInfo as never });
      yield;
    }
    const { error } = await me.ask('room/getMatchUserInfoV1', asked);
    if (error !== RoomCode.notYet) await me.ask('room/syncBattleResultV1', { roomId });
    yield;
  }
  const { rankData } = await me.ask('room/getRoomRankV1', { roomId });
  const { addScore, rewardInfoBeans }: RoomRank = JSON.parse(rankData![me.client.key]!);
  me.ledger.take(rewardInfoBeans);
  me.matches.set(roomId, addScore);
}

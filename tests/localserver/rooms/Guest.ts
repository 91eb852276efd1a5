import { setTimeout as wait } from 'node:timers/promises';
import { rankedRounds } from '#content/modes/rounds';
import { prepare } from '#localserver/rivals/prepare';
import type { RequestReply } from '#src/network/messages/requests/index';
import { RoomCode, type RoomFight, type RoomRank } from '#src/network/messages/rooms';
import type { Player } from '../client';

type Room = RequestReply<'room/getRoomUserInfoV1'>;

/** Does in a ranked room what the game's screens do. */
export class Guest {
  roomId = '';

  constructor(
    readonly player: Player,
    readonly key = `201_1_${player.openId}`,
  ) {}

  async chooseTalent(): Promise<void> {
    const { arenaTalentList } = await this.player.ask('room/refreshArenaTalentV1', { videoState: false });
    await this.player.ask('room/chooseArenaTalentV1', { talentIds: [arenaTalentList[0]!] });
  }

  /** Asks for a room. The server refuses as long as the search goes on. */
  async search(): Promise<number> {
    const { data, error } = await this.player.ask('room/match', {});
    this.roomId = data?.roomid ?? '';
    return error;
  }

  look(): Promise<Room> {
    return this.player.ask('room/getRoomUserInfoV1', { roomId: this.roomId, enterRequest: false });
  }

  /** Buys like a plain player, and hands the row in. */
  async prepare(room: Room, cardLevel = 1): Promise<void> {
    const { currentRoundId, sunshine } = room.roomUserInfo[this.key]!;
    const plan = { row: room.userRoundInfo, bonuses: {}, cardLevel, sunshine, rounds: 1, talent: null };
    const { row } = prepare(plan, rankedRounds, currentRoundId, currentRoundId);
    const { roomId } = this;
    const standing = { roomId, roundId: currentRoundId, battleRoundList: row as never };
    await this.player.ask('room/refreshShop', { ...standing, sunshine: 0 });
    await this.player.ask('room/endPrepare', standing);
  }

  /** Asks until the fight is there; null when it can't be seen. */
  async fight(roundId: number): Promise<RoomFight | null> {
    for (;;) {
      const { data, error } = await this.player.ask('room/getMatchUserInfoV1', { roomId: this.roomId, roundId });
      if (error !== RoomCode.notYet) return data ?? null;
      await wait(10);
    }
  }

  async leaveFight(roundId?: number): Promise<void> {
    await this.player.ask('room/syncBattleResultV1', { roomId: this.roomId, roundId });
  }

  async rank(): Promise<RoomRank | null> {
    const { rankData } = await this.player.ask('room/getRoomRankV1', { roomId: this.roomId });
    return rankData ? JSON.parse(rankData[this.key]!) : null;
  }
}

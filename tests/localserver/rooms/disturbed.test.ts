import { expect, onTestFinished, test } from 'vitest';
import { seededRandom } from '#engine';
import { MINUTE, SECOND } from '#src/framework/data/TimeUtils';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { RoomCode, SeatState } from '#src/network/messages/rooms';
import { Player } from '../client';
import { Mortal } from '../Mortal';
import { Guest } from './Guest';

/** Follows a room as the screens do, one thing at a time. */
class Visitor {
  round = 0;
  /** Rounds that the player has missed. */
  missed = 0;
  isDone = false;
  private _next: 'look' | 'fight' | 'leave' = 'look';
  private _at = 0;
  private readonly _lost = new Set<string>();

  constructor(
    readonly guest: Guest,
    private readonly _random: () => number,
  ) {
    // The first answer to each kind of request is lost on its way: the client asks again.
    const { player } = guest;
    const ask = player.ask.bind(player);
    player.ask = async (path, body) => {
      const requestId = `${player.openId}${_random()}`;
      const reply = await ask(path, { ...body, requestId });
      if (this._lost.has(path)) return reply;
      this._lost.add(path);
      return ask(path, { ...body, requestId });
    };
  }

  async act(now: number): Promise<void> {
    if (this.isDone) return;
    const { guest } = this;
    if (now < this._at && this._at < now + 5 * MINUTE) {
      if (now % (3 * SECOND) < SECOND) await guest.player.ask('room/updateHeartbeatTimeV1', { roomId: guest.roomId });
      return;
    }
    const wait = (seconds: number): void => void (this._at = now + seconds * SECOND);
    wait(1);
    if (this._next === 'fight') {
      const asked = { roomId: guest.roomId, roundId: this.round };
      const { error } = await guest.player.ask('room/getMatchUserInfoV1', asked);
      if (error === RoomCode.notYet) return;
      this._next = error === 0 ? 'leave' : 'look';
      if (error === 0) wait(10 + this._random() * 40);
    } else if (this._next === 'leave') {
      await guest.leaveFight();
      this._next = 'look';
    } else await this._look(wait);
  }

  private async _look(wait: (seconds: number) => void): Promise<void> {
    const { guest } = this;
    const room = await guest.look();
    const own = room.roomUserInfo[guest.key]!;
    this.isDone = own.currentState === SeatState.out;
    if (this.isDone || own.currentRoundId === this.round) return;
    const isFighting = own.currentState === SeatState.fighting;
    if (room.roomBattleResult !== 2 && !isFighting) return;
    this.missed += own.currentRoundId - this.round - 1;
    this.round = own.currentRoundId;
    this._next = 'fight';
    if (isFighting) return;
    await guest.prepare(room);
    wait(5 + this._random() * 35);
  }
}

test('a room ends alike for all its players though the server dies, clocks jump and answers are lost', async () => {
  const random = seededRandom(5);
  const server = new Mortal();
  onTestFinished(() => server.kill());
  await server.start();
  const visitors = ['a', 'b', 'c'].map((name) => new Visitor(new Guest(new Player(server.address, name)), random));
  for (const { guest } of visitors) {
    await guest.player.login();
    await guest.chooseTalent();
    expect(await guest.search()).toBe(ResCode.MATCH_UNFINISHED);
  }
  server.pass(3 * SECOND);
  for (const { guest } of visitors) await guest.search();
  server.pass(3 * SECOND);
  for (const { guest } of visitors) expect(await guest.search()).toBe(ResCode.SUCCESS);

  const troubles = [
    () => server.kill(),
    () => server.pass(20 * MINUTE),
    // right after a fight has been asked for
    () => server.kill(),
    () => server.pass(-30 * MINUTE),
    () => server.kill(),
  ];
  for (let seconds = 1; visitors.some(({ isDone }) => !isDone); seconds++) {
    server.pass(SECOND);
    const acting = Promise.all(visitors.map((visitor) => visitor.act(server.now)));
    if (seconds % 50 === 0) void troubles.shift()?.();
    try {
      await acting;
    } catch {
      await server.start();
      for (const { guest } of visitors) guest.player.address = server.address;
    }
  }

  expect([server.starts, troubles.length]).toEqual([4, 0]);
  expect(visitors.map(({ missed }) => missed)).toEqual([0, 0, 0]);
  const ranks = await Promise.all(visitors.map(({ guest }) => guest.rank()));
  expect(new Set(ranks.map((rank) => rank!.rankId)).size).toBe(3);
  for (const [i, { guest }] of visitors.entries()) {
    const { addScore, rewardInfoBeans } = ranks[i]!;
    const home = await guest.player.ask('pvp/homePageV1', {});
    expect(home).toMatchObject({ pvpSeasonMatchNum: 1, pvpScore: addScore, pvpTotalCompletionNum: 1 });
    const { data } = await guest.player.login();
    expect(data).toMatchObject({ arenaCoin: rewardInfoBeans[0]!.rewardNum, battleState: 0 });
  }
});

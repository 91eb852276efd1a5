import { expect, test } from 'vitest';
import { ActionPlant } from '#src/enums/ActionPlant';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { RoomCode, SeatState } from '#src/network/messages/rooms';
import { serverBattleState } from '#src/player/record/ServerRecord';
import { localServer } from '../client';
import { Guest } from './Guest';

const { MATCH_UNFINISHED, SUCCESS } = ResCode;

async function roomWith(...names: string[]) {
  const server = await localServer();
  const guests = names.map((name) => new Guest(server.player(name)));
  for (const guest of guests) {
    await guest.player.login();
    await guest.chooseTalent();
    expect(await guest.search()).toBe(MATCH_UNFINISHED);
  }
  server.clock.now += 6000;
  for (const guest of guests) expect(await guest.search()).toBe(SUCCESS);
  return { ...server, guests, me: guests[0]! };
}

test('who plays alone meets five rivals, nobody waits for them, and his account has what his rank brings', async () => {
  const { me } = await roomWith('me');
  const before = (await me.player.login()).data;
  expect(before).toMatchObject({ battleState: serverBattleState.pvp, arenaCoin: 0 });
  let rounds = 0;
  for (;;) {
    const room = await me.look();
    const own = room.roomUserInfo[me.key]!;
    expect(Object.keys(room.roomUserInfo)).toHaveLength(6);
    if (own.currentState === SeatState.out) break;
    expect(own.currentRoundId).toBe(++rounds);
    await me.prepare(room);
    const fight = await me.fight(rounds);
    expect(fight!.action_list.length).toBeGreaterThan(1);
    await me.leaveFight();
  }
  expect(rounds).toBeGreaterThan(4);
  const rank = (await me.rank())!;
  const [coins] = rank.rewardInfoBeans;
  const home = await me.player.ask('pvp/homePageV1', {});
  expect(home).toMatchObject({ pvpScore: rank.addScore, pvpSeasonMatchNum: 1, pvpDailyCompletionNum: 1 });
  const { data } = await me.player.login();
  expect(data).toMatchObject({ battleState: serverBattleState.none, arenaCoin: coins!.rewardNum });
  const { records } = await me.player.ask('room/getUserRoomBattleRecordV1', {});
  expect(records).toMatchObject([{ rankId: rank.rankId, addScore: rank.addScore }]);
});

test('two who search at the same time share a room; both see one fight, each from his side', async () => {
  const { clock, guests } = await roomWith('a', 'b');
  const [a, b] = guests as [Guest, Guest];
  expect(a.roomId).toBe(b.roomId);
  for (let round = 1; ; round++) {
    const [rooms] = [await Promise.all(guests.map((guest) => guest.look()))];
    const own = rooms[0]!.roomUserInfo[a.key]!;
    // others are known by names that open no account
    expect(JSON.stringify(rooms[0])).not.toContain(b.key);
    await a.prepare(rooms[0]!);
    expect((await a.player.ask('room/getMatchUserInfoV1', { roomId: a.roomId, roundId: round })).error).toBe(
      RoomCode.notYet,
    );
    await b.prepare(rooms[1]!);
    const [seenByA, seenByB] = await Promise.all(guests.map((guest) => guest.fight(round)));
    const other = rooms[0]!.roomUserInfo[own.nextRoundUserId]!;
    if (other.robotState) {
      await Promise.all(guests.map((guest) => guest.leaveFight()));
      continue;
    }
    const dice = [own.firstPriority, other.firstPriority];
    expect(dice[0]).not.toBe(dice[1]);
    expect(rooms[1]!.roomUserInfo[b.key]!.firstPriority).toBe(dice[1]);
    const { leftPlayer, ...fight } = seenByA!;
    expect(seenByB).toMatchObject(fight);
    expect([leftPlayer === 'a', seenByB!.leftPlayer === 'b']).toEqual(
      leftPlayer === 'a' ? [true, false] : [false, true],
    );
    break;
  }
  // One buys for the next round while the other still watches.
  await a.leaveFight();
  const early = await a.look();
  expect(early).toMatchObject({ roomBattleResult: 1 });
  const { currentRoundId } = early.roomUserInfo[a.key]!;
  await a.player.ask('room/refreshShop', { roomId: a.roomId, sunshine: 3, battleRoundList: [] });
  // The other one is silent: nobody waits for him.
  let late = early;
  for (let seconds = 0; seconds < 30 && late.roomBattleResult !== 2; seconds += 5) {
    clock.now += 5000;
    late = await a.look();
  }
  expect(late).toMatchObject({ roomBattleResult: 2, startTime: clock.now });
  expect(late.roomUserInfo[a.key]).toMatchObject({ currentRoundId, sunshine: 3 });
});

test('a row that the player can’t have is passed over', async () => {
  const { me } = await roomWith('me');
  const { roomId } = me;
  const send = (unit: object) =>
    me.player.ask('room/refreshShop', { roomId, sunshine: 5, battleRoundList: [unit] as never });
  const good = { id: ActionPlant.nut, index: 0, star: 1, buffHp: 3 };
  await send(good);
  for (const bad of [{ ...good, buffHp: 9999 }, { ...good, star: 16 }, { ...good, id: -3 }, { id: 'nut' }, 'nut'])
    await send(bad as object);
  const { roomUserInfo, userRoundInfo } = await me.look();
  expect(userRoundInfo).toMatchObject([{ id: ActionPlant.nut, star: 1, more: { buffData: { hp: 3 } } }]);
  expect(roomUserInfo[me.key]!.sunshine).toBe(5);
});

test('who gives up has the worst rank that is left, and a room that he isn’t in is closed to him', async () => {
  const { me, player } = await roomWith('me');
  const stranger = new Guest(player('other'));
  await stranger.player.login();
  stranger.roomId = me.roomId;
  expect((await stranger.look()).error).toBe(RoomCode.closed);
  expect(await me.rank()).toBeNull();
  await me.player.ask('room/retireRaceV1', { roomId: me.roomId });
  expect(await me.rank()).toMatchObject({ rankId: 6, addScore: 0 });
  expect((await me.player.ask('room/info', {})).error).toBe(ResCode.NO_ROOM_INFO);
});

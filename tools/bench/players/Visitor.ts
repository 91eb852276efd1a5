import { setTimeout as sleep } from 'node:timers/promises';
import { plants } from '#content/battle/plants';
import { randomList } from '#src/framework/data/random';
import { SECOND } from '#src/framework/data/TimeUtils';
import { BattleResult, SettlementType } from '#src/network/messages/requests/cup';
import type { Fields, FreePath, RequestPath } from '#src/network/messages/requests/index';
import { RoomCode, SeatState } from '#src/network/messages/rooms';
import type { Client } from '#tools/runs/Client';

const CHECK = 5 * SECOND;
const UPLOAD = 30 * SECOND;
const SUMMARY = 60 * SECOND;
const BEAT = 3 * SECOND;
const ALL_FOUGHT = 2;

const row = plants.slice(0, 5).map(({ id }) => id);
const shown = row.map((id) => JSON.stringify({ id, plantSkin: 0, level: 1 }));

/** Requests that the game sends while it starts. */
const atStart = [
  ...['activityOfUpStar/getConfigV1', 'config/getAllConfigV1', 'config/getRobotConfigV1', 'dispatchNew/homePageV1'],
  ...['rune/getV1', 'dispatchNew/getConfigV1', 'itemSpend/homePageV1', 'rune/getConfigV1', 'mail/mailHomeV1'],
  ...['commercialActivity/flRaffleTicketHomePageV1', 'commercialActivity/xsActivityHomePageV1'],
  ...['areaRank/getStatusV1', 'userInfo/getRedPointDataV1', 'task/homePageV1', 'worldBoss/homePageV1'],
] as const satisfies readonly FreePath[];

/** Requests of the pages that a player looks at between two runs. */
const pages = [
  ...['cup/homePageV1', 'task/homePageV1', 'mail/mailHomeV1', 'shop/getRandomShopInfoV1', 'pvp/homePageV1'],
  ...['soloArena/homePageV1', 'demonTower/homePageV1', 'dispatchNew/homePageV1', 'worldBoss/homePageV1'],
  ...['cup/getCupNumRankV1', 'pvp/getPvpRankV1', 'signIn/homePageV1', 'bossChallengeLease/homePageV1'],
] as const satisfies readonly FreePath[];

type Look = (client: Client) => Promise<unknown>;

const looks: readonly Look[] = pages.map((path) => (client) => client.ask(path, {} as Fields<typeof path>));
/** In the evening players also look at who plays in the tournament, and at the market. */
const eveningLooks: readonly Look[] = [
  ...looks,
  (client) => client.ask('peakBattlefield/getAllPreliminaryLineupV1', {}),
  (client) => client.ask('championships/getRankV1', {}),
  (client) => client.ask('bossChallengeLease/getRentalStoreInfoPage', { pageNum: 1, sortType: 3 }),
  (client) => client.ask('bossChallengeLease/getBookStoreInfoPage', { pageNum: 1, sortType: 4 }),
];

/**
 * A player as the server sees one: sends requests as often as the game does, and waits as long as a player would play.
 */
export class Visitor {
  private _isHere = true;
  private readonly _looks: readonly Look[];

  constructor(
    private readonly _client: Client,
    private readonly _save: string,
    private readonly _random: () => number,
    isEvening = false,
  ) {
    this._looks = isEvening ? eveningLooks : looks;
  }

  leave(): void {
    this._isHere = false;
  }

  /**
   * Plays until `leave()`. With `wasThere` the game was started before the measurement, so its first requests are
   * skipped.
   */
  async play(wasThere: boolean): Promise<void> {
    await this._client.login();
    if (!wasThere) for (const path of atStart) await this._client.ask(path, {} as Fields<typeof path>);
    await Promise.all([
      this._each(CHECK, () => this._client.check()),
      this._each(UPLOAD, async () => {
        await this._client.check();
        await this._client.save(this._save);
      }),
      this._each(SUMMARY, () => this._ask('userInfo/getRedPointDataV1', {})),
      this._playOn(),
    ]);
  }

  private async _playOn(): Promise<void> {
    while (this._isHere) {
      await this._lookAround();
      if (this._random() < 0.3) await this._playRoom();
      else await this._playAdventure();
    }
  }

  private async _each(time: number, work: () => Promise<unknown>): Promise<void> {
    await this._wait(time * this._random());
    while (this._isHere) {
      await work();
      await this._wait(time);
    }
  }

  private async _wait(time: number): Promise<void> {
    for (let left = time; left > 0 && this._isHere; left -= SECOND) await sleep(Math.min(left, SECOND));
  }
  /** Waits about so many seconds: from half as long to half as long again. */
  private _about = (seconds: number): Promise<void> => this._wait(seconds * SECOND * (0.5 + this._random()));

  private async _ask<P extends RequestPath>(path: P, fields: Fields<P>) {
    await this._client.check();
    return this._client.ask(path, fields);
  }

  private async _lookAround(): Promise<void> {
    for (let i = 0; i < 4 && this._isHere; i++) {
      await this._about(6);
      await this._client.check();
      await randomList(this._looks, this._random)!(this._client);
    }
    await this._client.check();
    await this._client.ask('task/getTaskRewardV1', { rewardId: 101, doubleCollection: false });
  }

  private async _playAdventure(): Promise<void> {
    await this._ask('pve/startBattleV1', {});
    for (let round = 1; round <= 12 && this._isHere; round++) {
      await this._ask('match/getMatchingUserV2', { rounds: round, numberOfGames: 5 });
      await this._about(45);
      const battleResult = this._random() < 0.6 ? BattleResult.win : BattleResult.loss;
      await this._ask('cup/roundSettlementV1', { robotId: '', endless: false, battleResult, plantIds: shown });
      if (battleResult === BattleResult.win) await this._ask('card/addCardProficientV1', { cardIds: row });
    }
    await this._client.check();
    await this._client.ask('pve/getPveRewardV1', { isVideo: false });
    await this._ask('cup/settlementV1', { type: SettlementType.finished });
  }

  private async _playRoom(): Promise<void> {
    await this._client.check();
    const { arenaTalentList } = await this._client.ask('room/refreshArenaTalentV1', { videoState: false });
    await this._client.ask('room/chooseArenaTalentV1', { talentIds: arenaTalentList.slice(0, 1) });
    let roomId = '';
    while (this._isHere && !roomId) {
      roomId = (await this._ask('room/match', {})).data?.roomid ?? '';
      await this._wait(SECOND);
    }
    while (this._isHere && (await this._playRound(roomId)));
    await this._ask('room/getRoomRankV1', { roomId });
  }

  /** Plays a round. Returns false when the room is over for this player. */
  private async _playRound(roomId: string): Promise<boolean> {
    let room = await this._ask('room/getRoomUserInfoV1', { roomId, enterRequest: false });
    for (;;) {
      const own = room.roomUserInfo?.[this._client.key];
      if (!own || own.currentState === SeatState.out || !this._isHere) return false;
      if (room.roomBattleResult === ALL_FOUGHT || own.currentState === SeatState.fighting) break;
      await this._wait(BEAT);
      room = await this._ask('room/getRoomUserInfoV1', { roomId, enterRequest: false });
    }
    const { currentRoundId: roundId } = room.roomUserInfo[this._client.key]!;
    const battleRoundList = room.userRoundInfo as never;
    for (let i = 0; i < 8; i++) {
      await this._wait(BEAT);
      await this._client.ask('room/updateHeartbeatTimeV1', { roomId });
      if (i % 2 === 0) await this._ask('room/refreshShop', { roomId, sunshine: 0, battleRoundList });
    }
    await this._ask('room/endPrepare', { roomId, battleRoundList });
    let error: number = RoomCode.notYet;
    while (this._isHere && error === RoomCode.notYet) {
      ({ error } = await this._ask('room/getMatchUserInfoV1', { roomId, roundId }));
      await this._wait(SECOND);
    }
    for (let i = 0; i < 6 && error === 0; i++) {
      await this._wait(BEAT);
      await this._client.ask('room/updateHeartbeatTimeV1', { roomId });
    }
    await this._ask('room/syncBattleResultV1', { roomId });
    return true;
  }
}

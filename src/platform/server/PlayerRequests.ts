import { guarded } from '#engine';
import type { Lineup } from '#src/battle/units/records';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { ServerReply } from '#src/network/messages/http';
import type { RoundBonuses } from '#src/player/record/RunSave';
import { upper } from '#src/upper/index';
import { playerRef } from '../account/playerRef';
import { vq_common } from '../vq_common';
import { CloudSave } from './CloudSave';
import type { Method, OnFailure, OnReply } from './GameServerCall';

/** The requests that have a method of their own. */
export abstract class PlayerRequests extends CloudSave {
  /** A change of sunshine was lost, so the server doesn't know how much the run holds. */
  private _isSunLost = false;

  // Login and account

  userLogin(nickName: string, avatar: string, ok?: OnReply, fail?: OnFailure, method?: Method): void {
    this.post('userInfo/login', { nickName, avatar }, ok, fail, { plain: true, method });
  }

  /** Settles the coins of WeChat on Android. */
  wxAndroidResetWxCoin(): void {
    this._withSessionKey((sessionKey) => this.post('userInfo/checkAndDeductWxCoin', { sessionKey }));
  }

  changeUserInfo(nickName: string, avatar: string, ok?: OnReply, fail?: OnFailure, method?: Method): void {
    if (!nickName && !avatar) return;
    this.post('userInfo/modifyV1', { nickName, avatar }, ok, fail, { method });
  }

  marVerifyUser(ok?: OnReply, fail?: OnFailure): void {
    const token = vq_common.mpsdk.account?.accessToken;
    this.post('userInfo/marVerifyUser', { token }, ok, fail);
  }

  checkSessionKey(ok?: OnReply): void {
    if (vq_common.platform.isweb) {
      const reply: ServerReply = { error: 0 };
      ok?.(JSON.stringify(reply));
      return;
    }
    this._withSessionKey((signature) =>
      this.post('userInfo/checkSignature', { signature }, ok, undefined, { plain: true }),
    );
  }

  // The run

  updateRoundInfoV1(
    roundInfo: readonly Lineup[],
    otherDataList: readonly RoundBonuses[],
    groupIdArray: readonly number[],
    ok?: OnReply,
    fail?: OnFailure,
    method?: Method,
  ): void {
    const body = { roundInfo, roundsNum: roundInfo.length, groupIdArray, otherDataList };
    this.post('syncData/syncRoundInfoV1', body, ok, fail, { method });
  }

  syncRoundOverV1(
    roundsNum: number,
    matchOpenId: string,
    battleResult: number,
    battleList: readonly unknown[],
    matchBattleList: readonly unknown[],
    ok?: OnReply,
    fail?: OnFailure,
    method?: Method,
  ): void {
    const match = { matchGameId: playerRef().gameId, matchOpenId };
    const body = { ...match, roundsNum, battleResult, battleList, matchBattleList };
    this.post('syncData/syncBattleResultV1', body, ok, fail, { method });
  }

  /**
   * Tells the server of a change of sunshine. With `isReset`, or after a change that never reached it, the server gets
   * the run's whole amount instead.
   */
  syncSunNum(isReset: boolean, num: number, reason?: number, plantId?: number, ok?: OnReply): void {
    const hub = gg.gameMgr;
    const mode = hub.getGameMode();
    const change = { function: mode, isUseItem: false, plantId };
    const onRetryFail = (): void => {
      this._isSunLost = true;
    };
    if (isReset || this._isSunLost) {
      this._isSunLost = false;
      const total = { ...change, round: hub.getRound(), num: hub.getJBNum() };
      this.post('prepare/setSunshineV1', total, ok, null, { onRetryFail });
    } else this.post('prepare/addSunshineV1', { ...change, reason, num }, ok, null, { onRetryFail });
    if (isReset) return;
    if (mode === GAMEMODE.battle1v1) upper.arena.reqSoloArenaSaveSunshineC2S();
    else if (mode === GAMEMODE.peak_finals) upper.peakBattle.saveSunshine();
  }

  /** Asks for an opponent. While the server is away, `fail` is called at once, so that the fight doesn't wait. */
  getRightDataV2(numberOfGames: number, rounds: number, ok?: OnReply, fail?: OnFailure, method?: Method): void {
    this.post('match/getMatchingUserV2', { rounds, numberOfGames }, ok, fail, { method, quiet: true });
  }

  addTenWinsNum(plantIds: readonly string[]): void {
    this.post('pve/addTenWinsNumV1', { plantIds }, undefined, undefined, { unforced: true });
  }

  addHundredWinsNum(plantIds: readonly string[]): void {
    this.post('pve/addHundredWinsNumV1', { plantIds }, undefined, undefined, { unforced: true });
  }

  updateForeverRank(winNum: number, ok?: OnReply, fail?: OnFailure, method?: Method): void {
    this.post('endlessMode/updateWinNumV1', { winNum }, ok, fail, { unforced: true, method });
  }

  getUserRoundInfoFromServer(openId: string, ok?: OnReply, fail?: OnFailure, method?: Method): void {
    const way = { plain: true, unforced: true, method };
    this.post('syncData/query', { openId }, ok, fail, way);
  }

  initUserRoundInfoToServer(
    openId: string,
    name: string,
    headIcon: string,
    score: number,
    roundInfoArray: readonly unknown[],
    ok?: OnReply,
    fail?: OnFailure,
    method?: Method,
  ): void {
    const body = { name, headIcon, score, roundInfoArray, openId };
    this.post('syncData/initData', body, ok, fail, { plain: true, unforced: true, method });
  }

  syncVictoryV1(id: number, ok?: OnReply, fail?: OnFailure, method?: Method): void {
    this.post('pve/syncVictoryV1', { id }, ok, fail, { method });
  }

  // Configuration

  getAllConfig(ok?: OnReply, fail?: OnFailure): void {
    this.post('config/getAllConfigV1', {}, ok, fail);
  }

  getRobotConfigV1(ok?: OnReply, fail?: OnFailure): void {
    this.post('config/getRobotConfigV1', {}, ok, fail);
  }

  getActivityOfUpStarConfig(ok?: OnReply, fail?: OnFailure): void {
    this.post('activityOfUpStar/getConfigV1', {}, ok, fail);
  }

  // Cultivation, items and currencies; amounts may be given as decreases

  getCardConfig(ok?: OnReply, fail?: OnFailure): void {
    this.post('card/getConfigV1', {}, ok, fail);
  }

  getUserCardInfo(ok?: OnReply, fail?: OnFailure): void {
    this.post('card/getUserCardInfoV1', {}, ok, fail);
  }

  getSkinConfig(ok?: OnReply, fail?: OnFailure): void {
    this.post('skin/getConfigV1', {}, ok, fail);
  }

  getUserSkinInfo(ok?: OnReply, fail?: OnFailure): void {
    this.post('skin/getUserSkinInfoV1', {}, ok, fail);
  }

  spendGoldCoin(num: number, ok?: OnReply): void {
    this.post('itemSpend/spendGoldCoinV1', { spendNum: Math.abs(num) }, ok);
  }

  spendPhysicalStrength(num: number, ok?: OnReply): void {
    this.post('physicalStrength/spendPhysicalStrengthV1', { spendNum: Math.abs(num) }, ok);
  }

  // Tasks and sign-in

  getTaskRecode(ok?: OnReply, fail?: OnFailure): void {
    this.post('task/homePageV1', {}, ok, fail);
  }

  getSignHome(ok?: OnReply): void {
    this.post('signIn/homePageV1', {}, ok);
  }

  // Dispatch missions

  getDispatchConfig(ok?: OnReply, fail?: OnFailure): void {
    this.post('dispatch/getConfigV1', {}, ok, fail);
  }

  getDispatchHomePage(ok?: OnReply, fail?: OnFailure): void {
    this.post('dispatch/homePageV1', {}, ok, fail);
  }

  private _withSessionKey(send: (key: string) => void): void {
    vq_common.platform.getCurrentSessionKey().then(
      (key) => guarded('platform session key', () => send(key)),
      () => console.warn('vq_common_serverdata::getCurrentSessionKey->没有会话密钥'),
    );
  }
}

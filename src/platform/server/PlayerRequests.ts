import { guarded } from '#engine';
import { GAMEMODE } from '#src/enums/run';
import type { LoginRequest, ServerReply } from '#src/network/messages/http';
import { upper } from '#src/upper/index';
import { playerRef } from '../account/playerRef';
import { platform } from '../records/current';
import { vq_common } from '../vq_common';
import { CloudSave } from './CloudSave';
import type { Method, OnFailure, OnReply } from './GameServerCall';

/** How a request differs from the rest, which are scrambled POSTs that go out even while server storage is off. */
interface Way {
  plain?: boolean;
  /** Not sent while server storage is off. */
  unforced?: boolean;
  method?: Method;
}

/**
 * The requests by name. `ok` gets the reply's text. One without `fail` shows a toast when it fails and is sent once
 * more.
 */
export abstract class PlayerRequests extends CloudSave {
  // Login and account

  userLogin(nickName: string, avatar: string, ok?: OnReply, fail?: OnFailure, method?: Method): void {
    const body: LoginRequest = { nickName, avatar, ...playerRef() };
    this.post('userInfo/login', body, ok, fail, { plain: true, method });
  }

  /** Settles the coins of WeChat on Android. */
  wxAndroidResetWxCoin(): void {
    this._withSessionKey((sessionKey) => this.post('userInfo/checkAndDeductWxCoin', { ...playerRef(), sessionKey }));
  }

  changeUserInfo(nickName: string, avatar: string, ok?: OnReply, fail?: OnFailure, method?: Method): void {
    if (!nickName && !avatar) return;
    this.post('userInfo/modifyV1', { nickName, avatar, ...playerRef() }, ok, fail, { method });
  }

  marVerifyUser(ok?: OnReply, fail?: OnFailure): void {
    const token = vq_common.mpsdk.account?.accessToken;
    this.post('userInfo/marVerifyUser', { ...playerRef(), token }, ok, fail);
  }

  checkSessionKey(ok?: OnReply): void {
    if (vq_common.platform.isweb) {
      const reply: ServerReply = { error: 0 };
      ok?.(JSON.stringify(reply));
      return;
    }
    this._withSessionKey((signature) =>
      this.post('userInfo/checkSignature', { ...playerRef(), signature }, ok, undefined, { plain: true }),
    );
  }

  // The run

  updateRoundInfoV1(
    roundInfo: readonly unknown[],
    otherDataList: unknown,
    groupIdArray: unknown,
    ok?: OnReply,
    fail?: OnFailure,
    method?: Method,
  ): void {
    const body = { roundInfo, ...playerRef(), roundsNum: roundInfo.length, groupIdArray, otherDataList };
    this.post('syncData/syncRoundInfoV1', body, ok, fail, { method });
  }

  syncRoundOverV1(
    roundsNum: number,
    matchOpenId: string,
    battleResult: number,
    battleList: unknown,
    matchBattleList: unknown,
    ok?: OnReply,
    fail?: OnFailure,
    method?: Method,
  ): void {
    const player = playerRef();
    const match = { matchGameId: player.gameId, matchOpenId };
    const body = { ...player, ...match, roundsNum, battleResult, battleList, matchBattleList };
    this.post('syncData/syncBattleResultV1', body, ok, fail, { method });
  }

  /** Every change of sunshine; with `isReset` the server takes over what the run holds now. */
  syncSunNum(isReset: boolean, num: number, reason?: unknown, plantId?: number, ok?: OnReply): void {
    const { hub, arena } = upper;
    const player = playerRef();
    const mode = hub.getGameMode();
    if (isReset) {
      const round = { function: mode, round: hub.getRound() };
      this.post('prepare/setSunshineV1', { ...player, ...round, isUseItem: false, plantId, num: hub.getJBNum() }, ok);
      return;
    }
    this.post('prepare/addSunshineV1', { ...player, function: mode, reason, isUseItem: false, plantId, num }, ok);
    if (mode === GAMEMODE.battle1v1) arena.reqSoloArenaSaveSunshineC2S();
  }

  getRightDataV2(numberOfGames: number, rounds: number, ok?: OnReply, fail?: OnFailure, method?: Method): void {
    this.post('match/getMatchingUserV2', { rounds, ...playerRef(), numberOfGames }, ok, fail, { method });
  }

  addTenWinsNum(plantIds: readonly number[]): void {
    this.post('pve/addTenWinsNumV1', { ...playerRef(), plantIds }, undefined, undefined, { unforced: true });
  }

  addHundredWinsNum(plantIds: readonly number[]): void {
    this.post('pve/addHundredWinsNumV1', { ...playerRef(), plantIds }, undefined, undefined, { unforced: true });
  }

  updateForeverRank(winNum: number, ok?: OnReply, fail?: OnFailure, method?: Method): void {
    this.post('endlessMode/updateWinNumV1', { ...playerRef(), winNum }, ok, fail, { unforced: true, method });
  }

  getUserRoundInfoFromServer(openId: string, ok?: OnReply, fail?: OnFailure, method?: Method): void {
    const way = { plain: true, unforced: true, method };
    this.post('syncData/query', { ...playerRef(), openId }, ok, fail, way);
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
    const body = { name, headIcon, score, roundInfoArray, ...playerRef(), openId };
    this.post('syncData/initData', body, ok, fail, { plain: true, unforced: true, method });
  }

  syncVictoryV1(id: number, ok?: OnReply, fail?: OnFailure, method?: Method): void {
    this.post('pve/syncVictoryV1', { ...playerRef(), id }, ok, fail, { method });
  }

  // Configuration

  getAllConfig(ok?: OnReply, fail?: OnFailure): void {
    this.post('config/getAllConfigV1', playerRef(), ok, fail);
  }

  getRobotConfigV1(ok?: OnReply, fail?: OnFailure): void {
    this.post('config/getRobotConfigV1', playerRef(), ok, fail);
  }

  getActivityOfUpStarConfig(ok?: OnReply, fail?: OnFailure): void {
    this.post('activityOfUpStar/getConfigV1', numberedPlayer(), ok, fail);
  }

  // Cultivation, items and currencies; amounts may be given as decreases

  cardUpgrade(cardId: number, ok?: OnReply, fail?: OnFailure): void {
    this.post('card/cardUpgradeV1', { ...playerRef(), cardId }, ok, fail);
  }

  getNewPersonReward(cardId: number, ok?: OnReply, fail?: OnFailure): void {
    this.post('card/getNewPersonRewardV1', { ...playerRef(), cardId }, ok, fail);
  }

  getCardConfig(ok?: OnReply, fail?: OnFailure): void {
    this.post('card/getConfigV1', playerRef(), ok, fail);
  }

  getUserCardInfo(ok?: OnReply, fail?: OnFailure): void {
    this.post('card/getUserCardInfoV1', playerRef(), ok, fail);
  }

  getSkinConfig(ok?: OnReply, fail?: OnFailure): void {
    this.post('skin/getConfigV1', playerRef(), ok, fail);
  }

  buyMapSkin(goodsId: number, ok?: OnReply): void {
    this.post('shop/buyMapSkinV1', { ...playerRef(), goodsId }, ok);
  }

  getUserSkinInfo(ok?: OnReply, fail?: OnFailure): void {
    this.post('skin/getUserSkinInfoV1', playerRef(), ok, fail);
  }

  unlockFightItem(fightItemId: number, ok?: OnReply, fail?: OnFailure): void {
    this.post('shop/buyFightItemV1', { ...playerRef(), fightItemId }, ok, fail);
  }

  spendGoldCoin(num: number, ok?: OnReply): void {
    this.post('itemSpend/spendGoldCoinV1', { ...playerRef(), spendNum: Math.abs(num) }, ok);
  }

  spendItem(itemId: number, num: number, ok?: OnReply, fail?: OnFailure): void {
    this.post('itemSpend/spendItemV1', { ...playerRef(), itemId, spendNum: Math.abs(num) }, ok, fail);
  }

  spendPhysicalStrength(num: number, ok?: OnReply): void {
    this.post('physicalStrength/spendPhysicalStrengthV1', { ...playerRef(), spendNum: Math.abs(num) }, ok);
  }

  buyPhysicalStrengthForVideo(ok?: OnReply): void {
    this.post('physicalStrength/adBuyPhysicalStrengthV1', playerRef(), ok);
  }

  buyPhysicalStrengthForDiamond(ok?: OnReply): void {
    this.post('physicalStrength/diamondsBuyPhysicalStrengthV1', playerRef(), ok);
  }

  getDiamond(ok?: OnReply, fail?: OnFailure): void {
    this.post('item/buyDiamondsByAdV1', playerRef(), ok, fail);
  }

  getTTLuncherReward(ok?: OnReply, fail?: OnFailure): void {
    this.post('item/rewardDiamondsByActivityV1', null, ok, fail, { plain: true, unforced: true });
  }

  getGiftCode(code: string, ok?: OnReply, fail?: OnFailure): void {
    this.post('giftCode/getGiftCodeRewardV1', { code, ...numberedPlayer() }, ok, fail);
  }

  getNoviceLevelReward(id: number, ok?: OnReply): void {
    this.post('noviceLevel/getNoviceLevelRewardV1', { id, ...numberedPlayer() }, ok);
  }

  // Tasks and sign-in

  getTaskRecode(ok?: OnReply, fail?: OnFailure): void {
    this.post('task/homePageV1', playerRef(), ok, fail);
  }

  getTaskReward(rewardId: number, doubleCollection: unknown, ok?: OnReply, fail?: OnFailure): void {
    this.post('task/getTaskRewardV1', { ...playerRef(), rewardId, doubleCollection }, ok, fail);
  }

  getDailyTaskExpReward(ok?: OnReply, fail?: OnFailure): void {
    this.post('task/getDailyTaskExpRewardV1', playerRef(), ok, fail);
  }

  getSignHome(ok?: OnReply): void {
    this.post('signIn/homePageV1', playerRef(), ok);
  }

  signCurrentDay(ok?: OnReply): void {
    this.post('signIn/signInV1', playerRef(), ok);
  }

  /** Makes up missed days. */
  signHistoryDay(days: unknown, ok?: OnReply): void {
    this.post('signIn/supplementarySignInV1', { ...playerRef(), days }, ok);
  }

  // Dispatch missions

  getDispatchConfig(ok?: OnReply, fail?: OnFailure): void {
    this.post('dispatch/getConfigV1', playerRef(), ok, fail);
  }

  getDispatchHomePage(ok?: OnReply, fail?: OnFailure): void {
    this.post('dispatch/homePageV1', playerRef(), ok, fail);
  }

  addDispatchVideoRecord(ok: OnReply | undefined, fail: OnFailure | undefined, id: number, plantId: number): void {
    this.post('dispatch/addDispatchVideoV1', { ...playerRef(), id, plantId }, ok, fail);
  }

  speedUpDispatch(id: number, ok?: OnReply, fail?: OnFailure): void {
    this.post('dispatch/accTaskV1', { ...playerRef(), id }, ok, fail);
  }

  refreshDispatch(id: number, ok?: OnReply, fail?: OnFailure): void {
    this.post('dispatch/refreshTaskV1', { ...playerRef(), id }, ok, fail);
  }

  dispatchPlant(id: number, plantIds: readonly number[], ok?: OnReply, fail?: OnFailure): void {
    this.post('dispatch/dispatchPlantV1', { ...playerRef(), id, plantIds }, ok, fail);
  }

  dispatchReward(id: number, ok?: OnReply, fail?: OnFailure): void {
    this.post('dispatch/getRewardsV1', { ...playerRef(), id }, ok, fail);
  }

  protected post(path: string, body: object | null, ok?: OnReply, fail?: OnFailure, way: Way = {}): void {
    const url = platform.serverURL + path;
    this.sendServerData(url, body, ok, fail, way.method ?? 'POST', !way.plain, !way.unforced);
  }

  private _withSessionKey(send: (key: string) => void): void {
    vq_common.platform.getCurrentSessionKey().then(
      (key) => guarded('platform session key', () => send(key)),
      () => console.warn('vq_common_serverdata::getCurrentSessionKey->没有会话密钥'),
    );
  }
}

/** Some paths take the game id as a number. */
function numberedPlayer(): { gameId: number; openId: string } {
  const { gameId, openId } = playerRef();
  return { gameId: Number(gameId), openId };
}

import { RankType } from '#src/network/messages/RankType';
import type { Method, OnFailure, OnReply } from './GameServerCall';
import { PlayerRequests } from './PlayerRequests';

const bossDifficulties = new Map([
  [RankType.BOSS_EASY, 1],
  [RankType.BOSS_NOMAL, 2],
  [RankType.BOSS_DIFF, 3],
]);

/** All requests to the game's servers. The leaderboards are here, the others in the base classes. */
export class vq_common_serverdata extends PlayerRequests {
  getServerRankList(rankType: RankType, ok?: OnReply, fail?: OnFailure, method?: Method, towerType?: number): void {
    const difficulty = bossDifficulties.get(rankType);
    if (difficulty) this._getLevelRankList(difficulty, ok, fail, method);
    else if (rankType === RankType.LD_Self || rankType === RankType.LD_WINNUM) this.getOneWinRank(ok);
    else if (rankType === RankType.TIANTI) this.getPVPTianTiRank(ok);
    else if (rankType === RankType.TOWER) this.getTowerRank(towerType, ok);
    else if (rankType === RankType.BOSS_STAR) this.getBossStarRank(ok);
    else this._getScoreRankList(ok, fail, method);
  }

  getOneWinRank(ok?: OnReply): void {
    this.post('cup/getCupNumRankV1', {}, ok);
  }

  getPVPTianTiRank(ok?: OnReply): void {
    this.post('pvp/getPvpRankV1', {}, ok);
  }

  getTowerRank(type?: number, ok?: OnReply): void {
    this.post('demonTower/getRankingV1', { type }, ok);
  }

  getBossStarRank(ok?: OnReply): void {
    this.post('levelRank/getBossRankV1', {}, ok);
  }

  _getLevelRankList(bossDifficulty: number, ok?: OnReply, fail?: OnFailure, method?: Method): void {
    this.post('levelRank/getLevelRankV1', { bossDifficulty }, ok, fail, { method });
  }

  _getScoreRankList(ok?: OnReply, fail?: OnFailure, method?: Method): void {
    this.post('scoreRank/getScoreRank', {}, ok, fail, { method });
  }

  initSelfScoreV1(score: number, ok?: OnReply, fail?: OnFailure, method?: Method): void {
    this.post('scoreRank/initScoreRank', { score }, ok, fail, { method });
  }

  getChallengeLvRankList(id: number, ok?: OnReply, fail?: OnFailure, method?: Method): void {
    this.post('levelRank/getRoundRankV1', { id }, ok, fail, { method });
  }

  _getForeverRankList(ok?: OnReply, fail?: OnFailure, method?: Method): void {
    this.post('endlessMode/getWinRankV1', {}, ok, fail, { method });
  }

  updateChallengeLvRank(
    id: number,
    userRoundNum: number,
    plantIds: readonly number[],
    ok?: OnReply,
    fail?: OnFailure,
    method?: Method,
  ): void {
    this.post('levelRank/updateRoundNumV1', { id, userRoundNum, plantIds }, ok, fail, { method });
  }

  updateChallengeRank(
    bossLevel: number,
    bossDifficulty: number,
    plantIds: readonly number[],
    ok?: OnReply,
    fail?: OnFailure,
    method?: Method,
  ): void {
    const body = { bossLevel, bossDifficulty, plantIds };
    this.post('levelRank/updateLevelV1', body, ok, fail, { unforced: true, method });
  }

  getTenWinRank(ok?: OnReply): void {
    this.post('pve/getTenWinsRankInfoV1', {}, ok);
  }

  getHundredWinRank(ok?: OnReply): void {
    this.post('pve/getHundredWinsRankInfoV1', {}, ok);
  }

  _getSelfRanks(ok?: OnReply): void {
    this.post('cup/getCupNumSectionRankV1', {}, ok);
  }
}

import { wait } from '#engine';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { RequestReply } from '#src/network/messages/requests/index';
import { RoomCode, type RoomRank, type SeasonBefore, SeriesState } from '#src/network/messages/rooms';
import { askRoom } from '#src/network/requests/askRoom';
import { isInRecord } from '#src/network/requests/booked';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import { serverBattleState } from '#src/player/record/ServerRecord';
import { toArenaResult } from '#src/start/navigation/toArenaResult';
import { did } from '#src/upper/deeds';
import { isSeriesLost, type MatchEvent, type MatchMode, type MatchResult } from '../seasons/MatchResult';
import { topic } from './topic';

const AGAIN_MS = 1000;
const TOP = 3;

const videoReports = {
  won: { watching: ReportDef.ReportPvp105, taken: ReportDef.ReportPvp106, declined: ReportDef.ReportPvp107 },
  lost: { watching: ReportDef.ReportPvp108, taken: ReportDef.ReportPvp109, declined: ReportDef.ReportPvp110 },
};

/** Returns the player's last row as JSON text, for reports. */
const rowText = (): string =>
  JSON.stringify(gg.gameMgr.battle.getAllPlants(true).map((unit) => unit?.getActionPlant() ?? null));

type Ranked = RequestReply<'room/getRoomRankV1'>;

/** The end of a room for the player. */
export const ranking = topic(['isGameOver', '_isRanking'], {
  /** Whether the player's rank is shown or asked for. Nothing else follows in the room then. */
  get isRanking(): boolean {
    return this._isRanking;
  },

  /** Shows the player's rank and rewards, or leads home without any: once, however often it is called meanwhile. */
  async showGameOverWindow(hasLeft = false): Promise<void> {
    const roomId = this.roomInfo?.roomid;
    if (!roomId || this._isRanking) return;
    this._isRanking = true;
    this.isGameOver = true;
    while (this.roomInfo?.roomid === roomId) {
      const { error, reply } = await askRoom('room/getRoomRankV1', { roomId });
      const text = reply?.rankData?.[this.ownKey];
      if (text && this.roomInfo?.roomid === roomId) {
        this._showRank(roomId, JSON.parse(text), reply!, hasLeft);
        return;
      }
      if (error === RoomCode.closed && this.roomInfo?.roomid === roomId) {
        gg.eventManager.emit('PVP_CloseGameView_pvp', true);
        return;
      }
      // A player who has just fallen or left is ranked a moment later.
      await wait(AGAIN_MS);
    }
  },

  _showRank(roomId: string, own: RoomRank, room: Ranked, hasLeft: boolean): void {
    // Some servers leave out an empty list.
    const { addScore, rankId, rewardInfoBeans = [] } = own;
    const before = own.before ?? this._seasonNow;
    const { gameMgr, userMgr } = gg;
    userMgr.getServerData().battleState = serverBattleState.none;
    for (const kind of rankId <= TOP ? [1, 2, 3, 4] : [1, 2, 3]) userMgr.addPvpCompleteNum(kind);
    did(
      'roomOver',
      rankId,
      gameMgr.battle.getAllPlants(true).flatMap((unit) => unit?.getActionPlant() ?? []),
    );
    if (!hasLeft) vq_common.mpsdk.reportEvent(ReportDef.PvpGameOver, String(rankId), String(addScore));
    this.report(ReportDef.ReportPvp104, rankId, rowText());
    const plants = (room.pvpWinDailyAdNum === 0 ? room.firstAdCardProbabilityList : room.adCardProbabilityList)[
      rankId - 1
    ];
    toArenaResult({
      mode: this._matchMode(roomId, room, before),
      isWon: rankId <= TOP,
      rank: rankId,
      title: `第${rankId}名`,
      score: addScore,
      awards: rewardInfoBeans,
      hasAwards: isInRecord(room),
      results: [...before.results, Number(rankId <= TOP)],
      bonus: room.rewardInfoBeans,
      bonusPlant: plants?.findLastIndex((chance) => chance > 0) ?? 0,
    });
  },

  /** Reports what becomes of the video that is offered after a match. The arena uses these reports, too. */
  reportVideo(event: MatchEvent, result: MatchResult): void {
    const { isWon, mode, rank, score } = result;
    const isRelegated = mode.series === SeriesState.relegation && isSeriesLost(result);
    const lost = event === 'declined' && !isWon ? [Number(isRelegated)] : [];
    this.report(videoReports[isWon ? 'won' : 'lost'][event], rank, score, ...lost, rowText());
  },

  get _seasonNow(): SeasonBefore {
    const { pvpScore = 0, pvpState = SeriesState.none, specialCompetitionState = [] } = this.pvpPlayerData ?? {};
    return { score: pvpScore, series: pvpState, results: specialCompetitionState };
  },

  _matchMode(roomId: string, room: Ranked, { score, series }: SeasonBefore): MatchMode {
    const left = (limit: GlobalSetting, used: number): number =>
      Math.max(0, (gg.gameMgr.getGlobalConfg(limit)?.globalNum ?? 0) - used);
    const lost = {
      [SeriesState.none]: eVideoPoint.pvp_normal_fail,
      [SeriesState.promotion]: eVideoPoint.pvp_riseInRank_fail,
      [SeriesState.relegation]: eVideoPoint.pvp_relegation_fail,
    }[series];
    return {
      series,
      score,
      bands: this.pvpScoreConfig,
      coinsLeft: room.pvpDailyRemainderArenaCoinNum,
      videos: {
        won: left(GlobalSetting.roomWinVideos, room.pvpWinDailyAdNum),
        lost: this.divisionDiamondOrMater(score) ? 0 : left(GlobalSetting.roomLossVideos, room.pvpFailDailyAdNum),
      },
      points: { won: eVideoPoint.pvp_normal_win, lost },
      source: 'pvp结算',
      takeVideo: async () => (await claim('room/getAdRewardV1', { roomId }))?.rewardInfoBeans ?? null,
      report: (event, result) => this.reportVideo(event, result),
      leave: () => gg.eventManager.emit('PVP_CloseGameView_pvp'),
    };
  },
});

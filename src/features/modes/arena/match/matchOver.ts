import { eVideoPoint } from '#src/enums/GameConfigs';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { RequestReply } from '#src/network/messages/requests/index';
import { SeriesState } from '#src/network/messages/rooms';
import { askRoom, UNHEARD } from '#src/network/requests/askRoom';
import { isInRecord } from '#src/network/requests/booked';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import { toArenaResult } from '#src/start/navigation/toArenaResult';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { did } from '#src/upper/deeds';
import { PVPMgr } from '../../rooms/PVPMgr';
import type { MatchMode } from '../../seasons/MatchResult';
import { prepare1v1Mgr } from '../home/prepare1v1Mgr';
import { Battle1v1Mgr } from './Battle1v1Mgr';

type Settlement = RequestReply<'soloArena/settlementV1'>;

/** The rank that reports give for a victory. After a defeat the arena offers no video. */
const REPORTED_RANK = 2;
/** Attempts to fetch the result, which is shown nowhere else. */
const ATTEMPTS = 3;

const battleId = (): number | undefined => {
  const { fightData, prepareData } = Battle1v1Mgr.Inst;
  return prepareData?.id || fightData?.id || undefined;
};

/**
 * Shows how the match ended and what it brought. The server has booked that already; without its answer the player
 * returns to the arena's home page.
 */
export async function open1v1Result(): Promise<void> {
  const ask = () => askRoom('soloArena/settlementV1', { battleId: battleId() }, ATTEMPTS);
  const { error, reply } = await gg.tzUtils.blockForAnswer(ask);
  if (!reply) {
    if (error === UNHEARD) backToMainUI();
    else leaveClosedMatch();
    return;
  }
  const home = prepare1v1Mgr.INST.soloHomePage;
  const mode = modeOf(reply);
  const isWon = reply.battleResult === 1;
  if (home)
    Object.assign(home, { score: reply.score, pvpDailyRemainderArenaCoinNum: reply.pvpDailyRemainderArenaCoinNum });
  gg.userMgr.getServerData().soloWinNum = reply.soloWinNum;
  did('arenaOver', isWon);
  const plants = reply.winDailyAdNum === 0 ? reply.firstAdCardProbabilityList : reply.adCardProbabilityList;
  toArenaResult({
    mode,
    isWon,
    rank: 0,
    title: isWon ? '胜利' : '失败',
    score: reply.addScore,
    awards: reply.rewards,
    hasAwards: isInRecord(reply),
    results: reply.specialCompetitionStateList,
    bonus: reply.adAwards,
    bonusPlant: 1 + plants.findLastIndex((pair) => pair.every((number) => number > 0)),
  });
}

function modeOf(reply: Settlement): MatchMode {
  const { soloHomePage: home, segmentConfig: bands } = prepare1v1Mgr.INST;
  const most = gg.gameMgr.getGlobalConfg(GlobalSetting.arenaWinVideos)?.globalNum ?? 0;
  const id = battleId();
  return {
    series: reply.state ?? home?.state ?? SeriesState.none,
    score: reply.score - reply.addScore,
    bands,
    coinsLeft: reply.pvpDailyRemainderArenaCoinNum,
    videos: { won: Math.max(0, most - reply.winDailyAdNum), lost: null },
    points: { won: eVideoPoint.pvp_normal_win, lost: eVideoPoint.pvp_normal_fail },
    source: '1v1结算',
    takeVideo: async () => (await claim('soloArena/getAdRewardV1', { battleId: id }))?.rewards ?? null,
    // Only the ranked rooms report that the video's reward was claimed.
    report: (event, result) => {
      if (event !== 'taken') PVPMgr.Inst.reportVideo(event, { ...result, rank: REPORTED_RANK });
    },
    leave: backToMainUI,
  };
}

/** The server has called the match off: there is no result. */
export function leaveClosedMatch(): void {
  gg.tzUtils.showToast('上局对战已结束');
  backToMainUI();
}

/** Out of the match, or out of the run that builds a row, to the home of the arena. */
export function backToMainUI(): void {
  const { tzUtils, userMgr } = gg;
  userMgr.clearGameData(GAMEMODE.battle1v1);
  Battle1v1Mgr.Inst.resetData();
  vq_common.platform.stopRecordVideo();
  // A preparation that was ending has blocked the screen, and no fight follows that would free it.
  const open = (): void => tzUtils.showCommonAni(true, () => tzUtils.hideBlock());
  tzUtils.showCommonAni(false, () =>
    ViewMgr.Inst.backMain(() => void prepare1v1Mgr.INST.enterGame1v1().finally(open), { muteEmitBackMain: true }),
  );
}

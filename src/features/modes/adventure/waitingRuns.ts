import { Progress } from '#src/battle/run/Progress';
import { GAMEMODE } from '#src/enums/run';
import { PVE_ForeverMgr } from '#src/features/modes/endless/PVE_ForeverMgr';
import { gg } from '#src/framework/gg';
import type { Told } from '#src/network/messages/requests/index';
import { PVERequest } from '#src/network/requests/pve';
import { readReply } from '#src/network/requests/replies';
import { tellLoadFailure } from '#src/start/loadForSure';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { upper } from '#src/upper/index';

export type Home = Told<'pve/homePageV1'>;

/** Fetches the adventure's home record. Null on failure: an endless run may be waiting, and a new run would end it. */
export async function askHome(): Promise<Home | null> {
  try {
    await upper.features.loadBattles();
  } catch (error) {
    tellLoadFailure('battles', error);
    return null;
  }
  const text = await new Promise<string>((told) => PVERequest.getInstance().getPveHomeData(told));
  const home = readReply('pve/homePageV1', text);
  if (!home) gg.tzUtils.showToast('网络错误');
  return home;
}

/**
 * Goes on with the endless run that the server keeps, or settles a run that was played to its end. False when nothing
 * waits. `settled` is called once the run is settled.
 */
export function takeUpWaitingRun(home: Home, settled: () => void): boolean {
  const { gameMgr, userMgr } = gg;
  const kept = gameMgr.keptProgress(GAMEMODE.nomal);
  if (home.isRunSettled && kept !== Progress.none) {
    gameMgr.setGameMode(GAMEMODE.nomal);
    userMgr.addCup(home.settledCups ?? 0);
    if (kept === Progress.over) {
      gameMgr.endSettledRun(settled);
      return true;
    }
    // The run was given up, but the answer was lost: there is nothing left to settle.
    gameMgr.forgetAdventure();
  }
  const isEndless = !!home.pveEndlessState && home.pveRewardState === 0;
  if (!isEndless && gameMgr.keptProgress(GAMEMODE.nomal) !== Progress.over) return false;
  gameMgr.setGameMode(isEndless ? GAMEMODE.forever : GAMEMODE.nomal);
  if (isEndless && canGoOnEndless(home)) ViewMgr.Inst.startGame();
  else void gameMgr.nomalGameShowOver(settled);
  return true;
}

/** Whether the endless run has a next fight. Without one, only its reward is left to be claimed. */
function canGoOnEndless({ pveEndlessRobotList, pveEndLessRoundNum, skipResult }: Home): boolean {
  const endless = PVE_ForeverMgr.Inst;
  endless.resetPlayingServerFight();
  if (skipResult) endless.fightServerData = skipResult;
  const played = skipResult ? skipResult.roundsIndex - 1 : pveEndLessRoundNum;
  gg.gameMgr.setPveEndLessRoundNum(played);
  gg.gameMgr.setPveEndlessRobotList(pveEndlessRobotList);
  return !!skipResult || pveEndlessRobotList.some(({ roundsIndex }) => roundsIndex === played + 1);
}

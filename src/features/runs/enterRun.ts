import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { Told } from '#src/network/messages/requests/index';
import { PVERequest } from '#src/network/requests/pve';
import { noReply, readRefusal, readReply } from '#src/network/requests/replies';
import { vq_common } from '#src/platform/vq_common';
import { tellLoadFailure } from '#src/start/loadForSure';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { upper } from '#src/upper/index';
import { PVE_ForeverMgr } from '../endless/PVE_ForeverMgr';

type Home = Told<'pve/homePageV1'>;

let isOnTheWay = false;

/** From the lobby into an adventure: on with the one that was left, to its result, or into a new one. */
export async function enterRun(): Promise<void> {
  if (isOnTheWay) {
    gg.tzUtils.showToast('请稍后');
    return;
  }
  isOnTheWay = true;
  try {
    await gg.tzUtils.blockWhile(() => upper.features.loadBattles());
    const text = await gg.tzUtils.blockWhile(
      () => new Promise<string>((told) => PVERequest.getInstance().getPveHomeData(told)),
    );
    const home = readReply('pve/homePageV1', text);
    // Without an answer nobody knows whether an endless run waits, and a new one would end it.
    if (home || readRefusal(text).error !== noReply.error) decide(home);
    else gg.tzUtils.showToast('网络错误');
  } catch (error) {
    tellLoadFailure('battles', error);
  } finally {
    isOnTheWay = false;
  }
}

function decide(home: Home | null): void {
  const { gameMgr, userMgr } = gg;
  gameMgr.setGameMode(GAMEMODE.nomal);
  gameMgr.setPveHomeData(home);
  if (home?.pveEndlessState && home.pveRewardState === 0) {
    goOnEndless(home);
    return;
  }
  const { needToOver, playing } = gameMgr.isPlaying(GAMEMODE.nomal);
  if (needToOver) {
    void gameMgr.nomalGameShowOver();
    return;
  }
  const state = [userMgr.getAllRoundNum(), ReportDef.getUserTLDes()].join('_');
  vq_common.mpsdk.reportEvent(ReportDef.P2002, ReportDef.getUserLevelPlantDes(), state);
  if (!playing) beginRun();
  else if (userMgr.checkNewUserNeed().isNew || !userMgr.hasGuide(GUIDETYPE.NEWUSER)) goOn();
  else askToGoOn();
}

/** Without a next opponent, only the reward is left. */
function goOnEndless(home: Home): void {
  const { gameMgr } = gg;
  const { pveEndlessRobotList, pveEndLessRoundNum, skipResult } = home;
  const endless = PVE_ForeverMgr.Inst;
  endless.resetPlayingServerFight();
  if (skipResult) endless.fightServerData = skipResult;
  const played = skipResult ? skipResult.roundsIndex - 1 : pveEndLessRoundNum;
  gameMgr.setPveEndLessRoundNum(played);
  gameMgr.setPveEndlessRobotList(pveEndlessRobotList);
  gameMgr.setGameMode(GAMEMODE.forever);
  const isNextThere = pveEndlessRobotList.some(({ roundsIndex }) => roundsIndex === played + 1);
  if (skipResult || isNextThere) ViewMgr.Inst.startGame(null, 0, false);
  else void gameMgr.nomalGameShowOver();
}

/** The server opens the run; stamina is paid on the way in. */
function beginRun(): void {
  PVERequest.getInstance().reqStartBattle(() => {
    gg.gameMgr.setGameMode(GAMEMODE.nomal);
    ViewMgr.Inst.goGame();
  });
}

/** Windows that close over the lobby end every mode, so it is set here. */
function goOn(): void {
  const { gameMgr, userMgr } = gg;
  const isEndless = gameMgr.checkIsForever(userMgr.getGameData(GAMEMODE.nomal));
  gameMgr.setGameMode(isEndless ? GAMEMODE.forever : GAMEMODE.nomal);
  ViewMgr.Inst.startGame(null, 0, false);
}

function askToGoOn(): void {
  let next: (() => void) | null = null;
  const choose = (then: () => void) => (): void => {
    next = then;
  };
  const data = {
    text: { content: '是否继续上一局战斗', leftStr: '继续战斗', rightStr: '放弃' },
    fn: choose(goOn),
    fnNo: choose(askToGiveUp),
  };
  // The next question looks the same, so this window has to be gone before.
  ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, data, true, () => next?.());
}

function askToGiveUp(): void {
  const giveUp = (): void => {
    void gg.tzUtils.showBlock();
    const over = (): void => gg.tzUtils.hideBlock();
    gg.gameMgr.nomalGameAbandon(over, over);
  };
  ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, { fn: giveUp });
}

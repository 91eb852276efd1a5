import { GAMEMODE, NOMALMODE_WINNUM } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { Told } from '#src/network/messages/requests/index';
import { EndlessCode } from '#src/network/messages/requests/pve';
import { PVERequest } from '#src/network/requests/pve';
import { noReply, readRefusal, readReply } from '#src/network/requests/replies';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { did } from '#src/upper/deeds';
import { topic } from './topic';

/** What the player is told for the server's error codes. */
const refusals: Readonly<Record<number, string>> = {
  [EndlessCode.noTryLeft]: '次数不足',
  [EndlessCode.cantPay]: '道具不足',
};

/** Called with how many times the server gives the reward. */
type Granted = (times: number) => void;

/** How a run ends: with its result, or on into the endless mode. */
export const endlessOffer = topic({
  gameOver(mayGoOn: boolean): void {
    const { userMgr } = gg;
    const { newAllRound } = userMgr.checkNewUserNeed(userMgr.getAllRoundNum() + 1);
    const isOffered = mayGoOn && newAllRound === NOMALMODE_WINNUM.forever;
    if (!isOffered) {
      this._settle();
      return;
    }
    this._offerForever();
  },

  _offerForever(): void {
    const data = {
      fn: (isMultiplied?: boolean, granted?: Granted) => void this._enterForever(isMultiplied, granted),
      fnNo: () => this._settle(),
    };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.enterForever, (error) => error && this._settle(), data);
  },

  _settle(): void {
    gg.audioMgr?.stopBgm();
    void gg.gameMgr.nomalGameShowOver(() => {
      if (this.isValid) this.onGameOverClear();
    });
  },

  /** Asks the server to let the player into the endless mode. If it refuses, the run ends with its result. */
  async _enterForever(isMultiplied?: boolean, granted?: Granted): Promise<void> {
    const { gameMgr, tzUtils } = gg;
    const ask = async (): Promise<string> => {
      // The server lets nobody in before it knows of the tenth victory.
      if (!(await gameMgr.reportRounds())) return JSON.stringify(noReply);
      return new Promise((answered) => PVERequest.getInstance().serverEnterForever(isMultiplied, answered));
    };
    const text = await tzUtils.blockForAnswer(ask);
    const reply = readReply('pve/entryEndlessV1', text);
    if (reply) {
      granted?.(reply.multipleRewardTimes);
      this._goEndless(reply);
      return;
    }
    const { error } = readRefusal(text);
    tzUtils.showToast(refusals[error] ?? `进入失败:${error}`);
    // The server may have let the player in all the same, and says so when it is asked again.
    if (error === noReply.error) this._offerForever();
    else this._settle();
  },

  _goEndless({ multipleRewardTimes, pveEndLessRoundNum, pveEndlessRobotList }: Told<'pve/entryEndlessV1'>): void {
    const { gameMgr, userMgr } = gg;
    const home = gameMgr.getPveHomeData();
    const pveEndlessDailyNum = (home?.pveEndlessDailyNum ?? 0) + Math.max(1, multipleRewardTimes);
    if (home) gameMgr.setPveHomeData({ ...home, pveEndlessState: 1, pveRewardState: 0, pveEndlessDailyNum });
    gameMgr.setPveEndLessRoundNum(pveEndLessRoundNum);
    gameMgr.setPveEndlessRobotList(pveEndlessRobotList);
    gameMgr.setGameMode(GAMEMODE.forever);
    userMgr.saveTenWinTeam();
    did('endlessEntered');
    // If that fails, the run waits for the player in the lobby.
    gameMgr.toForeverFight(userMgr.getForeverSaveLeftPlantData() ?? [], (error) => error && this._leave());
  },
});

import { wait } from '#engine';
import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { single } from '#src/framework/single';
import { isRunning } from '#src/network/messages/matches';
import { PVPMallRequest } from '#src/network/requests/pvp';
import { canBeginMatch, whenFree } from '#src/start/navigation/isFree';
import { isOpen } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { ArenaHub } from '#src/upper/ArenaHub';
import { PVPMgr } from '../../rooms/PVPMgr';
import { prepare1v1Mgr } from '../home/prepare1v1Mgr';
import { Battle1v1Mgr } from '../match/Battle1v1Mgr';
import { LevelAward1v1Mgr } from '../season/LevelAward1v1Mgr';

const AGAIN_MS = 1000;

/** The way to both modes in which players meet: the ranked rooms, and the arena. */
export class ArenaMainMgr implements ArenaHub {
  static get Inst(): ArenaMainMgr {
    return single(ArenaMainMgr);
  }

  /** Opens the hub, once everything that it shows has been fetched. */
  enterArena(): Promise<void> {
    const open = async (): Promise<void> => {
      if (!(await this.askSeasons())) gg.tzUtils.showToast('网络请求失败，请稍后再试');
      else await new Promise<void>((shown) => ViewMgr.Inst.showResViewWindow(PanelConfigs.arenaMain, () => shown()));
    };
    return gg.tzUtils.loadingWhile(() => gg.tzUtils.blockWhile(open));
  }

  /** Fetches the seasons of both modes. False when one of them can't be fetched. */
  async askSeasons(): Promise<boolean> {
    const [pvp, solo] = [PVPMgr.Inst, prepare1v1Mgr.INST];
    const asked = [pvp.getPvpConfig(), pvp.requestPVPHomePage(), solo.requestGameHomePageAndCfg()];
    return !(await Promise.all(asked)).includes(false);
  }

  async enterGame1v1(): Promise<void> {
    await gg.tzUtils.blockForAnswer(() => prepare1v1Mgr.INST.enterGame1v1());
  }

  /** Fetches both seasons and returns the one with the higher score; the arena's when they are equal. */
  async lookAtSeason() {
    const shop = PVPMallRequest.getInstance();
    const asked = [PVPMgr.Inst.lookAtSeason(), this._lookAtSolo(), shop.lookForRed()] as const;
    const [rooms, solo, hasPresent] = await Promise.all(asked);
    // The score that is missing may be the higher one.
    if ((isOpen(ProStuck.PVP) && !rooms) || (isOpen(ProStuck.BattleSolo) && !solo)) return null;
    const best = solo && (!rooms || solo.score >= rooms.score) ? solo : rooms;
    return best && { ...best, isWaiting: !!rooms?.isWaiting || !!solo?.isWaiting || hasPresent };
  }
  private async _lookAtSolo() {
    if (!isOpen(ProStuck.BattleSolo)) return null;
    const mgr = prepare1v1Mgr.INST;
    const [hasHome] = await Promise.all([mgr.getSoloHomePage(), LevelAward1v1Mgr.INST.ask()]);
    if (!hasHome) return null;
    const { score, sectionId: division } = mgr.soloHomePage!;
    return { score, division, isWaiting: this.isSoloWaiting };
  }
  /** Whether rewards of the arena wait to be claimed. */
  get isSoloWaiting(): boolean {
    const isPassWaiting = gg.userMgr.getServerData().soloGamePassRewardsNotReceived;
    return isOpen(ProStuck.BattleSolo) && (isPassWaiting || LevelAward1v1Mgr.INST.canSoloLevelReward());
  }

  /** Takes a player who left a match in the middle back into it, at once or as soon as they are free. */
  async resume(): Promise<void> {
    const match = Battle1v1Mgr.Inst;
    if (!isOpen(ProStuck.BattleSolo) || !isRunning(await match.look())) return;
    // The match doesn't wait for the player: after a lost answer, ask again.
    while (!(await prepare1v1Mgr.INST.requestGameHomePageAndCfg())) {
      await wait(AGAIN_MS);
      if (!isRunning(await match.look())) return;
    }
    if (canBeginMatch()) match.toGameplay();
    else void whenFree().then(() => this.resume());
  }
}

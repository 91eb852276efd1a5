import { bossSkill } from '#src/battle/units/bossRows';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { single } from '#src/framework/single';
import { claim } from '#src/network/requests/claim';
import { KeptClaims } from '#src/network/requests/KeptClaims';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { Bossskill_Config } from '#src/tables/configs';
import type { LevelRobotRow } from '#src/tables/rows/index';
import { ChallengeBoss } from '#src/upper/ChallengeBoss';
import { BossBookMgr } from './book/BossBookMgr';

const { boss_superSunFlower, boss_superSunFlower_hard, boss_superSunFlower_lunatic } = ActionPlant;
/** The skills of these bosses say with how much sunshine a preparation begins. */
const sunFlowers: readonly number[] = [boss_superSunFlower, boss_superSunFlower_hard, boss_superSunFlower_lunatic];

/** Asked wherever the player leaves a run. */
export const LEAVING = '退出不保留进度，重进将从零挑战该关卡，请确认是否退出？';

/** The boss challenge: a road with a boss on each place. Beating a boss wins a star. */
export class ChallengeBossMgr extends ChallengeBoss {
  static get Inst(): ChallengeBossMgr {
    return single(ChallengeBossMgr);
  }

  private readonly _victories = new KeptClaims('levelRank/updateBossStarV1', 'bossVictories');
  private _hasTold = false;
  /** Levels whose rewards are being claimed. */
  private readonly _claims = new Set<number>();

  override getSuperSunFlowerBossDefaultJbNum(): number {
    const { cfg } = gg.gameMgr.getChallengeBoss();
    const boss = cfg && sunFlowers.includes(Number(cfg.skill)) && Bossskill_Config.getDataByCardId(Number(cfg.skill));
    return boss ? Number.parseFloat(bossSkill(boss, cfg.condition).Lv1Skill) : 0;
  }

  // The run

  /** Starts the run. `entered` runs behind the curtain; not at all when the player's stamina is short. */
  begin(level: LevelRobotRow, entered: () => void): void {
    gg.gameMgr.setGameMode(GAMEMODE.chanllenge);
    this.clearData();
    gg.gameMgr.setChallengeBoss(level);
    ViewMgr.Inst.goGame(entered);
  }

  clearData(): void {
    gg.userMgr.clearGameData(GAMEMODE.chanllenge);
    gg.gameMgr.setChallengeBoss(null);
  }

  /** Called when the run is over, or given up: deletes it, and returns to the road on which its level lies. */
  backToMain(): void {
    const configId = gg.gameMgr.getChallengeBoss().cfg?.ID ?? 0;
    this.clearData();
    void gg.tzUtils.blockWhile(() => new Promise<void>((seen) => this._toRoad(configId, seen)));
    vq_common.platform.stopRecordVideo();
  }

  private _toRoad(configId: number, seen: () => void): void {
    const { gameMgr, tzUtils } = gg;
    const shown = (): void => tzUtils.showCommonAni(true, seen);
    tzUtils.showCommonAni(false, () => {
      gameMgr.setOpenAniOver(false);
      const inLobby = (): void => ViewMgr.Inst.showResViewWindow(PanelConfigs.gageTask1, shown, { configId });
      ViewMgr.Inst.backMain(inLobby, { muteEmitBackMain: true });
    });
  }

  // Stars

  override updateChallengeBossDataToServer({ configId }: { configId: number }, done: () => void): void {
    void this._book(this._victories.add({ id: configId }), done);
  }

  /** Sends the victories that an earlier session couldn't report. Works once per session. */
  tellLeft(): void {
    if (this._hasTold) return;
    this._hasTold = true;
    for (const told of this._victories.tellLeft()) void this._book(told, () => void BossBookMgr.Inst.load());
  }

  private async _book(told: ReturnType<typeof this._victories.add>, done: () => void): Promise<void> {
    const reply = await told;
    if (!reply) {
      gg.tzUtils.showToast('数据异常，请重新挑战');
      return;
    }
    gg.userMgr.setBossChallengeLevelRecordMap(reply.bossChallengeLevelRecordMap);
    done();
    gg.eventManager.emit('ChallengeBossGetReward');
  }

  /** Claims the reward for a level's first victory. False when the server refuses, or an earlier claim is under way. */
  async takeReward({ ID }: LevelRobotRow): Promise<boolean> {
    if (this._claims.has(ID)) return false;
    this._claims.add(ID);
    const reply = await claim('levelRank/getFirstRewardV1', { id: ID });
    this._claims.delete(ID);
    if (!reply) return false;
    gg.userMgr.setBossChallengeRewardRecordMap(reply.bossChallengeRewardRecordMap);
    gg.gameMgr.getRewardTip(reply.rewards, 'boss挑战奖励');
    gg.eventManager.emit('ChallengeBossGetReward');
    return true;
  }
}

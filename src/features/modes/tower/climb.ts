import { wait } from '#engine';
import { RemakeChannel } from '#src/battle/run/tower';
import { MoTa_TaskGameType } from '#src/enums/activityTasks';
import { RoundResult } from '#src/enums/RoundResult';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { ServerReply } from '#src/network/messages/http';
import { TOWER_RESET } from '#src/network/messages/requests/demonTower';
import type { Fields, RequestReply } from '#src/network/messages/requests/index';
import { isInRecord } from '#src/network/requests/booked';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { noReply } from '#src/network/requests/replies';
import { vq_common } from '#src/platform/vq_common';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { did } from '#src/upper/deeds';
import { helperStar } from './helper/helperText';
import type { LateResult } from './TowerState';
import { topic } from './topic';

/** After a victory, the player waits no longer than this for the reward; a later one is shown when it comes. */
const PATIENCE_MS = 3000;
export const FLOOR_REWARDS = '爬塔通关奖励';

/** The rounds of a climb: how they end, and what they bring. */
export const climb = topic(['_helpPlantParm', '_lateResult', '_rankdIDs', '_rewards', '_settling', '_towerFloor'], {
  startBattle(ok: () => void, fail: () => void): void {
    const refused = (refusal: ServerReply): void => {
      if (refusal !== noReply) gg.tzUtils.showToast(`开启错误:${refusal.error}`);
      fail();
    };
    CommonRequest.getInstance().toRequest('demonTower/startBattleV1', {}, ok, refused, false);
  },

  /** Notes the row and the helper with which the player goes into the fight. */
  resetRankSyncInfo(): void {
    this._rankdIDs = gg.gameMgr.getRankPlantIds();
    const helpPlantId = this._leftChooseHelpPlant;
    const plant = helpPlantId !== null && this.getTowerHelpPlantCfg(helpPlantId)?.SkillID;
    const helpPlantStar = plant ? helperStar(plant) : 0;
    this._helpPlantParm = helpPlantId === null ? null : JSON.stringify({ helpPlantId, helpPlantStar });
  },

  /** Called when the round is over. Returns what the server has to be told of it, or null. */
  endFloor(isWon: boolean): Fields<'demonTower/victorySettlementV1'> | null {
    const hub = gg.gameMgr;
    const { remake } = this._towerRoundCfg ?? {};
    if (!isWon) {
      if (hub.getLifeNum() <= 0) hub.setTowerRemake(true, RemakeChannel.lost);
      return null;
    }
    const layers = this.getTowerFloor(true) + 1;
    this._towerFloor = layers;
    if (remake === 1) hub.setTowerRemake(true, RemakeChannel.won);
    this.completeTask(MoTa_TaskGameType.MoTa_TowerCeng, layers);
    did('towerFloorWon', layers);
    this._rewards = new Promise((answered) => {
      this._settling = { layers, answered };
    });
    return { layers, plantIds: this._rankdIDs, helpPlant: this._helpPlantParm ?? undefined };
  },

  /** Called with the server's answer about a floor; `error` says why there is no reply. */
  floorSettled(layers: number, reply: RequestReply<'demonTower/victorySettlementV1'> | null, error: number): void {
    if (!reply) gg.tzUtils.showToast(error === TOWER_RESET ? '塔已重置,领取失败' : `领取错误:${error}`);
    const home = this.towerHomePageData;
    // The victory was reported before the page was reloaded: the player's record already holds what it brought.
    const isKnown = !!reply && isInRecord(reply);
    if (home && reply) home.currentLayers = Math.max(home.currentLayers, layers);
    const rewards = isKnown ? [] : (reply?.rewards ?? []);
    if (!isKnown) RuneMgr.INST.addUserRune(reply?.runeList);
    const settling = this._settling?.layers === layers ? this._settling : null;
    if (settling) {
      this._settling = null;
      settling.answered(rewards);
    } else this.showLateRewards(rewards, layers);
  },

  /**
   * Shows rewards that came late. Those of a boss, known by its floor in `layers`, come with an offer of more for a
   * video, which waits for the climb's next shop.
   */
  showLateRewards(data: readonly ServerReward[], layers = 0): void {
    if (data.length === 0) return;
    const isOfBoss = (this.getFloorRewardConfig(layers)?.windows ?? 1) !== 1;
    const isClimbing = gg.panelRouter.isShow({ panel: PanelConfigs.GameView_Tower });
    if (isOfBoss) {
      this._lateResult = { layers, data: isClimbing ? data : [] };
      gg.eventManager.emit('TowerResultLate');
      if (isClimbing) return;
    }
    ViewMgr.Inst.getRewardWin(data, FLOOR_REWARDS);
  },

  takeLateResult(): LateResult | null {
    const late = this._lateResult;
    this._lateResult = null;
    return late;
  },

  /** Returns the rewards of the floor just won, or none after `PATIENCE_MS`: later ones are shown when they come. */
  async takeFloorRewards(): Promise<readonly ServerReward[]> {
    const rewards = await Promise.race([this._rewards, wait(PATIENCE_MS)]);
    this._rewards = Promise.resolve([]);
    this._settling = null;
    return rewards ?? [];
  },

  /** Reports a whole climb when it ends. */
  reportClimb(isWon: boolean): void {
    const hub = gg.gameMgr;
    const { data } = gg.userMgr;
    data.towerFloorChallengeNum = (data.towerFloorChallengeNum || 0) + 1;
    const { drawn, lost, won } = RoundResult;
    vq_common.mpsdk.tdReport('tower_challenge', {
      tower_type_id: '魔塔',
      // After a victory, the player stands on the next floor already.
      tower_floor: this.getTowerFloor(true) - Number(isWon),
      tower_floor_challenge_num: data.towerFloorChallengeNum,
      challenge_result: isWon ? '成功' : '失败',
      tower_rounds_stats_info: {
        num_rounds: hub.getRound(),
        num_won_rounds: hub.gettRoundSNum(null, won),
        num_lost_rounds: hub.gettRoundSNum(null, lost),
        num_ties: hub.gettRoundSNum(null, drawn),
      },
      leftover_hp: hub.getLifeNum(),
      final_formation_info: gg.userMgr.getTDReportPlantData(hub.battle.getAllPlants()),
    });
    if (isWon) data.towerFloorChallengeNum = 0;
    gg.userMgr.saveData(2);
  },
});

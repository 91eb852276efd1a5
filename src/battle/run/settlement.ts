import { ActionPlant } from '#src/enums/ActionPlant';
import { RoundResult } from '#src/enums/RoundResult';
import { ERewardTypes } from '#src/enums/rewards';
import { GAMEMODE, NOMALMODE_WINNUM } from '#src/enums/run';
import { changeRewardType, type ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { undecided } from '#src/network/messages/NSErrorCode';
import { SettlementType } from '#src/network/messages/requests/cup';
import type { Told } from '#src/network/messages/requests/index';
import { PVERequest } from '#src/network/requests/pve';
import { noReply, readRefusal, readReply } from '#src/network/requests/replies';
import type { OnReply } from '#src/platform/server/GameServerCall';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { BattleStep, ReportMgr } from '#src/start/reports/ReportMgr';
import { did } from '#src/upper/deeds';
import { upper } from '#src/upper/index';
import type { PastOpponent } from './opponents/Opponent';
import { topic } from './topic';

type Reward = Told<'pve/getPveRewardV1'>;
type Trophies = Told<'cup/settlementV1'>;

/** How far the end of a run has been settled, so that no step is done twice. */
export interface Settling {
  isReported: boolean;
  reward: Reward | null;
}

/** What the result panel shows. */
export interface RunResult {
  /** How many rounds were won, lost and drawn. */
  s: number;
  b: number;
  p: number;
  /** Wins that end such a run. */
  goal: number;
  /** The units of the player's row at the end. */
  row: readonly { cardId: number; skinId: number }[];
  /** Trophies that the run has brought; below 0 when it has cost some. */
  getJb: number;
  rewardData: readonly ServerReward[];
  rightPreGetInfoArr: readonly PastOpponent[];
  roundData: readonly RoundResult[];
  endlessRewardInfoBeans: readonly ServerReward[];
  settlementData: Trophies;
  endlessLayers: number;
  multipleEndlessRewardInfoBeans: readonly ServerReward[];
  multipleRewardTimes?: number;
}

/** With fewer victories, a run costs trophies, also when the player gives it up. */
const GAINFUL_WINS = 3;

/** The plant that shops offer more often after a player's first run, and the one after the second run. */
const favoured = [ActionPlant.apple, ActionPlant.ganzhe];

const asked = (ask: (done: OnReply) => void): Promise<string> => new Promise(ask);

/** Tells the player what the server has refused, if it has answered. False if it may be asked again. */
function tellRefusal(what: string, text: string): boolean {
  const { error } = readRefusal(text);
  if (error !== noReply.error) gg.tzUtils.showToast(`${what}:${error}`);
  return !undecided.includes(error);
}

/** The end of an adventure run, or of the endless run that has followed it. */
export const settlement = topic(['_settling'], {
  /**
   * Settles with the server and shows the result; `done` is called once its panel is open. When the server can't be
   * reached, the run is kept and the player asked to try again: the settlement goes on where it stopped.
   */
  async nomalGameShowOver(done?: (() => void) | null): Promise<void> {
    upper.endless.resetPlayingServerFight();
    this._returnToRun();
    const settling = (this._settling ??= { isReported: false, reward: null });
    this._reportWins(settling);
    gg.tzUtils.showBlock();
    const isFirstRun = gg.userMgr.getAllRoundNum() === 0;
    if (isFirstRun) await new Promise<void>((covered) => gg.tzUtils.showCommonAni(false, covered));

    const openUp = (): void => {
      gg.tzUtils.hideBlock();
      if (isFirstRun) gg.tzUtils.showCommonAni(true);
    };
    const result = await gg.tzUtils.blockForAnswer(() => this._settle(settling));
    // The screen stays blocked until the next page is there.
    gg.tzUtils.showBlock();
    if (result === 'refused') this._endRun(openUp);
    else if (result) this._showResult(result, isFirstRun, openUp, done);
    else {
      openUp();
      this._offerAgain(done);
    }
  },

  /** Returns what the run has brought; null if it isn't settled yet, and "refused" if the server has no reward for it. */
  async _settle(settling: Settling): Promise<RunResult | 'refused' | null> {
    if (!(await this.reportRounds())) return null;
    if (!settling.reward) {
      const text = await asked((reply) => PVERequest.getInstance().getPveRewardNew(false, reply));
      settling.reward = readReply('pve/getPveRewardV1', text);
      if (!settling.reward) return tellRefusal('结算奖励失败', text) ? 'refused' : null;
    }
    const text = await asked((reply) => PVERequest.getInstance().settlementV1(SettlementType.finished, reply));
    const trophies = readReply('cup/settlementV1', text);
    if (!trophies) {
      tellRefusal('结算杯数失败', text);
      return null;
    }
    this._settling = null;
    return this._resultOf(settling.reward, trophies);
  },

  /** Restores the run to settle if it isn't being played: it was left, or an earlier page has left it behind. */
  _returnToRun(): void {
    const kept = this._isInRun ? null : gg.userMgr.getGameData();
    // Its last round counts, also when it was never handed in.
    if (kept) this.resetGameData(null, null, { ...kept, tempRoundData: kept.roundData });
  },

  _reportWins(settling: Settling): void {
    if (settling.isReported) return;
    settling.isReported = true;
    const wins = this.gettRoundSNum();
    const { serverdata } = vq_common;
    if (wins >= NOMALMODE_WINNUM.forever) serverdata.addHundredWinsNum(this.getRankPlantIds());
    if (wins >= NOMALMODE_WINNUM.nomal) serverdata.addTenWinsNum(this.getRankPlantIds());
    this.keepRun();
  },

  _offerAgain(done?: (() => void) | null): void {
    const later = (): void => ViewMgr.Inst.backMain();
    const data = {
      text: { content: '本局结算未完成，进度已保留。\n请检查网络后重试', leftStr: '重试', rightStr: '稍后再说' },
      fn: () => void this.nomalGameShowOver(done),
      fnNo: later,
      fnClose: later,
    };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, (error) => error && later(), data);
  },

  _resultOf(reward: Reward, trophies: Trophies): RunResult {
    const { lost, drawn } = RoundResult;
    return {
      s: this.gettRoundSNum(),
      b: this.gettRoundSNum(null, lost),
      p: this.gettRoundSNum(null, drawn),
      goal: gg.userMgr.checkNewUserNeed().needWin,
      row: this.battle
        .getAllPlants()
        .flatMap((unit) => (unit && !unit.isClone() ? [{ cardId: unit.getActionPlant(), skinId: unit.skin }] : [])),
      getJb: trophies.cupNum,
      rewardData: reward.rewardInfoBeans ?? [],
      rightPreGetInfoArr: this.rightPreGetInfoArr,
      roundData: this.roundData,
      endlessRewardInfoBeans: reward.endlessRewardInfoBeans,
      settlementData: trophies,
      endlessLayers: reward.endlessLayers ?? 0,
      multipleEndlessRewardInfoBeans: reward.multipleEndlessRewardInfoBeans,
      multipleRewardTimes: reward.multipleRewardTimes,
    };
  },

  _showResult(result: RunResult, isFirstRun: boolean, openUp: () => void, done?: (() => void) | null): void {
    const { userMgr } = gg;
    // Tips about finished tasks would cover the row that the result shows.
    upper.tasks.holdTaskTips();
    userMgr.addCup(result.getJb);
    this.setMeleeRoundCheckout(result.getJb, 'total_trophies_gained');
    this._bookRewards(result.rewardData);
    this._tellOver();
    if (isFirstRun) {
      this._endWithoutPanel(result, openUp);
      return;
    }
    const { getJb, s, b, p } = result;
    ReportMgr.inst.reportBattleEvent(BattleStep.runOver, getJb, s, b, p, this.getLifeNum());
    const shown = (error?: Error): void => {
      if (error) {
        this._endWithoutPanel(result, openUp);
        return;
      }
      this._favourPlant();
      openUp();
      done?.();
    };
    ViewMgr.Inst.showGameOver(shown, result);
  },

  /**
   * Ends a run that was settled by a page that closed before the answer came. The player already has the rewards, and
   * the run still has to count.
   */
  endSettledRun(done: () => void): void {
    void gg.tzUtils.showCommonAni(false, () => {
      // While the curtain was fetched, another tap may have asked for the same.
      if (!gg.userMgr.getGameData(GAMEMODE.nomal)) return;
      this._returnToRun();
      this._tellOver();
      this._endRun(() => {
        done();
        void gg.tzUtils.showCommonAni(true);
        gg.tzUtils.showToast('本局已经结算');
      });
    });
  },

  _tellOver(): void {
    const row = this.battle.getAllPlants().flatMap((unit) => unit?.getActionPlant() ?? []);
    did('runOver', this.gettRoundSNum(), row);
  },

  /** Makes shops offer a plant more often after a player's first runs. Called once the run is counted. */
  _favourPlant(): void {
    const plant = favoured[gg.userMgr.getAllRoundNum() - 1];
    if (plant !== undefined) gg.userMgr.putBuyPlantRefreshOff(plant, 1);
  },

  /** Ends the run without the result panel, and books the rewards that the panel would hand over. */
  _endWithoutPanel(result: RunResult, openUp: () => void): void {
    const { rewardData, endlessRewardInfoBeans, multipleEndlessRewardInfoBeans } = result;
    const rewards = [...rewardData, ...endlessRewardInfoBeans, ...multipleEndlessRewardInfoBeans];
    gg.userMgr.batchUpdateCurrency(changeRewardType(rewards), '乱斗通关奖励');
    this._endRun(openUp);
  },

  _endRun(openUp: () => void): void {
    this.clearAllGameData();
    this._favourPlant();
    ViewMgr.Inst.backMain(() => {
      openUp();
      upper.tasks.completeTaskTip();
    });
  },

  /** Notes the rewards for the report of the run. */
  _bookRewards(rewards: readonly ServerReward[]): void {
    const rows = this.allConfigData.itemConfig;
    const resources = rewards.flatMap(({ rewardType, detailRewardType, rewardNum }) => {
      const item = rewardType === ERewardTypes.props && rows.find(({ itemId }) => itemId === detailRewardType);
      return item ? { res_id: detailRewardType, res_name: item.itemName, quantity: rewardNum } : [];
    });
    this.setMeleeRoundCheckout(resources, 'awarded_resources_info');
  },

  /** The text that says what it costs to give up a run with so many victories. */
  costOfAbandon(wins: number): string {
    return wins < GAINFUL_WINS ? '放弃比赛将会扣分' : '放弃后没有通关奖励';
  },

  /** Gives up the adventure run. Exactly one of the two callbacks is called. */
  async nomalGameAbandon(done?: () => void, failed?: () => void): Promise<void> {
    // The server counts trophies by the victories that it knows of.
    if (!(await this.reportKeptRounds(GAMEMODE.nomal))) {
      gg.tzUtils.showToast('网络异常!');
      failed?.();
      return;
    }
    const answered = (text: string): void => {
      const reply = readReply('cup/settlementV1', text);
      if (!reply) {
        tellRefusal('放弃失败', text);
        failed?.();
        return;
      }
      gg.userMgr.addCup(reply.cupNum);
      gg.tzUtils.showToast(`乱斗奖杯数${reply.cupNum}`);
      this.forgetAdventure();
      done?.();
    };
    // Without an answer the request is sent once more: the server may have ended the run already.
    PVERequest.getInstance().settlementV1(SettlementType.abandoned, answered);
  },

  /** The server has ended the run, so it is forgotten here. */
  forgetAdventure(): void {
    upper.buffCards.clearAllBuffCard();
    // Reports of the next run must not tell of this one.
    this.setTDData(null);
    this.setMeleeRoundCheckout(null);
    this.resetGameData(null, null, null, true, GAMEMODE.nomal);
    gg.userMgr.clearGameData(GAMEMODE.nomal);
    gg.userMgr.saveData(2);
  },

  /** Which part of the trophy road a count belongs to, from 1; 0 below the first. */
  getPveRankSegment(trophies: number): number {
    const starts = this.allConfigData.pveScoreConfig.filter(({ whether }) => whether === 1);
    return starts.filter(({ levelAward }) => levelAward <= trophies).length;
  },
});

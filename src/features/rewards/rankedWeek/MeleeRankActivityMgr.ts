import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { single } from '#src/framework/single';
import { undecided } from '#src/network/messages/NSErrorCode';
import type { RequestReply, Told } from '#src/network/messages/requests/index';
import { askOnce, UNHEARD } from '#src/network/requests/askRoom';
import { askLater, lookUp } from '#src/network/requests/askServer';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import { isOpen } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { MeleeRank } from '#src/upper/MeleeRank';

/** The phase of the ranked weeks. Before it come the three of the newcomers' contest. */
const RANKED_WEEKS = 4;
const PLAYED_RUNS = 5;
/** Pause between claiming a phase's result and announcing the next phase. */
const PAUSE_MS = 300_000;

const announced = (phase: number): string => `isShowOpen_${phase}`;
const showTime = (phase: number): string => `showTime_${phase}`;

/** The newcomers' contest, and the ranked weeks after it. */
export class MeleeRankActivityMgr extends MeleeRank {
  static get INST(): MeleeRankActivityMgr {
    return single(MeleeRankActivityMgr);
  }

  meleeRankHomeData: RequestReply<'areaRank/homePageV1'> | null = null;
  risingStarData: Told<'areaRank/getStatusV1'> | null = null;
  private _tables: { of: string; reply: RequestReply<'areaRank/getConfigV1'> } | null = null;

  override get loopPhase(): number {
    return (this.risingStarData?.isOpen && this.risingStarData.loopPhase) || 0;
  }

  /** When the contest's phase or the ranked week ends. */
  get resetTime(): number {
    return this.risingStarData?.resetTime ?? 0;
  }

  get isWeekOpen(): boolean {
    const isPlayed = gg.userMgr.getAllRoundNum() >= PLAYED_RUNS;
    const isDue = this.loopPhase >= RANKED_WEEKS && isPlayed && isOpen(ProStuck.MeleeRank);
    return isDue && vq_common.config.getUms_PayOpen();
  }

  /**
   * Asks how the contest stands; false when the server doesn't answer: it is then asked again once it is back. With
   * `mayPop` the player may be told what is new.
   */
  async getRisingStarStatus(mayPop = false): Promise<boolean> {
    const { error, reply } = await askOnce('areaRank/getStatusV1', {}, true);
    if (error === UNHEARD || undecided.includes(error)) return askLater(this.getRisingStarStatus, this);
    // Some servers refuse while no contest runs.
    this.risingStarData = reply ?? { isOpen: false };
    gg.eventManager.emit('updateRisingStarStatus', mayPop);
    if (reply?.isOpen) await this.getMeleeRankHomeData();
    return true;
  }

  /** False when the server doesn't answer; what was known stays. */
  async getMeleeRankHomeData(): Promise<boolean> {
    const home = await lookUp('areaRank/homePageV1', {});
    if (!home) return false;
    this.meleeRankHomeData = home;
    gg.eventManager.emit('OnUpdateRedPot', { meleeRankRed: true });
    return true;
  }

  /** Rewards of the places and packs; null when the server doesn't answer. */
  async getTables(): Promise<RequestReply<'areaRank/getConfigV1'> | null> {
    // The rewards depend on the phase, and on the player's part of the trophy road.
    const of = `${this.loopPhase}|${gg.gameMgr.getPveRankSegment(gg.userMgr.getCup())}`;
    if (this._tables?.of === of) return this._tables.reply;
    const reply = await lookUp('areaRank/getConfigV1', {});
    if (reply) this._tables = { of, reply };
    return reply;
  }

  getWeekGiftBuyCs(giftId: number): number {
    return Number(this.meleeRankHomeData?.buyGiftCountMap[giftId] ?? 0);
  }

  weekGiftBought(giftId: number): void {
    const home = this.meleeRankHomeData;
    if (home) home.buyGiftCountMap = { ...home.buyGiftCountMap, [giftId]: this.getWeekGiftBuyCs(giftId) + 1 };
    // When the answer came late, the record may have counted the purchase already.
    void this.getMeleeRankHomeData();
  }

  /** Whether the free pack of the day can be taken. */
  meleeRankIsRed(): boolean {
    return this.meleeRankHomeData?.getDayReward === false;
  }

  /** Shows and credits what a phase has brought. */
  async getRisingStarReward(phase: number): Promise<void> {
    const reply = await claim('areaRank/getRewardV1', { loopPhase: phase });
    if (!reply) return;
    if (phase < RANKED_WEEKS - 1) gg.storage.setItem(showTime(phase + 1), String(vq_common.servertime.now + PAUSE_MS));
    // If the status came once more while the result was on the screen, it has brought the result back.
    void this.getRisingStarStatus();
    ViewMgr.Inst.getRewardWin(reply.rewards, '分区冲榜奖励');
  }

  isOpenNewPlayerMatch(): boolean {
    return isOpen(ProStuck.RisingStar);
  }

  /**
   * Whether the contest can be visited. With `mayPop` a panel tells of a phase that has begun or ended; `isPop` is true
   * if it opened.
   */
  checkRisingStarOpen(mayPop = true): { isOpen: boolean; isPop: boolean } {
    const { isOpen: runs, loopPhase: phase = 0, rewardList: results = [] } = this.risingStarData ?? {};
    const closed = { isOpen: false, isPop: false };
    if (!runs) return closed;
    const isFirst = phase === 1;
    if (results.length > 0 && !isFirst) {
      if (!mayPop) return closed;
      const [result, ...later] = results;
      this.risingStarData = { ...this.risingStarData, rewardList: later };
      ViewMgr.Inst.showResViewWindow(PanelConfigs.RisingStarEnd, null, result);
      return { isOpen: false, isPop: true };
    }
    const isAnnounced = !!gg.storage.getItem(announced(phase));
    const isTime = Number(gg.storage.getItem(showTime(phase)) ?? 0) <= vq_common.servertime.now;
    const canEnter = isFirst ? this.isOpenNewPlayerMatch() : phase < RANKED_WEEKS && (isAnnounced || isTime);
    const isPop = mayPop && canEnter && !isAnnounced;
    if (isPop) ViewMgr.Inst.showResViewWindow(PanelConfigs.RisingStarStart);
    return { isOpen: canEnter, isPop };
  }

  noteAnnounced(): void {
    gg.storage.setItem(announced(this.loopPhase), 'true');
  }
}

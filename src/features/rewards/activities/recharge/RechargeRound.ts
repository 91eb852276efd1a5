import { ERechargeActivityLoopOpenType, ERechargeActivityType, eventPlants } from '#src/enums/recharge';
import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { Told } from '#src/network/messages/requests/index';
import { lookUp } from '#src/network/requests/askServer';
import { vq_common } from '#src/platform/vq_common';
import { ActivityMgr } from '../ActivityMgr';
import { skinOf } from './rounds';

const { hyls, lhxc, lhxcAndHylx, rune, totalTopUp } = ERechargeActivityLoopOpenType;
const { discount, preview, total } = ERechargeActivityType;
const OPENED = 'lastOpenRechargePeriods';

/** Which round of the recharge activity runs, until when, and which panel shows it. */
export abstract class RechargeRound extends ActivityMgr<'activity/homePageV1'> {
  protected override readonly homePath = 'activity/homePageV1';
  protected override readonly news = { rechargeActivity: true };

  /** The tables of round `of`: each kind of round has its own. */
  protected config: (Told<'activity/getConfigV1'> & { of: number }) | null = null;
  private _looking: Promise<unknown> | null = null;

  /** Loads the activity. Called at the start, and by the lobby right after it: both share one request. */
  requestRechargeData(): void {
    this._looking ??= this.loadAll().finally(() => {
      this._looking = null;
    });
  }

  /** Loads the home record, and the round's tables unless they are known. */
  override async loadAll(): Promise<boolean> {
    if (!(await this.load())) return false;
    const of = this.getActivityPeriods();
    if (this.config?.of === of) return true;
    const reply = await lookUp('activity/getConfigV1', {});
    if (!reply) return false;
    this.config = { ...reply, of };
    this.tell();
    return true;
  }

  override get end(): number {
    return this.getRechageEndTime();
  }

  /** Also loads the tables, as a new round may have begun. */
  protected override renew(): void {
    void this.loadAll();
  }

  protected override tell(): void {
    if (this.home) {
      gg.userMgr.setRunePeriods(this.home.periods);
      gg.userMgr.getServerData().activityOpen = !this._isOver(this.getRechageEndTime());
    }
    super.tell();
  }

  // Which round it is

  getActivityPeriods(): number {
    return this.home?.periods ?? 0;
  }

  getActivityOpenType(): ERechargeActivityLoopOpenType {
    return skinOf(this.getActivityPeriods());
  }

  /** The one plant that the round is about. */
  getActivityOnePlant(): number | null {
    const [luoshi, parasiticgrass] = eventPlants;
    return { [hyls]: luoshi, [lhxc]: parasiticgrass }[this.getActivityOpenType() as number] ?? null;
  }

  getActivityMultiplePlant(): readonly number[] {
    return eventPlants;
  }

  /** The plants that the round is about: one, or all of the event's. */
  get plants(): readonly number[] {
    const plant = this.getActivityOnePlant();
    return plant ? [plant] : this.getActivityMultiplePlant();
  }

  isOpenActivity(): boolean {
    const isUnlocked = gg.gameMgr.checkProUnlock(ProStuck.RechargeActivity).unLock;
    return gg.userMgr.getServerData().activityOpen && isUnlocked && vq_common.config.getUms_PayOpen();
  }

  isOpenHylsActivity(): boolean {
    return this.isOpenActivity() && [hyls, lhxc, lhxcAndHylx].includes(this.getActivityOpenType());
  }

  isOpenRuneActivity(): boolean {
    const isUnlocked = gg.gameMgr.checkProUnlock(ProStuck.RuneActivity).unLock;
    return this.isOpenActivity() && this.getActivityOpenType() === rune && isUnlocked;
  }

  isOpenTotalTopUp(): boolean {
    return this.isOpenActivity() && this.getActivityOpenType() === totalTopUp;
  }

  private get _roundKey(): string {
    const period = this.getActivityPeriods();
    if (period === 0) return `0_${this.getActivityOnePlant()}`;
    return period === 1 ? '1_-1' : [period, ...eventPlants].join('_');
  }

  /** Whether the activity is to open by itself: the player hasn't seen this round yet. */
  isInitiativeOpenActivityWin(): boolean {
    return this.isOpenHylsActivity() && gg.storage.getItem(OPENED) !== this._roundKey;
  }

  setOpenActivityWinMark(): void {
    gg.storage.setItem(OPENED, this._roundKey);
  }

  /** The round is over: the lobby hides the activity until the server tells of the next round. */
  closeRound(): void {
    this.tell();
    void this.loadAll();
  }

  // Times

  getLotteryEndTime(): number {
    return this.home?.luckyDrawEndTime ?? 0;
  }

  getRechageEndTime(): number {
    return this.home?.rechargeEndTime ?? 0;
  }

  private _isOver(end: number): boolean {
    return end <= vq_common.servertime.now;
  }

  isActivityTimeEnd(page: ERechargeActivityType): boolean {
    if (page === preview) return false;
    return this._isOver(page === total || page === discount ? this.getRechageEndTime() : this.getLotteryEndTime());
  }
}

import type { SignRecord } from '#src/battle/run/signIn';
import { RUNS_BEFORE_RAFFLE } from '#src/enums/run';
import { ERewardState } from '#src/enums/states';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import type { Told } from '#src/network/messages/requests/index';
import { askLater, lookUp } from '#src/network/requests/askServer';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import { type RaffleRow, serverTables } from '#src/tables/server/index';
import { type RaffleGoal, WelfareCenter } from '#src/upper/WelfareCenter';

type Raffle = Told<'commercialActivity/flRaffleTicketHomePageV1'>;

const PAID_TRACK = 2;

/** What the pages of the welfare centre share: which of them have something for the player. */
export class WelfareCenterMgr extends WelfareCenter {
  static get Inst(): WelfareCenterMgr {
    return single(WelfareCenterMgr);
  }

  private _signData: SignRecord | null = null;
  /** Whether the sign-in waits, by the lobby's last summary; null once the page itself knows it. */
  private _isSignDue: boolean | null = null;

  set isSignDue(isDue: boolean) {
    this._isSignDue = isDue;
  }

  /** Takes over the record of the sign-in that the server has sent. */
  set signData(record: SignRecord) {
    this._signData = record;
    this._signChanged();
  }

  /** Notes that a day of the table was signed, today's or one that was made up. */
  setSignDay(day: number): void {
    if (!this._signData) return;
    const signInStateMap = { ...this._signData.signInStateMap, [day]: '1' };
    this._signData = { ...this._signData, signInStateMap };
    this._signChanged();
  }

  isHaveSignReward(): boolean {
    return this._isSignDue ?? (!!this._signData && gg.gameMgr.getSignShowData(this._signData).red);
  }

  /**
   * Takes the server's summary. If that differs from what is known of the rewards for levels, they are asked for again.
   */
  async hearLevels(isDue: boolean): Promise<void> {
    const home = isDue !== gg.gameMgr.isCanLevelReward && (await lookUp('levelPackage/homepageV1', {}));
    if (!home) return;
    gg.gameMgr.levelRewardHomeData = home;
    gg.eventManager.emit('OnUpdateRedPot', { levelPackage: gg.gameMgr.isCanLevelReward });
  }

  private _signChanged(): void {
    this._isSignDue = null;
    gg.eventManager.emit('OnUpdateRedPot', { sign: this.isHaveSignReward() });
  }

  override mainBtnShow(): boolean {
    return vq_common.config.getUms_PayOpen() && gg.userMgr.getAllRoundNum() >= RUNS_BEFORE_RAFFLE;
  }

  // Rewards for victories: the server counts them, and the client goes on counting from the server's last answer

  private _raffle: Raffle | null = null;

  /** Loads the player's rewards for victories; false when the server doesn't answer. */
  async getFlRaffleTicketHomePage(): Promise<boolean> {
    const reply = await lookUp('commercialActivity/flRaffleTicketHomePageV1', {});
    if (reply) this._keep(reply);
    else askLater(this.getFlRaffleTicketHomePage, this);
    return !!reply;
  }

  private _keep(change: Partial<Raffle>): void {
    if (this._raffle) Object.assign(this._raffle, change);
    else this._raffle = change as Raffle;
    this._markComplete();
    gg.eventManager.emit('OnUpdateRedPot', { raffle: this.getTenwinRedPoint() });
  }

  getTenWinActivityType(): number {
    return this._raffle?.flRaffleTicketActivityType || 1;
  }

  getTenWinProgress(): number {
    return this._raffle?.flRaffleTicketActivityProgress ?? 0;
  }

  getTenWinPayState(): number {
    return this._raffle?.flRaffleTicketActivityPayState ?? 0;
  }

  setTenWinPayState(isPaid: boolean): void {
    if (this._raffle) this._keep({ flRaffleTicketActivityPayState: isPaid ? 1 : 0 });
  }

  getWinRewardConfig(track = this.getTenWinActivityType()): readonly RaffleRow[] {
    return (serverTables.allConfigData?.flRaffleTicketConfig ?? []).filter(({ type }) => type === track);
  }

  private _isTaken({ id }: RaffleRow): boolean {
    return Number(this._raffle?.flRaffleTicketActivityRewardMap[id] ?? 0) !== 0;
  }

  getTenRewardState(row: RaffleRow): ERewardState {
    if (this._isTaken(row)) return ERewardState.alreadyGet;
    return row.num > this.getTenWinProgress() ? ERewardState.unmet : ERewardState.canGet;
  }

  /** Whether any reward is left on one of the tracks. */
  getWinRewardExist(): boolean {
    return (serverTables.allConfigData?.flRaffleTicketConfig ?? []).some((row) => !this._isTaken(row));
  }

  /** Whether the player is on the second track and hasn't paid for it: its rewards wait until then. */
  get isRaffleLocked(): boolean {
    return this.getTenWinActivityType() === PAID_TRACK && !this.getTenWinPayState();
  }

  getTenwinRedPoint(): boolean {
    const isWaiting = (row: RaffleRow): boolean => this.getTenRewardState(row) === ERewardState.canGet;
    return !this.isRaffleLocked && this.getWinRewardConfig().some(isWaiting);
  }

  /** Takes a reward for victories; null when the server refuses. */
  async getTenWinReward(id: number): Promise<ServerReward | null> {
    const reply = await claim('commercialActivity/getFlRaffleTicketRewardV1', { id });
    if (!reply) return null;
    const { flRaffleTicketActivityType: track, reward, ...change } = reply;
    this._keep(track ? { ...change, flRaffleTicketActivityType: track } : change);
    return reward;
  }

  getTenWinAgainAward(id: number): number {
    return Number(this._raffle?.flRaffleTicketAnotherStateMap?.[id] ?? 0);
  }

  setTenWinAgainAward(id: number): void {
    const { flRaffleTicketAnotherStateMap: bought } = this._raffle ?? {};
    this._keep({ flRaffleTicketAnotherStateMap: { ...bought, [id]: '1' } });
  }

  /** Packs with ten more draws beside a reward that was taken. They aren't sold at present. */
  isOpenAgainAward(): boolean {
    return false;
  }

  /** Whether ten more draws are offered beside a reward: once for each of the first track but its last. */
  isAgainOffered(row: RaffleRow): boolean {
    if (!this.isOpenAgainAward() || row.type === PAID_TRACK) return false;
    return this._isTaken(row) && !this.getTenWinAgainAward(row.id) && row !== this.getWinRewardConfig(row.type).at(-1);
  }

  override addTenWinProgress(): void {
    if (!this._raffle || gg.userMgr.getAllRoundNum() < RUNS_BEFORE_RAFFLE) return;
    this._keep({ flRaffleTicketActivityProgress: this.getTenWinProgress() + 1 });
  }

  /** Notes the run in which a track was completed: until that run ends, the player still sees the progress. */
  private _markComplete(): void {
    const { userMgr } = gg;
    const track = this.getTenWinActivityType();
    const mark = track === 1 ? userMgr.data.maxWinProgRound1 : userMgr.data.maxWinProgRound2;
    const last = this.getWinRewardConfig().at(-1)?.num ?? Number.POSITIVE_INFINITY;
    if (!mark && this.getTenWinProgress() >= last) userMgr.setMaxWinProgRound(track, userMgr.getAllRoundNum());
  }

  isShowGameViewTopProg(): boolean {
    const runs = gg.userMgr.getAllRoundNum();
    const { maxWinProgRound1: first, maxWinProgRound2: second } = gg.userMgr.data;
    if (!this._raffle || !this.getWinRewardExist() || runs < RUNS_BEFORE_RAFFLE) return false;
    return first && first !== runs ? !second || second === runs : this.getTenWinActivityType() === 1;
  }

  override get raffleGoal(): RaffleGoal | null {
    if (!this.isShowGameViewTopProg()) return null;
    const done = this.getTenWinProgress();
    const rows = this.getWinRewardConfig();
    const next = rows.find(({ num }) => num >= done) ?? rows.at(-1);
    const isFirstTrack = this.getTenWinActivityType() === 1;
    return next ? { done, need: next.num, reward: next.rewardInfoBean, isFirstTrack } : null;
  }
}

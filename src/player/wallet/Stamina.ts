import { Ecurrency } from '#src/enums/Ecurrency';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';
import { makePhysicalStrength, type PhysicalStrength, type StaminaWay, staminaWays } from '../record/ServerRecord';
import { topic } from '../topic';

/** Stamina, which comes back with time. */
export const stamina = topic({
  get TL(): number {
    return this.getServerData().physicalStrengthData?.userPhysicalStrength ?? 0;
  },

  getTLServerData(): PhysicalStrength {
    const stamina = this.getServerData().physicalStrengthData ?? makePhysicalStrength();
    const bought = stamina.physicalStrengthBuyDailyNum;
    for (const way of Object.values(staminaWays)) bought[way] ||= 0;
    return stamina;
  },

  setTL(value: number): void {
    const stamina = this.getTLServerData();
    // Nothing recovers at the cap, so the next point begins to recover when stamina falls below it.
    const isAtCap = Math.max(value, stamina.userPhysicalStrength) >= stamina.maxPhysicalStrength;
    stamina.userPhysicalStrength = value;
    if (isAtCap) this.setTLT(vq_common.servertime.now);
    gg.eventManager.emit('OnUserTLChange');
  },

  /** Sets when the current point began to recover. */
  setTLT(time: number): void {
    this.getTLServerData().physicalStrengthLastRecoveryTime = time;
  },

  /** Gives the points that have recovered and tells the time to the next one. */
  updateTlTime(): void {
    const stamina = this.getServerData().physicalStrengthData;
    if (!stamina) return;
    const missing = stamina.maxPhysicalStrength - stamina.userPhysicalStrength;
    if (missing <= 0) return;
    const { now } = vq_common.servertime;
    const since = stamina.physicalStrengthLastRecoveryTime;
    // later than now when the clock was set back
    if (since <= 0 || since > now) this.setTLT(now);
    const elapsed = now - stamina.physicalStrengthLastRecoveryTime;
    const need = stamina.physicalStrengthRecoveryNeedTime;

    let left = need - elapsed;
    if (left < 0) {
      const points = Math.floor(elapsed / need);
      const isFull = points >= missing;
      this.changeCurrency(isFull ? missing : points, Ecurrency.TL);
      // The time that has passed toward the next point counts, also when the page has slept.
      this.setTLT(isFull ? -1 : now - (elapsed % need));
      left = isFull ? 0 : need - (elapsed % need);
    }
    gg.eventManager.emit(
      'updateTlTime',
      stamina.userPhysicalStrength < stamina.maxPhysicalStrength ? TimeUtils.getTimeHHMMSS0(left) : '',
    );
  },

  addVideoGetTlTime(): void {
    this._addPurchase('video');
  },

  addDiamondGetTlTime(): void {
    this._addPurchase('diamonds');
  },

  /** How often the player has bought stamina today in this way. */
  staminaBought(way: StaminaWay): number {
    return Number(this.getTLServerData().physicalStrengthBuyDailyNum[staminaWays[way]]);
  },

  _addPurchase(way: StaminaWay): void {
    this.getTLServerData().physicalStrengthBuyDailyNum[staminaWays[way]] = this.staminaBought(way) + 1;
  },
});

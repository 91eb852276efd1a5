import type { SignRecord } from '#src/battle/run/signIn';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import { WelfareCenter } from '#src/upper/WelfareCenter';

/** What the pages of the welfare centre know of each other: behind which of them something waits. */
export class WelfareCenterMgr extends WelfareCenter {
  static get Inst(): WelfareCenterMgr {
    return single(WelfareCenterMgr);
  }

  private _signData: SignRecord | null = null;

  /** The sign-in as the server has told it. */
  set signData(record: SignRecord) {
    this._signData = record;
    this._signChanged();
  }

  /** A day of the table was signed, today's or one that was made up. */
  setSignDay(day: number): void {
    if (!this._signData) return;
    const signInStateMap = { ...this._signData.signInStateMap, [day]: '1' };
    this._signData = { ...this._signData, signInStateMap };
    this._signChanged();
  }

  isHaveSignReward(): boolean {
    return !!this._signData && gg.gameMgr.getSignShowData(this._signData).red;
  }

  private _signChanged(): void {
    gg.eventManager.emit('OnUpdateRedPot', { sign: this.isHaveSignReward() });
  }
}

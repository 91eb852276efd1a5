import { type BattleEvent, SkillTime, type Steps } from '../kit';
import { RoomTalent } from './RoomTalent';

/** Each sale brings one sunshine more in the next round. */
export class shuiGuoFanZi extends RoomTalent {
  static override readonly isSilent = true;
  override readonly countsOn = true;

  override get numbers(): readonly number[] {
    return this.state.numbers ?? [Number(this.row?.para_z ?? 0)];
  }
  override get label(): string {
    return this.state.count > 0 ? `下回合+${this.state.count}` : '';
  }
  override hear({ eventTime }: BattleEvent): Steps | null {
    const [most = 0] = this.numbers;
    if (eventTime === SkillTime.Sell && this.state.count < most) {
      this.act();
      this.count();
    }
    // The count comes from the player's page, which could send any number.
    const count = Math.min(this.state.count, most);
    return eventTime === SkillTime.BeginBeiZhan && count > 0 ? this._payOut(count) : null;
  }
  private *_payOut(count: number): Steps {
    this.state.count = 0;
    yield Math.max(this.act(), this.earn(count));
  }
}

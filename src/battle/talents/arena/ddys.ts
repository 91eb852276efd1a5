import { type BattleEvent, SkillTime, type Steps } from '../kit';
import { LaterTalent } from './LaterTalent';

/** Each sale of this round puts sunshine into a jar, which opens in the next one. */
export class ddys extends LaterTalent {
  override get saved(): number {
    const [each = 0, most = 0] = this.numbers;
    return Math.min(this.state.count * each, most);
  }
  protected override amount(): number {
    const { saved } = this;
    this.state.count = 0;
    return saved;
  }
  override hear(event: BattleEvent): Steps | null {
    if (event.eventTime !== SkillTime.Sell || this.age !== 0) return super.hear(event);
    this.state.count++;
    if (event.plant) this.battle.stage.toJar(event.plant);
    return null;
  }
}

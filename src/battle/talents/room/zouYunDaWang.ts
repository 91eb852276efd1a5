import { type BattleEvent, SkillTime, type Steps } from '../kit';
import { RoomTalent } from './RoomTalent';

/** Gives sunshine in every second round. */
export class zouYunDaWang extends RoomTalent {
  override hear({ eventTime }: BattleEvent): Steps | null {
    const isEven = this.state.round % 2 === 1;
    return eventTime === SkillTime.BeginBeiZhan && isEven && this.isReady ? this._give() : null;
  }
  private *_give(): Steps {
    const [count = 0] = this.numbers;
    this.state.uses++;
    this.battle.world.tell('luck', count);
    yield Math.max(this.act(), this.earn(count));
  }
}

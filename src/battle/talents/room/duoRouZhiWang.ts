import { type BattleEvent, SkillTime, type Steps } from '../kit';
import { RoomTalent } from './RoomTalent';

/** Its owner starts the match with more lives, which are added when the room is opened. */
export class duoRouZhiWang extends RoomTalent {
  static override readonly isSilent = true;
  protected override readonly isOnce = true;

  override get isReady(): boolean {
    return super.isReady && this.state.round === 0;
  }
  override hear({ eventTime }: BattleEvent): Steps | null {
    return eventTime === SkillTime.BeginBeiZhan && this.isReady ? this._show() : null;
  }
  private *_show(): Steps {
    this.state.uses++;
    yield this.act();
  }
}

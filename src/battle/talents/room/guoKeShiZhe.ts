import { type BattleEvent, SkillTime, type Steps } from '../kit';
import { RoomTalent } from './RoomTalent';

/** The foremost unit goes into every few fights with a shell. */
export class guoKeShiZhe extends RoomTalent {
  override hear({ eventTime }: BattleEvent): Steps | null {
    const [every = 1] = this.numbers;
    const isDue = (this.state.round + 1) % every === 0;
    return isDue && eventTime === SkillTime.EndBeiZhan ? this._protect() : null;
  }
  private *_protect(): Steps {
    const unit = this.battle.getAlivePlants(this.isLeft).find((one) => !one.isClone());
    if (!unit) return;
    yield this.act();
    yield this.send([unit], () => unit.addGuoKeBuff({ tells: false }), { look: 'talentShellEff' });
  }
}

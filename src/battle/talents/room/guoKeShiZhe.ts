import { type BattleEvent, SkillTime, type Steps } from '../kit';
import { RoomTalent } from './RoomTalent';

/** The foremost unit goes into each fight with a shell. */
export class guoKeShiZhe extends RoomTalent {
  override hear({ eventTime }: BattleEvent): Steps | null {
    return eventTime === SkillTime.EndBeiZhan ? this._protect() : null;
  }
  private *_protect(): Steps {
    const unit = this.battle.getAlivePlants(this.isLeft).find((one) => !one.isClone());
    if (!unit) return;
    yield this.act();
    yield this.send([unit], () => unit.addGuoKeBuff({ tells: false, isLent: true }), { look: 'talentShellEff' });
  }
}

import { type BattleEvent, SkillTime, type Steps } from '../kit';
import { RoomTalent } from './RoomTalent';

/** The first and the last unit grow before each fight. A unit that stands alone is both. */
export class wuXianShengZhang extends RoomTalent {
  override hear({ eventTime }: BattleEvent): Steps | null {
    return eventTime === SkillTime.EndBeiZhan ? this._grow() : null;
  }
  private *_grow(): Steps {
    const [att = 0, hp = 0] = this.numbers;
    const row = this.battle.getAlivePlants(this.isLeft);
    if (row.length === 0) return;
    yield this.act();
    yield this.send([row[0]!, row.at(-1)!], (unit) => unit.gain(hp, att, 'buffData'), {
      gap: 0.3,
      look: 'talentGrowEff',
    });
  }
}

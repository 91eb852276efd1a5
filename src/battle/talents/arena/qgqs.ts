import { EFFECTS } from '#src/battle/units/effects';
import { LaterTalent } from './LaterTalent';

/** Takes sunshine from the rival, whose own preparation deducts it. */
export class qgqs extends LaterTalent {
  protected override amount(): number {
    return this.numbers[0] ?? 0;
  }
  protected override showSunshine(): number {
    return this.battle.stage.talent(this.isLeft, EFFECTS.qgss.seconds, 'qgss');
  }
}

import type { Toss } from '#src/battle/core/Stage';
import type { Plant, Steps } from '../kit';
import { RoomTalent } from './RoomTalent';

const GIFT: Toss = { delay: 0, height: 200, aside: 20, lean: 0, rise: 0.5, hovers: 0.2, back: 0, dive: 0.4 };
/** Seconds until its light has arrived, with some to spare for slow devices. */
const ARRIVAL = 1.9;

/** Every few purchases, the unit that was bought grows for good. */
export class chaoJiHuiYuan extends RoomTalent {
  override readonly countsOn = true;

  protected override get every(): number {
    return this.numbers[0]!;
  }
  override bought(unit: Plant): Steps | null {
    this.count();
    return this.isFull ? this._thank(unit) : null;
  }
  private *_thank(unit: Plant): Steps {
    const [, att = 0, hp = 0] = this.numbers;
    this.holdPlayer(ARRIVAL);
    yield this.act();
    const { stage } = this.battle;
    yield stage.toss(this, unit, 'talentEff', GIFT);
    if (!unit.isValid) return;
    stage.effect('talentEff', unit);
    yield unit.gain(hp, att, 'buffData');
  }
}

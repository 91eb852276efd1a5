import type { Plant, Steps } from '../kit';
import { RoomTalent } from './RoomTalent';

/** For sunshine, a unit of the owner's choice has a shell in every fight. */
export class guoKeZhuanHuaZhe extends RoomTalent {
  override choices(): readonly Plant[] {
    return this.battle.getAlivePlants(this.isLeft).filter((unit) => !unit.isHaveGuoKe_forever);
  }
  /** Without a unit, only tells whether there is a use left: its price is due once the unit is chosen. */
  override refusal(unit?: Plant): string | null {
    if (!unit) return this.isReady ? null : '天赋已经发动过了!';
    const [price = 0] = this.numbers;
    return super.refusal() ?? (this.lacks(price) ? '阳光不足' : null);
  }
  override *use(unit: Plant): Steps {
    const [price = 0] = this.numbers;
    this.state.uses++;
    unit.isHaveGuoKe_forever = true;
    this.pay(price);
    this.holdPlayer();
    yield this.act();
    yield this.send([unit], () => unit.addGuoKeBuff({ tells: false }), { look: 'talentShellEff' });
  }
}

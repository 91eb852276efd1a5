import {
  type Aim,
  named,
  type Plan,
  Plant,
  type SkillCall,
  SkillTime,
  type Steps,
  vegetableCans,
} from '#src/battle/units/kit';
import { randomList } from '#src/framework/data/random';

/** Makes cans after a fight: some for every few units that have fallen on both sides. */
export class okra extends named(Plant, ['count', 'kinds']) {
  override skillTime = [SkillTime.TeamOneDie, SkillTime.KilledEnemy, SkillTime.BeginBeiZhan];
  private _dieCount = 0;

  override plan({ skillTime }: SkillCall): Plan | null {
    if (skillTime !== SkillTime.BeginBeiZhan) {
      if (!this.isDie) this._dieCount++;
      return null;
    }
    const times = Math.floor(this._dieCount / this.M) * this.s.count;
    this._dieCount = 0;
    return times > 0 ? { targets: [this], times } : null;
  }

  override *perform({ times }: Aim): Steps {
    this.sound('fruit/okra');
    yield this.playSkillSkeAni();
    const known = [...vegetableCans.keys()].slice(0, this.s.kinds);
    for (let i = 0; i < times; i++) yield this.fillCan(randomList(known, this.battle.world.random)!);
  }

  override getOtherData(): number {
    return this._dieCount;
  }
  override initOtherData(other: unknown): void {
    this._dieCount = typeof other === 'number' ? other : 0;
  }
}

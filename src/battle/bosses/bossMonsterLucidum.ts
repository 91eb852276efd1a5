import { BuffType, FoodSkillTime, FoodType } from '#src/battle/units/kit';
import { Follower } from './Follower';

/** Every hit that it takes makes the next one stronger, by as much as its summoner says. */
export class bossMonsterLucidum extends Follower {
  /** Percent for each hit. */
  weakness = 0;
  _off = 0;

  override addTempData(hp: number, att: number): boolean {
    if (hp < 0 && this.weakness > 0) {
      this._off += this.weakness;
      this._removeBuffState(FoodType.yiShang, BuffType.Permanent);
      this.setBuffState(BuffType.Permanent, {
        foodSkillTime: FoodSkillTime.None,
        foodState: FoodType.yiShang,
        parameter: [this._off, Math.floor(this._off / this.weakness)],
      });
    }
    return super.addTempData(hp, att);
  }
}

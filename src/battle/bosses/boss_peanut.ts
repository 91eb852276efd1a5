import { type Aim, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import { boss_small_peanut } from './boss_small_peanut';
import { challenger, Difficulty } from './ChallengeBossPlant';

/** Number of small peanuts that find room in front of it. */
const MOST = 2;

/** Hits shake small peanuts out of it, which step in front of it. On harder difficulties it starts with one. */
export class boss_peanut extends challenger(['hurts', 'att', 'hp', 'harm']) {
  override skillTime = [SkillTime.SelfHunt, SkillTime.GameBeginPre];
  override size = 1.8;
  _hurtCount = 0;

  override plan({ skillTime }: SkillCall): Plan | null {
    if (this.isDie) return null;
    const { hurts, att, hp } = this.s;
    if (skillTime === SkillTime.GameBeginPre) {
      if (this.difficulty === Difficulty.normal) return null;
    } else {
      if (this.team().filter((unit) => unit instanceof boss_small_peanut).length >= MOST) return null;
      if (++this._hurtCount < hurts) return null;
      this._hurtCount = 0;
    }
    // The first free place in front of the boss, behind the peanuts that stand there already.
    const index = this.battle.getAllPlants(this.isLeft).findIndex((unit) => !unit || unit.isDie);
    const isAhead = index >= 0 && index < this.place;
    return {
      summons: [{ name: 'boss_small_peanut', cultivateLV: 1, baseData: { hp, att } }],
      index: isAhead ? index : 0,
    };
  }

  override *perform({ index, summons }: Aim): Steps {
    this.playFaGuangAni();
    yield* this.ZhaoHuan(index, summons, {
      staysWhole: true,
      setup: (peanut) => Object.assign(peanut as boss_small_peanut, { boss_peanut: this, hurt: this.s.harm }),
    });
  }
}

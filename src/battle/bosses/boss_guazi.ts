import { type Aim, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import type { boss_small_guazi } from './boss_small_guazi';
import { challenger, Difficulty } from './ChallengeBossPlant';

const SEEDS = 5;

/** Has a shell. After some hits, on harder difficulties at once, it splits into seeds that share its strength. */
export class boss_guazi extends challenger(['hurts'], { hard: ['seeds'] }) {
  override skillTime = [SkillTime.SelfHunt, SkillTime.GameBeginPre, SkillTime.SelfLoseGuoKe];
  override size = 1.8;
  _hurtCount = 0;

  /** When a seed brings it back, its shell is simply there. */
  override showOwnStates(): number {
    return 0;
  }

  override plan({ skillTime }: SkillCall): Plan | null {
    if (this.isDie) return null;
    const isNormal = this.difficulty === Difficulty.normal;
    if (skillTime === SkillTime.GameBeginPre) {
      this.addGuoKeBuff({ isSeen: false, tells: false });
      return isNormal ? null : this._zhaohuan_small_guazi(this.s.seeds);
    }
    if (!isNormal || ++this._hurtCount < this.s.hurts) return null;
    this._hurtCount = 0;
    return this._zhaohuan_small_guazi(SEEDS);
  }

  private _zhaohuan_small_guazi(seeds: number): Plan {
    const share = { hp: Math.ceil(this.getHp() / seeds), att: Math.ceil(this.getAtt() / seeds) };
    const seed = { name: 'boss_small_guazi', cultivateLV: 1, baseData: share } as const;
    return { ...share, summons: Array.from({ length: seeds }, () => seed), index: this.place };
  }

  override *perform({ hp, att, index, summons }: Aim): Steps {
    yield this.playSkillSkeAni('faguang');
    this.effect('bossGuaziEff');
    yield* this.chuSi(null, { isAnimated: false });
    // The first seed ends up behind all others, and can bring the boss back.
    let isFirst = true;
    yield* this.ZhaoHuan(index, summons, {
      setup: (unit) => {
        const seed = unit as boss_small_guazi;
        seed.fromPlant = this;
        seed.addInheritHPAndAtt(hp, att);
        seed._relifeBossGuazi = isFirst && this.difficulty !== Difficulty.normal;
        isFirst = false;
      },
    });
  }
}

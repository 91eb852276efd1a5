import { type Aim, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import type { bossMonsterYm } from './bossMonsterYm';
import { challenger } from './ChallengeBossPlant';

const normal = ['att', 'hp', 'blows', 'harm'] as const;

/** Has a fiery imp fight in front of it. On harder difficulties it also heals after every few clashes of its side. */
export class boss_burnfruits extends challenger(normal, { hard: [...normal, 'rest', 'percent'] }) {
  override skillTime = [SkillTime.GameBeginPre, SkillTime.AttackOver, SkillTime.TeamOneAttackOver];
  override size = 1.8;
  /** Number of clashes that its side has fought. */
  _attTime = 0;

  override plan({ skillTime }: SkillCall): Plan | null {
    if (this.isDie) return null;
    const { att, hp, rest, percent } = this.s;
    if (skillTime === SkillTime.GameBeginPre)
      return { summons: [{ name: 'bossMonsterYm', cultivateLV: this.star, baseData: { hp, att } }] };
    if (rest === 0 || ++this._attTime % rest !== 0) return null;
    return { targets: [this], hp: Math.floor((this.beginFightHpAndAtt.hp * percent) / 100) };
  }

  override *perform({ hp, index, summons }: Aim): Steps {
    if (hp > 0) {
      this.gain(hp, 0);
      return;
    }
    yield this.playFaGuangAni();
    const { blows, harm } = this.s;
    yield* this.ZhaoHuan(index, summons, {
      staysWhole: true,
      setup: (imp) => Object.assign(imp as bossMonsterYm, { blows, harm }),
    });
  }
}

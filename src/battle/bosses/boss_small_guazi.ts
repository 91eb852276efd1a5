import { ActionPlant, type Aim, type Plan, SkillTime, type Steps, ZombiePlant } from '#src/battle/units/kit';
import type { boss_guazi } from './boss_guazi';
import { Difficulty } from './ChallengeBossPlant';

const { redMG, mwc, mushroom, pepper } = ActionPlant;
const SHRUGGED_OFF: readonly ActionPlant[] = [redMG, mwc, mushroom, pepper];

/** Leaves its strength to the next seed behind it, or to all of them. One of them can bring their boss back instead. */
export class boss_small_guazi extends ZombiePlant {
  override skillTime = [SkillTime.SelfDie];
  fromPlant: boss_guazi | null = null;
  _inheritHp = 0;
  _inheritAtt = 0;
  _relifeBossGuazi = false;

  addInheritHPAndAtt(hp: number, att: number): void {
    this._inheritHp += hp;
    this._inheritAtt += att;
  }
  override isImmune(unitId: ActionPlant): boolean {
    return SHRUGGED_OFF.includes(unitId);
  }

  override plan(): Plan | null {
    const targets = this._heirs();
    if (targets.length > 0) return { targets, hp: this._inheritHp, att: this._inheritAtt };
    if (!this._relifeBossGuazi) return null;
    const { challengeBoss_condition } = this.fromPlant ?? this;
    const boss = { name: 'boss_guazi_lunatic', cultivateLV: 1, challengeBoss_condition } as const;
    return { summons: [boss], index: 2 };
  }

  private _heirs(): boss_small_guazi[] {
    const seeds = this.team().filter((unit) => unit instanceof boss_small_guazi);
    if (!this.fromPlant || this.fromPlant.difficulty === Difficulty.lunatic) return seeds;
    return seeds.filter(({ place }) => place > this.place).slice(0, 1);
  }

  override *perform({ targets, hp, att, index, summons }: Aim): Steps {
    if (summons.length > 0) {
      yield* this.ZhaoHuan(index, summons, { setup: (boss) => boss.addGuoKeBuff({ isSeen: false, tells: false }) });
      return;
    }
    const inherit = (heir: boss_small_guazi): number => {
      if (heir.isDie) return 0;
      heir.addInheritHPAndAtt(hp, att);
      return heir.gain(hp, att);
    };
    yield this.shoot(targets, (heir) => inherit(heir as boss_small_guazi), { look: 'guaziEff' });
  }
}

import type { Blow } from '#src/battle/units/fighting';
import {
  ActionPlant,
  type Aim,
  type Plan,
  type Plant,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';
import { challenger } from './ChallengeBossPlant';

/** After every few blows that it takes, it turns the front of the row into zombies. */
export class boss_bah extends challenger(['hits', 'victims', 'att', 'hp']) {
  override skillTime = [SkillTime.GameBegin, SkillTime.AttackOver];
  /** Blows that it has taken since its skill was last due. */
  cnt = 0;

  override attPlant(attacker: Plant): Steps<Blow> {
    this.cnt++;
    return super.attPlant(attacker);
  }

  override plan({ skillTime }: SkillCall): Plan | null {
    const { hits, victims, att, hp } = this.s;
    if (skillTime === SkillTime.GameBegin) this.cnt = 0;
    if (this.isDie || skillTime === SkillTime.GameBegin || this.cnt < hits) return null;
    this.cnt = 0;
    const targets = this.foes()
      .filter(({ plantType }) => plantType !== ActionPlant.zombie4)
      .slice(0, victims);
    const zombie = { name: 'zombie4', cultivateLV: 1, baseData: { hp, att } } as const;
    return targets.length === 0
      ? null
      : { targets, summons: Array.from({ length: victims }, () => zombie), index: targets[0]!.place };
  }

  override *perform({ targets, index, summons }: Aim): Steps {
    yield this.playFaGuangAni();
    yield this.playSkillSkeAni();
    yield this.wipe(targets, { killer: this, tellsHurt: true, tellsOwnDeath: false, look: 'bossBahEff' });
    yield 1;
    this.sound('fruit/magic');
    yield* this.ZhaoHuan(index, summons, { isLeft: !this.isLeft, staysWhole: true });
  }
}

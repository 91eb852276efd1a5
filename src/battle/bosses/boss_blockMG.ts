import type { Blow } from '#src/battle/units/fighting';
import {
  type Aim,
  type Plan,
  type Plant,
  ROW_SIZE,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';
import { challenger } from './ChallengeBossPlant';

const WIPE = 1;

/** Strikes the whole row whenever it kills, and the fallen come back as zombies. It destroys a row with a gap. */
export class boss_blockMG extends challenger(['harm', 'strength'], { lunatic: ['harm', 'strength', 'hits'] }) {
  override skillTime = [SkillTime.GameBegin, SkillTime.KilledEnemy, SkillTime.AttackOver];
  /** Blows that it has taken. */
  attckCnt = 0;

  override attPlant(attacker: Plant): Steps<Blow> {
    this.attckCnt++;
    return super.attPlant(attacker);
  }

  override plan({ skillTime }: SkillCall): Plan | null {
    const { harm, hits } = this.s;
    const targets = this.foes();
    if (skillTime === SkillTime.GameBegin) {
      const standing = this.battle.getAllPlants(!this.isLeft).filter(Boolean).length;
      return standing < ROW_SIZE ? { targets, subType: WIPE } : null;
    }
    const isDue = hits > 0 && this.attckCnt > 0 && this.attckCnt % hits === 0;
    return skillTime === SkillTime.AttackOver && !isDue ? null : { targets, harm };
  }

  override *perform({ targets, harm, subType }: Aim): Steps {
    const { clock, stage } = this.battle;
    if (subType === WIPE) {
      yield this.playSkillSkeAni();
      yield stage.effect('bossHMGEff', null, { isLeft: !this.isLeft });
      yield this.wipe(targets, { tellsOwnDeath: false });
      return;
    }
    clock.after(0.5, () => {
      for (const target of targets) if (!target.isDie) target.effect('bossHMGEff');
    });
    yield this.playSkillSkeAni();
    yield this.together(targets, (target) => this._strike(target, harm));
  }

  private *_strike(target: Plant, harm: number): Steps {
    const hit = target.skillAttPlantTemp(this, -harm, 0, { isPlantSkill: true });
    if (!hit.hasDied) {
      yield hit.seconds;
      return;
    }
    const isPlant = target.plantType > 0;
    yield* target.chuSi(this, { tellsOwnDeath: isPlant });
    if (!isPlant) return;
    yield 1;
    this.sound('fruit/magic');
    const { strength } = this.s;
    const zombie = { name: 'zombie', cultivateLV: 1, baseData: { hp: strength, att: strength } } as const;
    yield* this.ZhaoHuan(target.place, [zombie], { isLeft: target.isLeft, staysWhole: true });
  }
}

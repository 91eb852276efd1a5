import {
  type Aim,
  KePlant,
  named,
  type Plan,
  type Plant,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

/** When its shell breaks, throws back a part of the harm that the shell has caught. */
export class pineapple extends named(KePlant, ['percent', 'most']) {
  override skillTime = [SkillTime.SelfLoseGuoKe];

  override plan({ skillTime, param }: SkillCall): Plan | null {
    if (skillTime !== SkillTime.SelfLoseGuoKe || !param || this.isDie || !this.battle.getIsOnFight()) return null;
    const { percent, most } = this.s;
    const towerHit = this.battle.world.tower.floor?.hit ?? 0;
    const thrown = Math.max(1, Math.floor((param.attNum * percent) / 100));
    const left = Math.max(1, thrown - Math.ceil((thrown * towerHit) / 100));
    return { targets: this.randomFoes(this.M), harm: Math.min(most, left) };
  }

  override *perform({ targets, harm }: Aim): Steps {
    const { stage } = this.battle;
    this.sound('fruit/pineapple');
    yield this.playSkillSkeAni();
    const hit = { look: 'pineappleEff', immunity: this.plantType } as const;
    const land = (target: Plant, i: number): Steps<number> => {
      if (i === 0) stage.shake(2);
      return this.strike(target, harm, hit);
    };
    yield this.shoot(targets, land, { pose: 'skill', delay: 0, look: 'pineappleEff', way: 'line' });
  }
}

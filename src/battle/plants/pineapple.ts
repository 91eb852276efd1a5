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
    this.sound('fruit/pineapple');
    yield this.playSkillSkeAni();
    yield this.together(targets, (target, i) => this._burst(target, i, harm), 0.1);
  }
  /** What it throws comes down on one enemy after the other, and hurts once it has burst. */
  private *_burst(target: Plant, i: number, harm: number): Steps<number> {
    const { clock, stage } = this.battle;
    if (i === 0) clock.after(0.21, () => stage.shake(2));
    yield target.effect('pineappleEff');
    return yield* this.strike(target, harm, { immunity: this.plantType });
  }
}

import {
  type Aim,
  flowerPlant,
  named,
  type Plan,
  type Plant,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

/** Strengthens the unit ahead of it when that attacks. */
export class hxc extends named(flowerPlant, ['att', 'hp']) {
  override skillTime = [SkillTime.TeamOneAttack];
  override followsAhead = true;

  override plan({ trigger }: SkillCall): Plan | null {
    return trigger && !trigger.isDie ? { targets: [trigger], ...this.s } : null;
  }

  override *perform({ targets, hp, att }: Aim): Steps {
    this.sound('fruit/hxc');
    yield this.playFaGuangAni();
    yield this.shoot(targets, (target) => this._strengthen(target, hp, att), {
      pose: 'skill',
      landing: 'fruit/gain',
      look: 'hxcEff',
    });
  }
  /** Once the target has grown, a petal comes back from it. */
  private *_strengthen(target: Plant, hp: number, att: number): Steps {
    yield target.gain(hp, att, 'tempData', 'hxcEff');
    this.playSkillSkeAni('skill2');
    yield this.battle.stage.shot(target, this, { look: 'hxcEff' });
  }
}

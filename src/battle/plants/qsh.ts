import { type Aim, flowerPlant, named, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';

/** The more schools stand in its row, the more it grows before a fight. */
export class qsh extends named(flowerPlant, ['att', 'hp']) {
  override skillTime = [SkillTime.EndBeiZhan];

  override plan(): Plan {
    const schools = new Set(this.team().map((unit) => unit.plantCategories));
    const count = Math.min(schools.size, this.M);
    return { targets: [this], att: this.s.att * count, hp: this.s.hp * count };
  }

  override *perform({ hp, att }: Aim): Steps {
    this.sound('fruit/qsh');
    yield this.playSkillSkeAni('skill', 4);
    this.sound('fruit/gain');
    this.addBuffData(hp, att);
    yield this.battle.stage.labels(this, hp, att);
  }
}

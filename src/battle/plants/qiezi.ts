import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** Grows before a fight with every super unit of its row. */
export class qiezi extends named(Plant, ['att', 'hp']) {
  override skillTime = [SkillTime.EndBeiZhan];

  override plan(): Plan | null {
    const { att, hp } = this.s;
    const count = this.team().filter((unit) => unit.isSuperPlant()).length;
    return count > 0 ? { targets: [this], att: att * count, hp: hp * count } : null;
  }

  override *perform(aim: Aim): Steps {
    yield* this.grow(aim);
  }
}

import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';
import { GAMEMODE } from '#src/enums/run';

/** Grows before a fight with every super unit of its row. */
export class qiezi extends named(Plant, ['att', 'hp']) {
  override skillTime = [SkillTime.EndBeiZhan];

  override plan(): Plan | null {
    const { att, hp } = this.s;
    const count = this.team().filter((unit) => unit.isSuperPlant()).length;
    return count > 0 ? { targets: [this], att: att * count, hp: hp * count } : null;
  }

  override *perform({ att, hp }: Aim): Steps {
    yield this.playSkillSkeAni('skill', this.battle.mode === GAMEMODE.pvp ? 2 : 1);
    yield this.gain(hp, att, 'buffData');
  }
}

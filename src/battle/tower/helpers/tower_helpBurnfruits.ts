import { askerOf } from '#src/battle/core/events';
import { type Aim, named, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import { ActionPlant } from '#src/enums/ActionPlant';
import { TowerHelpPlant } from './TowerHelpPlant';

/** Calls a zombie for a unit that falls, with a part of that unit's strength. */
export class tower_helpBurnfruits extends named(TowerHelpPlant, ['att', 'hp', 'ofAtt', 'ofHp', 'times']) {
  // A death by a splash is told as `SelfDie`, any other as `TeamOneDie`.
  override skillTime = [SkillTime.SelfDie, SkillTime.TeamOneDie, SkillTime.EndBeiZhan];
  private _skillCount = 0;

  override plan({ param, skillTime, trigger }: SkillCall): Plan | null {
    const { att, hp, ofAtt, ofHp, times } = this.s;
    if (skillTime === SkillTime.EndBeiZhan) {
      this._skillCount = times;
      return null;
    }
    // A unit that is only asked for its death skill lives on.
    if (!trigger || askerOf(param) || trigger.plantType === ActionPlant.zombie6 || this._skillCount === 0) return null;
    if (this.freePlaces() === 0) return null;
    this._skillCount--;
    const { beginFightHpAndAtt: first } = trigger;
    const baseData = {
      hp: hp + Math.floor((first.hp * ofHp) / 100),
      att: att + Math.floor((first.att * ofAtt) / 100),
    };
    return { summons: [{ name: 'zombie6', eatNum: 0, cultivateLV: 1, baseData }] };
  }
  override *perform({ summons }: Aim): Steps {
    const { clock, stage } = this.battle;
    this.playHelpAni();
    clock.after(0.5, () => stage.shake());
    yield* this.ZhaoHuan(0, summons, { staysWhole: true, look: 'burnfruitsEff' });
  }
}

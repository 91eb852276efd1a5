import { burnfruitsRune } from '#src/battle/runes/echoRunes';
import {
  ActionPlant,
  type Aim,
  BuffType,
  FoodSkillTime,
  FoodType,
  named,
  type Plan,
  Plant,
  PlantCategories,
  type SkillCall,
  SkillTime,
  type Steps,
  type UnitMark,
} from '#src/battle/units/kit';

const numbers = ['harm', 'harmMore', 'weakness', 'att', 'hp', 'events', 'growth'] as const;

/**
 * Its fire grows with the death skills of its row and lasts for the run. The fire burns the strongest enemy, and
 * strengthens the zombie that the plant calls at its first attack. Its talent takes over a part of the fallen zombie.
 */
export class burnfruits extends named(Plant, numbers, ['percent']) {
  override skillTime = [SkillTime.TeamMateDiaoLin, SkillTime.Attack, SkillTime.GameBegin, SkillTime.TeamOneDie];
  private _power = 1;
  private _events = 0;
  /** The harm of its strike in this fight, for the rune that repeats a part of it. */
  firstHarm = 0;

  /** At its first attack, its rune strikes before the zombie comes. */
  override *launchingSkills(call: SkillCall): Steps {
    if (call.skillTime === SkillTime.Attack) {
      const event = { eventTime: SkillTime.Attack, plant: this, param: call.param } as const;
      yield* this.ownRune(burnfruitsRune)?.launchingSkills(event) ?? [];
    }
    yield* super.launchingSkills(call);
  }

  override plan({ skillTime, param, trigger }: SkillCall): Plan | null {
    if (this.isDie) return null;
    if (skillTime === SkillTime.TeamMateDiaoLin) return this._planGrowth(param.count);
    if (skillTime === SkillTime.Attack) return this._planZombie();
    return skillTime === SkillTime.TeamOneDie ? this._planTakeover(trigger) : this._planStrike();
  }

  private _planGrowth(count: number): Plan | null {
    const { events, growth } = this.s;
    this._events += count;
    const steps = Math.floor(this._events / events);
    this._events -= steps * events;
    // It glows at its highest power, too.
    const subType = Math.max(0, Math.min(steps * growth, this.M - this._power));
    return steps > 0 ? { targets: [this], subType, type: 'percentage' } : null;
  }
  private _planStrike(): Plan {
    const [strongest] = this.foes().sort((a, b) => b.strength - a.strength);
    this.firstHarm = this.s.harm + this._power * this.s.harmMore;
    return { targets: strongest && [strongest], harm: this.firstHarm };
  }
  private _planZombie(): Plan | null {
    if (this._skillTimes > 0 || this.freePlaces() === 0) return null;
    this._skillTimes++;
    const baseData = { hp: this.s.hp * this._power, att: this.s.att * this._power };
    return { summons: [{ name: 'zombie6', cultivateLV: 1, baseData }], index: 0 };
  }
  private _planTakeover(fallen: Plant | null): Plan | null {
    if (fallen?.plantType !== ActionPlant.zombie6) return null;
    const part = (value: number): number => Math.floor((value * this.t.percent) / 100);
    const [hp, att] = [part(fallen.beginFightHpAndAtt.hp), part(fallen.beginFightHpAndAtt.att)];
    return hp + att > 0 ? { targets: [this], hp, att, isTalent: true } : null;
  }

  override *perform(aim: Aim): Steps {
    if (aim.isTalent) yield this.gain(aim.hp, aim.att);
    else if (aim.type === 'percentage') yield* this._kindle(aim.subType);
    else if (aim.type === 'summon') yield* this._call(aim);
    else yield* this._strike(aim);
  }

  private *_kindle(more: number): Steps {
    this._power += more;
    yield this.playFaGuangAni();
    this.refreshUI();
  }
  private *_call({ index, summons }: Aim): Steps {
    this.sound('fruit/burnfruits_zhaohuan');
    this.playSkillSkeAni();
    yield 0.88;
    const { clock, stage } = this.battle;
    clock.after(0.5, () => stage.shake());
    yield* this.ZhaoHuan(index, summons, { staysWhole: true, look: 'burnfruitsEff' });
  }
  *strikeAll({ targets, harm }: Aim): Steps {
    const { stage } = this.battle;
    this.sound('fruit/burnfruits_aoe');
    this.playSkillSkeAni();
    yield 0.88;
    targets[0]?.effect('burnfruitsStrikeEff');
    stage.effect('burnfruitsEff2', null, { isLeft: !this.isLeft });
    yield 0.67;
    stage.shake();
    yield 1.16;
    yield this.together(targets, (target) => this.strike(target, harm));
  }
  private *_strike(aim: Aim): Steps {
    const [target] = aim.targets;
    if (!target) return;
    yield* this.strikeAll(aim);
    if (target.isDie || target.isBoss) return;
    target.setBuffState(BuffType.Temp, {
      foodSkillTime: FoodSkillTime.None,
      foodState: FoodType.Categories_YiShang,
      parameter: [this.s.weakness, 0, PlantCategories.Ghost],
    });
    yield this.playSkillSkeAni();
    target.refreshUI();
  }

  override getOtherData(): number {
    return this._power;
  }
  override initOtherData(other: unknown): void {
    this._power = typeof other === 'number' && other > 0 ? other : 1;
  }
  override clearOther(): void {
    this._events = 0;
    this.firstHarm = 0;
  }
  override ownMark(): UnitMark {
    return { picture: 'buff_power', count: this._power };
  }
}

import type { SplashResult } from '#src/battle/core/events';
import type { Deed } from '#src/battle/core/record/writing';
import { FoodType, SkillTime } from '#src/enums/skill';
import { HarmType } from './damage';
import { EFFECTS } from './effects';
import type { Plant } from './Plant';
import { ROW_SIZE } from './records';
import { topic } from './topic';

/** Seconds until a unit falls that a splash has killed, and until the number of its damage rises. */
export const { seconds: FALL_SECONDS, strikesAt: NUMBER_SECONDS } = EFFECTS.zzEff;

interface Splash {
  /** Damage for each unit behind the struck one. */
  values: readonly number[];
  /** The unit that counts as their killer. */
  killer: Plant;
  /** Returns the factor of a hit. It is called for each hit. */
  times?: () => number;
}

/** The splash of a blow: the damage that it does to units behind the one that it strikes. */
export const splashing = topic({
  attSputtering(struck: Plant): SplashResult | null {
    if (this.agaveSputtering?.isValid) return this._agaveSplash(struck);
    const { attOff, maxAtt } = this.getMaxXiGuaZiParam();
    const values = attOff.map((percent) => {
      const value = Math.ceil((this.getAtt() * percent) / 100);
      return maxAtt > 0 ? Math.min(maxAtt, value) : value;
    });
    return this._splash(struck, { values, killer: values.length > 1 ? struck : this });
  },

  /** A silenced unit's blow splashes nobody, but uses the can all the same. */
  _agaveSplash(struck: Plant): SplashResult | null {
    const agave = this.agaveSputtering!;
    const values = Array.from({ length: this.isHaveSilence() ? 0 : Math.min(ROW_SIZE, agave.attCount) }, (_, k) =>
      Math.min(agave.maxAtt, Math.ceil((this.getAtt() * (agave.percent - k * agave.reducePercent)) / 100)),
    );
    const result = this._splash(struck, { values, killer: struck, times: () => this.agaveHarmTimes() });
    if (--agave.validCount <= 0) this.removeAgaveSputteringBuff(false);
    return result;
  },

  _splash(struck: Plant, { values, killer, times }: Splash): SplashResult | null {
    const plantsArr: Plant[] = [];
    const harmArr: number[] = [];
    let target = struck.behind;
    const deed: Deed = { unit: this, type: 'sputtering_attack' };
    const over = target && this.battle.recorder?.begin(deed);
    for (const value of values) {
      if (!target) break;
      const next: Plant | null = target.behind;
      const { hurtNum, isCritica } = this.calcCriticalHitNum(value, false, HarmType.sputteringAtt);
      deed.critical ||= isCritica;
      harmArr.push(this._splashOne(target, hurtNum * (times?.() ?? 1), isCritica, killer));
      plantsArr.push(target);
      target = next;
    }
    over?.();
    return plantsArr.length > 0 ? { plantsArr, harmArr } : null;
  },

  /** Splashes a single unit. If that kills the unit, it falls a little later. */
  _splashOne(target: Plant, harm: number, isCritical: boolean, killer: Plant): number {
    const { battle } = this;
    const { clock, stage } = battle;
    const hasShell = target.isHaveGuoKeBuff();
    stage.effect('zzEff', target);
    const hit = target.skillAttPlantTemp(this, -harm, 0, { isFloating: false, isSplash: true, tellsBlock: false });
    if (hasShell) stage.float(target, 'blocked', '', NUMBER_SECONDS);
    else stage.float(target, isCritical ? 'critical' : 'damage', hit.damage, NUMBER_SECONDS);
    if (!hit.hasDied) return hit.damage;
    battle.PlantEvent({ eventTime: SkillTime.SelfDie, plant: target, isAendToTop: true, param: this }, target.isLeft);
    clock.after(FALL_SECONDS, () => {
      if (target.isValid && target.isDie) clock.run(target.chuSi(killer, { tellsOwnDeath: false }));
    });
    return hit.damage;
  },

  /** All splash states of the unit, taken together: the percent of its attack for each unit, and the most it takes. */
  getMaxXiGuaZiParam(): { attOff: number[]; maxAtt: number } {
    const states = this.getFoodDatas(FoodType.xiguazi).map(({ parameter }) => parameter ?? []);
    const most = (at: number): number => Math.max(0, ...states.map((numbers) => numbers.at(at) ?? 0));
    const count = Math.min(ROW_SIZE, most(-3));
    const [first = [], ...others] = states.map((numbers) => numbers.slice(1, -3).slice(0, ROW_SIZE));
    let best = 0;
    for (const list of others)
      for (const percent of list)
        if (percent > best && first.filter((other) => percent > other).length === list.length) best = percent;
    const attOff = first.slice(0, count);
    while (attOff.length < count) attOff.push(best || (first[0] ?? 0));
    return { attOff, maxAtt: most(-2) };
  },
});

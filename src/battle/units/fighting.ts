import type { SplashResult } from '#src/battle/core/events';
import type { FloatLook } from '#src/battle/core/Stage';
import type { Steps } from '#src/battle/core/steps';
import { FoodType, SkillTime } from '#src/enums/skill';
import { HarmType, type HitOptions } from './damage';
import type { Plant } from './Plant';
import { topic } from './topic';

/** What a unit takes from a blow, and what its own blow does besides. */
export interface Blow {
  damage: number;
  /** The attacker's attack before anything changed it. */
  realAtt: number;
  splash: SplashResult | null;
}

export interface Splash {
  /** Damage for each unit in turn. */
  values: readonly number[];
  /** How many units it reaches. */
  count: number;
  /** Who is told to have killed them. */
  killer: Plant;
  /** Multiplies a hit; asked for each. */
  times?: () => number;
}

/** The exchange of the two in front, and what it throws at those behind them. */
export const fighting = topic({
  /** Takes a blow: booked at once, then the unit's own lunge is seen and its splash lands. */
  *attPlant(attacker: Plant): Steps<Blow> {
    const { world } = this.battle;
    const { attNum, realAtt, isCritica } = this.getSelfCurrntAttNum(attacker, true);
    this._currentAttCritical = isCritica;
    this._fantanHp += Math.ceil(attNum / 2);
    this.addTempData(-attNum, 0);
    world.tell('skillHarm', attacker, attNum);
    if (attacker.isLeft) world.tell('clash');
    yield* this.playAttAni();
    const splash = this.attSputtering(attacker);
    this.doAttOverCb();
    return { damage: attNum, realAtt, splash };
  },

  /** The two in front are about to strike each other. */
  beforeExchange(_other: Plant): void {},

  /** How the number of a blow on this unit looks. */
  blowLook(attacker: Plant): FloatLook {
    if (this._currentAttCritical) return 'critical';
    const school = this.getFoodData(FoodType.Categories_YiShang)?.parameter?.[2];
    return school && attacker.isCategories(school) ? 'school' : 'damage';
  },

  *playAttAni(): Steps {
    yield this.battle.stage.clip(this, 'attack_gj');
  },

  /** Back to its place; a shell that took a blow breaks there. */
  *backPos(blocked: number): Steps {
    yield this.battle.stage.clip(this, 'attack_hl');
    if (this.isHaveGuoKeBuff()) yield this.removeGuoKeBuff(blocked);
  },

  *playDieAni(): Steps {
    yield this.battle.stage.clip(this, 'attack_fei');
    this.battle.stage.vanish(this, 0);
  },

  *playZhongDuDie(): Steps {
    this.battle.stage.sound('game/jifei');
    yield this.battle.stage.vanish(this, 0.3);
  },

  /** The splash of this unit's blow on those behind the unit that it struck. */
  attSputtering(struck: Plant): SplashResult | null {
    const agave = this.agaveSputtering;
    if (agave?.isValid) {
      const values: number[] = [];
      for (let k = 0; k < agave.attCount && !this.isHaveSilence(); k++) {
        const percent = agave.percent - k * agave.reducePercent;
        values.push(Math.min(agave.maxAtt, Math.ceil((this.getAtt() * percent) / 100)));
      }
      const splash = this.splashOn(struck, {
        values,
        count: values.length,
        killer: struck,
        times: () => this.agaveHarmTimes(),
      });
      if (--agave.validCount <= 0) this.removeAgaveSputteringBuff(false);
      return splash;
    }
    const own = this.getMaxXiGuaZiParam();
    if (own.attNum <= 0 || this.isHaveSilence()) return null;
    const values = own.attOff.map((percent) => {
      const value = Math.ceil((this.getAtt() * percent) / 100);
      return own.maxAtt > 0 ? Math.min(own.maxAtt, value) : value;
    });
    return this.splashOn(struck, { values, count: own.attNum, killer: own.attNum > 1 ? struck : this });
  },

  /** A rune may multiply the splash of the agave can, anew for each unit. */
  agaveHarmTimes(): number {
    return 1;
  },

  splashOn(struck: Plant, { values, count, killer, times }: Splash): SplashResult | null {
    const { battle } = this;
    const plantsArr: Plant[] = [];
    const harmArr: number[] = [];
    let target = battle.getLeftOnePlant(struck);
    for (let k = 0; k < count && target; k++) {
      const behind: Plant | null = battle.getLeftOnePlant(target);
      const { hurtNum } = this.calcCriticalHitNum(values[k] ?? 0, false, HarmType.sputteringAtt);
      const hit = target.skillAttPlantTemp(this, -hurtNum * (times?.() ?? 1), 0, { isFlinching: false });
      battle.stage.effect('zzEff', target);
      if (hit.hasDied)
        battle.PlantEvent(
          { eventTime: SkillTime.SelfDie, plant: target, isAendToTop: true, param: this },
          target.isLeft,
        );
      this._finishSplashed(target, killer);
      plantsArr.push(target);
      harmArr.push(hit.damage);
      target = behind;
    }
    return plantsArr.length > 0 ? { plantsArr, harmArr } : null;
  },

  /** Whom the splash has killed falls a little later. */
  _finishSplashed(target: Plant, killer: Plant): void {
    const { clock } = this.battle;
    clock.after(SPLASH_SECONDS, () => {
      if (target.isValid && target.isDie) clock.run(target.chuSi(killer, { tellsOwnDeath: false }));
    });
  },

  /** All splash states of the unit, taken together. */
  getMaxXiGuaZiParam(): { time: number; attOff: number[]; attNum: number; maxAtt: number } {
    const states = this.getFoodDatas(FoodType.xiguazi).map(({ parameter }) => parameter ?? []);
    const result = { time: -2, attOff: [] as number[], attNum: -2, maxAtt: -2 };
    const offsets = states.map((numbers) => numbers.slice(1, -3));
    for (const numbers of states) {
      result.time = Math.max(result.time, numbers[0] ?? -2);
      result.attNum = Math.max(result.attNum, numbers.at(-3) ?? -2);
      result.maxAtt = Math.max(result.maxAtt, numbers.at(-2) ?? -2);
    }
    const [first = [], ...later] = offsets;
    let best = 0;
    for (const list of later)
      for (const percent of list)
        if (percent > best && first.filter((other) => percent > other).length === list.length) best = percent;
    const all = best > 0 ? [...first, ...Array<number>(Math.max(0, result.attNum)).fill(best)] : [...first];
    const count = Math.max(0, result.attNum);
    while (all.length < count) all.push(all[0] ?? 0);
    result.attOff = all.slice(0, count);
    return result;
  },

  /** A skill's hit with all that follows from it, the death included. Answers the damage. */
  *strike(target: Plant, harm: number, options: HitOptions = {}): Steps<number> {
    if (!target.isValid || target.isDie) return 0;
    const hit = target.skillAttPlantTemp(this, -harm, 0, { isPlantSkill: true, ...options });
    if (hit.hasDied) yield* target.chuSi(this);
    else if (hit.seconds > 0) yield hit.seconds;
    return hit.damage;
  },
});

const SPLASH_SECONDS = 0.58;

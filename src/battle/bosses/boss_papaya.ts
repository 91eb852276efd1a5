import type { Harm, HarmType } from '#src/battle/units/damage';
import {
  type Aim,
  type Plan,
  type Plant,
  type Power,
  type SkillCall,
  SkillTime,
  type Steps,
  type UnitMark,
} from '#src/battle/units/kit';
import { challenger, Difficulty } from './ChallengeBossPlant';

export enum PlantState {
  Noraml = 0,
  Weak = 1,
  Rage = 2,
}

/** Shares of its full health at which its temper changes. */
const RAGE = 0.1;
const CALM = 0.3;
const FRESH = 0.6;
const WHOLE_FIGHT = 9_999_999;
/** Seconds until its bombs leave, and seconds of their flight. */
const TAKING_AIM = 0.2;
const FLIGHT = 0.83;

const powers: Partial<Record<PlantState, readonly Power[]>> = {
  [PlantState.Weak]: ['weakness'],
  [PlantState.Rage]: ['rage'],
};
const marks: Partial<Record<PlantState, UnitMark>> = {
  [PlantState.Weak]: { picture: 'buff_plantState', count: 0 },
  [PlantState.Rage]: { picture: 'buff_anger', count: 0 },
};

/** Silences the whole row. The healthier it is, the more hits hurt it; near its end they take only a few points. */
export class boss_papaya extends challenger(['rounds', 'harm', 'fresh', 'tired', 'last'], {
  lunatic: ['harm', 'fresh', 'tired', 'last', 'rage'],
}) {
  override skillTime = [SkillTime.GameBeginPre, SkillTime.SelfHunt];
  override size = 1.8;
  _plantState = PlantState.Noraml;
  _maxHP = 0;

  override onInitOver(): void {
    this._maxHP = this.getHp();
  }

  override plan({ skillTime }: SkillCall): Plan | null {
    if (this.isDie) return null;
    const { rounds, harm } = this.s;
    if (skillTime === SkillTime.GameBeginPre) {
      const silenceRounds = this.difficulty === Difficulty.lunatic ? WHOLE_FIGHT : rounds;
      return { targets: this.foes(), harm, silenceRounds };
    }
    const left = this.getHp() / this._maxHP;
    this._changePlantState(left < RAGE ? PlantState.Rage : left < CALM ? PlantState.Noraml : PlantState.Weak);
    return null;
  }

  override *perform({ targets, harm, silenceRounds }: Aim): Steps {
    yield this.playSkillSkeAni('faguang');
    this.sound('fruit/ship');
    this.battle.clock.after(TAKING_AIM + FLIGHT, () => this._changePlantState(PlantState.Weak));
    yield this.shoot(
      targets,
      (target) => {
        target.addSilence(silenceRounds, this);
        return this.strike(target, harm, { look: 'ldEff' });
      },
      {
        pose: 'skill',
        look: 'papayaShotEff',
        delay: TAKING_AIM,
        gap: 0,
        seconds: FLIGHT,
        sound: null,
        landing: 'fruit/silence',
      },
    );
  }

  override calculateHarmTimes(value: number, attacker: Plant | null, kind: HarmType, consume = true): Harm {
    const harm = super.calculateHarmTimes(value, attacker, kind, consume);
    const size = Math.abs(harm.hurtNum);
    return size === 0 ? harm : { ...harm, hurtNum: Math.sign(harm.hurtNum) * this._felt(size) };
  }

  private _felt(harm: number): number {
    const { fresh, tired, last } = this.s;
    const left = this.getHp() / this._maxHP;
    if (left < RAGE) return last;
    return left < CALM ? harm : Math.ceil(harm * (left < FRESH ? tired : fresh));
  }

  _changePlantState(state: PlantState): void {
    if (state === this._plantState) return;
    this._plantState = state;
    if (state === PlantState.Rage) {
      this.sound('fruit/rage');
      this.effect('bossPapayaEff');
      const { rage } = this.s;
      if (rage > 0) this.gain(0, rage);
    }
    this.refreshUI();
  }

  override get powers(): readonly Power[] {
    return powers[this._plantState] ?? [];
  }
  override ownMark(): UnitMark | null {
    return marks[this._plantState] ?? null;
  }
}

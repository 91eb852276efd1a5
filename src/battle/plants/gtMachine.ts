import { gtMachineRune } from '#src/battle/runes/gtMachineRune';
import { HarmType } from '#src/battle/units/damage';
import {
  type Aim,
  BuffType,
  FoodSkillTime,
  FoodType,
  named,
  type Plan,
  Plant,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';
import { TempSputteringType } from '#src/battle/units/status';

const talent = ['shellAt', 'splashAt', 'percent', 'units', 'luckAt', 'luck'] as const;

interface Kept {
  time: number;
  gtNum: number;
}

/** Answers the cans that others eat with one of its own. Its talent counts them, and arms it for the coming fight. */
export class gtMachine extends named(Plant, ['att', 'hp', 'uses'], talent) {
  override skillTime = [SkillTime.TeamOneEatGT];
  /** Cans that others have eaten in this preparation. */
  private _gtNum = 0;

  override plan(): Plan | null {
    const { luckAt, shellAt, splashAt } = this.t;
    const times = [shellAt, splashAt, luckAt].lastIndexOf(++this._gtNum) + 1;
    const { att, hp } = this.takeUse() ? this.s : { att: 0, hp: 0 };
    return att + hp + times > 0 ? { targets: [this], att, hp, times } : null;
  }

  /** The more cans others have eaten, the more it gets at once: a shell, then also a splash, then also luck. */
  override *perform({ hp, att, times }: Aim): Steps {
    if (hp + att > 0) {
      this.sound('fruit/gtMachine');
      this.playSkillSkeAni('skill', 2);
      yield 0.2;
      yield this._throwCan(hp, att);
      yield* this.ownRune(gtMachineRune)?.fillCan() ?? [];
    }
    let shown = 0;
    const giveShell = (): void => {
      shown = this.addGuoKeBuff();
    };
    const gifts = [() => this._giveLuck(), () => this._giveSplash(), giveShell];
    for (const give of gifts.slice(gifts.length - times)) {
      yield this._throwCan(0, 0);
      give();
    }
    yield shown;
  }

  private _throwCan(hp: number, att: number) {
    return this.shoot([this], () => this.eatThrownGT(hp, att), { pose: null, delay: 0, look: 'gtMachineEff' });
  }
  private _giveSplash(): void {
    const { percent, units } = this.t;
    const splash = { time: 1, attOff: Array<number>(units).fill(percent), attNum: units, maxAtt: -1 };
    this.addSputteringBuff(TempSputteringType.plantTalent, splash, BuffType.Temp);
  }
  private _giveLuck(): void {
    const parameter = [this.t.luck / 100, 100, HarmType.all];
    this.setBuffState(BuffType.Temp, {
      foodSkillTime: FoodSkillTime.None,
      foodState: FoodType.criticalHit,
      parameter,
    });
  }

  override clearOther(): void {
    this._gtNum = 0;
  }
  override getOtherData(): Kept {
    return { time: this._beizhanSkillCount, gtNum: this._gtNum };
  }
  override initOtherData(other: unknown): void {
    const { time = 0, gtNum = 0 } = (other ?? {}) as Partial<Kept>;
    this._beizhanSkillCount = time;
    this._gtNum = gtNum;
  }
}

import { dljRune } from '#src/battle/runes/growingRunes';
import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** When enough of its row have died, the foremost of the others get poison and health. */
export class dlj extends named(Plant, ['deaths', 'count', 'hp']) {
  override skillTime = [SkillTime.TeamOneDie];
  private _deaths = 0;

  override plan(): Plan | null {
    const { deaths, count, hp } = this.s;
    if (this.isDie || ++this._deaths < deaths || this._skillTimes >= this.M) return null;
    this._deaths = 0;
    this._skillTimes++;
    return { targets: this.team().slice(0, count), hp };
  }

  override *perform({ targets, hp }: Aim): Steps {
    this.sound('fruit/dlj');
    yield this.playSkillSkeAni();
    yield this.together(targets, (mate) => this._charge(mate, hp), 0.1);
    yield* this.ownRune(dljRune)?.grow() ?? [];
  }

  private *_charge(mate: Plant, hp: number): Steps {
    yield mate.effect('dljEff');
    if (!mate.isValid || mate.isDie) return;
    mate.addZhongDuBuff(true);
    mate.gain(hp, 0);
  }

  override clearOther(): void {
    this._deaths = 0;
  }
}

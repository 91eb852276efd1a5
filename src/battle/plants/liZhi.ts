import { type Aim, KePlant, named, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';

/** Every few deaths in its row the foremost unit gets a shell. */
export class liZhi extends named(KePlant, ['times']) {
  override skillTime = [SkillTime.TeamOneDie];
  private _deaths = 0;

  override plan(): Plan | null {
    if (this.isDie || ++this._deaths < this.M) return null;
    this._deaths = 0;
    const [foremost] = this.team();
    if (!foremost || foremost === this || this._skillTimes >= this.s.times) return null;
    this._skillTimes++;
    return { targets: [foremost] };
  }

  override *perform({ targets }: Aim): Steps {
    const shot = { pose: 'skill', sound: 'fruit/gain', look: 'longanEff' } as const;
    yield this.shoot(targets, (target) => target.addGuoKeBuff(), shot);
  }

  override clearOther(): void {
    this._deaths = 0;
  }
}

import {
  type Aim,
  named,
  type Plan,
  Plant,
  type SkillCall,
  SkillTime,
  type Steps,
  type UnitMark,
} from '#src/battle/units/kit';

/** Takes its killer with it. Whoever it comes back as has only the uses that are left. */
export class mushroom extends named(Plant, ['kills']) {
  override skillTime = [SkillTime.SelfDie];
  override materName = 'InnerGlow_dumogu';
  private _kills = { count: 0 };

  override plan({ param }: SkillCall): Plan | null {
    const killer = param instanceof Plant ? param : null;
    const isOut = !killer || killer.isDie || killer.isLeft === this.isLeft || killer.resistsPoison();
    if (isOut || this._kills.count >= this.s.kills) return null;
    return { targets: [killer] };
  }

  override *perform({ targets }: Aim): Steps {
    this._kills.count++;
    this.wither(0);
    yield this.together(targets, (killer) => this._poison(killer));
  }
  private *_poison(killer: Plant): Steps {
    yield killer.effect('mushroomEff');
    this.sound('game/attedOnZhongDu');
    if (killer.isValid && !killer.isDie) yield* killer.chuSi(this);
  }

  override relife(dead: Plant): void {
    if (dead instanceof mushroom) this._kills = dead._kills;
  }
  override clearOther(): void {
    this._kills = { count: 0 };
  }
  override ownMark(): UnitMark | null {
    return this._kills.count < this.s.kills ? { picture: 'buff_duqi', count: 0 } : null;
  }
}

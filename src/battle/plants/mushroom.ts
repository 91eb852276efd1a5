import {
  ActionPlant,
  type Aim,
  named,
  type Plan,
  Plant,
  type SkillCall,
  SkillTime,
  type Steps,
  type UnitMark,
} from '#src/battle/units/kit';

const { tower_helpAgave, tower_helpPear } = ActionPlant;

/** Whether the killer survives its poison. Bosses always do, and helpers in the tower. */
const withstands = (killer: Plant): boolean =>
  killer.isBoss ||
  killer.resistsPoison() ||
  (killer.plantType <= tower_helpPear && killer.plantType >= tower_helpAgave);

/** Takes its killer with it. When it comes back, it has only the uses that were left. */
export class mushroom extends named(Plant, ['kills']) {
  override skillTime = [SkillTime.SelfDie];
  private _kills = { count: 0 };

  override plan({ param }: SkillCall): Plan | null {
    const killer = param instanceof Plant ? param : null;
    if (!killer || killer.isDie || killer.isLeft === this.isLeft || withstands(killer)) return null;
    if (this._kills.count >= this.s.kills) return null;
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
    yield 0.08;
    if (killer.isValid && !killer.isDie) yield* killer.chuSi(this, { isAnimated: false });
    yield 0.52;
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

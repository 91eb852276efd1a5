import {
  type Aim,
  atLeastOne,
  COPIES_FOR_SUPER,
  DiaoLinPlant,
  named,
  type Plan,
  type Plant,
  PlantCategories,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

/** Brings back the ghosts of its row that have died before it. */
export class pansy extends named(DiaoLinPlant, ['count']) {
  override skillTime = [SkillTime.SelfDie, SkillTime.TeamOneDie];
  private _fallen: Plant[] = [];
  private _isCalled = false;

  override plan({ skillTime, trigger }: SkillCall): Plan | null {
    if (skillTime !== SkillTime.SelfDie) {
      if (!this.isDie && trigger?.isCategories(PlantCategories.Ghost)) this._fallen.push(trigger);
      return null;
    }
    if (this._isCalled) return null;
    const eatNum = this.isSuperPlant() ? COPIES_FOR_SUPER : 0;
    const back = this._fallen.slice(0, Math.min(this.s.count, this.freePlaces()));
    const summons = back.map((ghost) => ({ name: ghost.name, eatNum, cultivateLV: this._ghostStar(ghost) })).reverse();
    return { summons, index: 0 };
  }
  /** An opponent's ghosts come back with the stars of the player's own cards. */
  private _ghostStar({ plantType, star }: Plant): number {
    const { mode, world } = this.battle;
    return this.isLeft ? star : world.cards.level(plantType, mode, star) || 1;
  }

  override *perform({ index, summons }: Aim): Steps {
    const dead = this._fallen.slice(0, summons.length).reverse();
    yield* this.ZhaoHuan(index, summons, { delay: 0, dead, setup: atLeastOne });
  }

  override get witheringPose(): string {
    return 'skill';
  }
  /** A pansy that was itself summoned brings nobody back. */
  override onSummoned(_summoner: Plant, isRevival: boolean): void {
    this._isCalled = !isRevival;
  }
  override clearOther(): void {
    this._fallen = [];
  }
}

import type { Steps } from '#src/battle/core/steps';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import type { Plant } from './Plant';
import { topic } from './topic';

export interface Dying {
  /** False leaves out the fade. Steps that wait for the death then go on before any unit hears of it. */
  isAnimated?: boolean;
  tellsOwnDeath?: boolean;
}

/** How a unit dies of anything but a blow, and how it withers. */
export const dying = topic({
  *chuSi(killer: Plant | null, { isAnimated = true, tellsOwnDeath = true }: Dying = {}): Steps {
    const { clock, mode, stage } = this.battle;
    this.isDie = true;
    const hp = this.getHp();
    // Health lost in this way doesn't count as damage to the world's boss.
    if (hp > 0 && mode === GAMEMODE.worldBoss) this._platData.tempData.hp -= hp;
    else if (hp > 0) this.addTempData(-hp, 0);
    if (isAnimated) {
      stage.effect('dieSmokeEff', this);
      yield stage.vanish(this, 0.1);
      if (tellsOwnDeath) this.plantEventTeamOneDie(killer);
      this._tellKill(killer);
      return;
    }
    stage.vanish(this, 0);
    clock.after(0, () => {
      this._tellKill(killer);
      if (tellsOwnDeath) this.plantEventTeamOneDie(killer);
    });
  },

  plantEventTeamOneDie(killer: Plant | null): void {
    this.battle.PlantEvent(
      { eventTime: SkillTime.TeamOneDie, plant: this, param: killer, isAendToTop: true },
      this.isLeft,
    );
  },

  _tellKill(killer: Plant | null): void {
    if (!killer) return;
    const param = { diePlant: this, dieOtherPlant: null };
    const eventTime = killer.isLeft === this.isLeft ? SkillTime.KilledByTeamMate : SkillTime.KilledEnemy;
    this.battle.PlantEvent({ eventTime, plant: killer, param }, !this.isLeft);
  },

  /**
   * Shows the withering, once in a fight. A plant with a death skill also tells its row, each time; one that was only
   * asked for that skill just glows, and lives on.
   */
  *playDiaoLinAni(isLast = true): Steps {
    const { stage, world } = this.battle;
    if (this.isDiaoLinPlant()) {
      this.battle.PlantEvent(
        {
          eventTime: SkillTime.TeamMateDiaoLin,
          plant: this,
          isAendToTop: true,
          param: { count: 1, isFromConvallaria: this._askedBy as Plant | null },
        },
        this.isLeft,
      );
      world.tell('withered', this);
      if (this._askedBy) {
        yield stage.effect('convallariaEff', this);
        return;
      }
    }
    if (this._playedDiaolin) return;
    this._playedDiaolin = isLast;
    stage.effect('nomalDiaolingEff1', this, { part: 'ground' });
    stage.effect('nomalDiaolingEff2', this, { part: 'ground' });
    yield stage.clip(this, 'sw_dl');
    stage.vanish(this, 0);
  },
  /** Shows the unit withering, again at each repeat. Returns the seconds until its skill begins, for `yield`. */
  wither(seconds: number): number {
    this.battle.clock.run(this.playDiaoLinAni(false));
    return seconds;
  },
  resetFlag_playedDiaolin(): void {
    this._playedDiaolin = false;
  },
});

import type { Steps } from '#src/battle/core/steps';
import { SkillTime } from '#src/enums/skill';
import type { Plant } from './Plant';
import { topic } from './topic';

export interface Dying {
  /** Seen; its own death is told before the kill. */
  isAnimated?: boolean;
  tellsOwnDeath?: boolean;
}

/** How a unit dies of anything but a blow, and how it withers. */
export const dying = topic({
  *chuSi(killer: Plant | null, { isAnimated = true, tellsOwnDeath = true }: Dying = {}): Steps {
    const { stage } = this.battle;
    this.isDie = true;
    const hp = this.getHp();
    if (hp > 0) this._platData.tempData.hp -= hp;
    if (isAnimated) {
      stage.effect('dieSmokeEff', this);
      yield stage.vanish(this, 0.1);
      if (tellsOwnDeath) this.plantEventTeamOneDie(killer);
      this._tellKill(killer);
    } else {
      stage.vanish(this, 0);
      this._tellKill(killer);
      if (tellsOwnDeath) this.plantEventTeamOneDie(killer);
    }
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

  /** Once in a fight. */
  *playDiaoLinAni(): Steps {
    if (this._playedDiaolin) return;
    this._playedDiaolin = true;
    const { stage } = this.battle;
    stage.effect('nomalDiaolingEff1', this, { part: 'ground' });
    stage.effect('nomalDiaolingEff2', this, { part: 'ground' });
    yield stage.clip(this, 'sw_dl');
    stage.vanish(this, 0);
  },
  resetFlag_playedDiaolin(): void {
    this._playedDiaolin = false;
  },

  /** Does the side's black rose grant one more run of a death skill? */
  *checkDiaoLinLunchTime(repeatIdx: number): Steps<boolean> {
    if (this.battle.isPlayingBack()) return false;
    const rose = this.battle.getAllPlants(this.isLeft).findLast((unit) => unit?.canGrantRepeats());
    if (!rose?.grantsRepeat(repeatIdx)) return false;
    yield rose.playSkillSkeAni();
    return true;
  },
  /** Only a living black rose that may speak. */
  canGrantRepeats(): boolean {
    return false;
  },
  grantsRepeat(_repeatIdx: number): boolean {
    return false;
  },
});

import type { Steps } from '#src/battle/core/steps';
import { BossPlant } from './BossPlant';

/** The base of the world's bosses, whose table rows have a group of numbers for each skill. */
export abstract class WorldBossPlant extends BossPlant {
  private _bossSkillParam_N: number[][] | null = null;

  /** The numbers of each skill. */
  get skillGroups(): readonly (readonly number[])[] {
    this._bossSkillParam_N ??= (this.battle.world.tables.boss(this.plantType)?.skillv1 ?? '')
      .split(',')
      .map((group) => group.split('|').map(Number));
    return this._bossSkillParam_N;
  }

  override getConfigM(): number {
    return Number(this.battle.world.tables.boss(this.plantType)?.superNum1 ?? 0);
  }

  override *playDieAni(): Steps {
    const { stage } = this.battle;
    yield stage.clip(this, 'attack_hl');
    yield stage.skeleton(this, 'die');
  }
}

import { Node } from '#engine';
import type { EffectName } from './effects';
import { topic } from './topic';

/** How a unit is shown. */
export const showing = topic({
  /** The node that shows the unit; without a screen, a bare one. */
  get node(): Node {
    this._node ??= new Node(this.name);
    return this._node;
  },
  set node(node: Node) {
    this._node = node;
  },

  /** The place at which the unit always stands, whoever stands ahead; null for units that close up. */
  get fixedPlace(): number | null {
    return null;
  },
  /** Whether the unit never walks when its row closes up, like the boss of a level. */
  get staysPut(): boolean {
    return this.isBoss && this.battle.isBossLv();
  },

  /** Drops into its place in the fight, and jumps for joy. Returns the seconds until it stands. */
  enter(x: number, delay: number): number {
    const { clock, stage } = this.battle;
    clock.after(delay + 0.25, () => stage.skeleton(this, 'win'));
    return stage.drop(this, x, delay);
  },

  playFaGuangAni(): number {
    return this.isDie ? 0 : this.battle.stage.skeleton(this, 'faguang');
  },
  playSkillSkeAni(name = 'skill', speed = 1): number {
    return this.battle.stage.skeleton(this, name, 1, speed);
  },
  sound(name: string): void {
    this.battle.stage.sound(name);
  },
  /** Shows an effect on the unit, in front of it. Returns the seconds that it takes. */
  effect(name: EffectName): number {
    return this.battle.stage.effect(name, this);
  },
  refreshUI(): void {
    this.battle.stage.refresh(this);
  },

  /** Removes the unit from the battle for good. Steps that wait for it still go on. */
  destroy(): void {
    if (!this.isValid) return;
    this.isValid = false;
    this.battle.stage.remove(this);
    this._node?.destroy();
  },
});

import { Node } from '#engine';
import type { EffectName } from './effects';
import { topic } from './topic';

/** What others ask of how the unit looks. */
export const showing = topic({
  /** Its view; without a screen a bare one. */
  get node(): Node {
    this._node ??= new Node(this.name);
    return this._node;
  },
  set node(node: Node) {
    this._node = node;
  },

  /** Some stand at one place of the row, whoever stands ahead. */
  get fixedPlace(): number | null {
    return null;
  },
  /** The boss of a level doesn't walk. */
  get staysPut(): boolean {
    return this.isBoss && this.battle.isBossLv();
  },

  /** Comes into the fight. Answers how long it takes. */
  enter(x: number, delay: number): number {
    return this.battle.stage.drop(this, x, delay);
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
  /** On the unit, in front of it. Answers how long it takes. */
  effect(name: EffectName): number {
    return this.battle.stage.effect(name, this);
  },
  refreshUI(): void {
    this.battle.stage.refresh(this);
  },

  /** It leaves the battle, and whoever waits for it goes on. */
  destroy(): void {
    if (!this.isValid) return;
    this.isValid = false;
    this.battle.stage.remove(this);
    this._node?.destroy();
  },
});

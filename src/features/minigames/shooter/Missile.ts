import type { Vec2 } from '#engine';
import type { MowingZombie } from './MowingZombie';
import { touchedAt } from './touching';

const SPEED = 1000;

/** What flies over the field and hits each zombie in its way once. Its place is its middle. */
export abstract class Missile {
  abstract readonly width: number;
  abstract readonly height: number;
  x = 0;
  y = 0;
  damage = 0;
  isFlying = false;
  protected readonly way: Vec2 = { x: 0, y: 0 };
  private readonly _struck = new Set<object>();

  protected launch(from: Vec2, wayX: number, wayY: number): void {
    this.x = from.x;
    this.y = from.y;
    this.way.x = wayX * SPEED;
    this.way.y = wayY * SPEED;
    this._struck.clear();
    this.isFlying = true;
  }

  /** Calls `hit` for each zombie in the way of this step, the nearest first, until the missile is used up. */
  gameTicker(dt: number, zombies: readonly MowingZombie[], border: number, hit: (zombie: MowingZombie) => void): void {
    const step = { x: this.way.x * dt, y: this.way.y * dt };
    const reach = { x: this.width / 2, y: this.height / 2 };
    const met: { zombie: MowingZombie; at: number }[] = [];
    for (const zombie of zombies) {
      if (zombie.isDie || this._struck.has(zombie.life)) continue;
      const at = touchedAt(this, step, reach, zombie);
      if (at !== null) met.push({ zombie, at });
    }
    for (const { zombie } of met.sort((a, b) => a.at - b.at)) {
      if (!this.isFlying) return;
      this._struck.add(zombie.life);
      hit(zombie);
      this.onHit();
    }
    this.x += step.x;
    this.y += step.y;
    if (this.x >= border + reach.x) this.isFlying = false;
  }

  protected onHit(): void {}
}

import { Missile } from './Missile';
import type { MowingPlayer } from './MowingPlayer';
import type { MowingZombie } from './MowingZombie';

/** Flies to where its target stood. */
export class MowingBullet extends Missile {
  readonly width = 28;
  readonly height = 18;
  /** How many zombies the bullet can still hit. */
  penetrate = 0;
  /** In degrees. */
  angle = 0;

  setData(zombie: MowingZombie, player: MowingPlayer): void {
    const from = { x: player.x + player.width / 2, y: player.y + player.height / 2 - 20 };
    const [x, y] = [zombie.middle - from.x, zombie.y + zombie.height / 2 - from.y];
    const length = Math.hypot(x, y);
    this.damage = player.attack;
    this.penetrate = player.penetrate;
    this.angle = (Math.atan2(y, x) * 180) / Math.PI;
    this.launch(from, x / length, y / length);
  }

  protected override onHit(): void {
    if (--this.penetrate <= 0) this.isFlying = false;
  }
}

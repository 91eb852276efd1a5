import { Missile } from './Missile';
import type { MowingPlayer } from './MowingPlayer';

/** The whirlwind: mows down whatever stands in its row. */
export class MowingSkill extends Missile {
  readonly width = 200;
  readonly height = 220;

  setData(player: MowingPlayer): void {
    this.damage = 100;
    const x = player.x + player.width / 2 + this.width / 2;
    this.launch({ x, y: player.y + player.height / 2 }, 1, 0);
  }
}

import { GameTimer } from './GameTimer';

const ATTACK_INTERVAL = 800;

/** The plant that shoots. `x` and `y` are the place of its feet. */
export class MowingPlayer {
  readonly x = -466;
  readonly y = -80;
  readonly width = 110;
  readonly height = 140;
  readonly maxHp = 100;
  hp = this.maxHp;
  attack = 3;
  /** How many zombies one bullet hits. */
  penetrate = 3;
  private readonly _attackTimer = new GameTimer(ATTACK_INTERVAL);

  /** Whether the next shot is due. Without a target it stays due. */
  gameTicker(dt: number): boolean {
    this._attackTimer.gameTick(dt * 1000);
    return this._attackTimer.tryFinishPeriod();
  }

  reload(): void {
    this._attackTimer.targetDelay = ATTACK_INTERVAL;
  }

  /** Takes damage; true when no health is left. */
  onBehit(damage: number): boolean {
    this.hp = Math.max(0, this.hp - damage);
    return this.hp === 0;
  }
}

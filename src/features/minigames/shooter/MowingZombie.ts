import { clamp, type RandomSource, type Rect, type Vec2 } from '#engine';
import { GameTimer } from './GameTimer';
import type { MowingPlayer } from './MowingPlayer';

const ZOMBIE_LOOKS = 4;

export type ZombieState = 'move' | 'attack' | 'die';

const HP = 10;
const SPEED = 100;
const ATTACK_INTERVAL = 1000;

/** Walks up to the player and bites. Its place is that of its feet. */
export class MowingZombie implements Rect {
  readonly width = 80;
  readonly height = 110;
  readonly attack = 2;
  /** One of `ZOMBIE_LOOKS`. */
  look = 0;
  /** Dead zombies are reused as new ones; this object tells their lives apart. */
  life: object = {};
  hp = 0;
  state: ZombieState = 'die';
  /** The x of the feet's middle. */
  middle = 0;
  y = 0;
  private _target: Vec2 = { x: 0, y: 0 };
  private _way: Vec2 = { x: 0, y: 0 };
  private readonly _attackTimer = new GameTimer();

  /** The left edge. */
  get x(): number {
    return this.middle - this.width / 2;
  }

  get isDie(): boolean {
    return this.state === 'die';
  }

  init(player: MowingPlayer, random: RandomSource): void {
    this.look = Math.floor(random() * ZOMBIE_LOOKS);
    this.life = {};
    this.hp = HP;
    this.middle = 840;
    this.y = -220 + Math.floor(random() * 310);
    const high = player.y + player.height / 2;
    this._target = {
      x: player.x + player.width / 2 + this.width / 2,
      y: clamp(this.y, high - this.height, high),
    };
    const [x, y] = [this._target.x - this.middle, this._target.y - this.y];
    const length = Math.hypot(x, y);
    this._way = { x: (x / length) * SPEED, y: (y / length) * SPEED };
    this.state = 'move';
  }

  /** Moves the zombie on by `dt` seconds; true when it bites now. */
  gameTicker(dt: number): boolean {
    if (this.state === 'move') this._walk(dt);
    else if (this.state === 'attack') {
      this._attackTimer.gameTick(dt * 1000);
      if (this._attackTimer.tryFinishPeriod()) {
        this._attackTimer.targetDelay = ATTACK_INTERVAL;
        return true;
      }
    }
    return false;
  }

  private _walk(dt: number): void {
    this.middle += this._way.x * dt;
    this.y += this._way.y * dt;
    if (this.middle > this._target.x) return;
    this.middle = this._target.x;
    this.y = this._target.y;
    this.state = 'attack';
    this._attackTimer.targetDelay = ATTACK_INTERVAL;
  }

  onBehit(damage: number): void {
    this.hp -= damage;
    if (this.hp <= 0) this.state = 'die';
  }
}

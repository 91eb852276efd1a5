import type { RandomSource } from '#engine';
import { GameTimer } from './GameTimer';
import type { Missile } from './Missile';
import { MowingBullet } from './MowingBullet';
import { MowingPlayer } from './MowingPlayer';
import { MowingSkill } from './MowingSkill';
import { MowingZombie } from './MowingZombie';

const ZOMBIE_INTERVAL = 1000;
export const SKILL_KILL_STEP = 20;
export const WIN_KILL_COUNT = 100;
/** Longest step in seconds; slower frames are computed in several steps. */
const LONGEST_STEP = 0.05;
/** Most seconds that a frame counts for, so that the game goes on where it was after a pause of the page. */
const LONGEST_FRAME = 0.25;

export type Upgrade = 'attack' | 'whirlwind' | 'penetrate';

/** The events of one step of the game. */
export type FieldNews =
  | { kind: 'spawn'; zombie: MowingZombie }
  | { kind: 'shot' }
  | { kind: 'hit'; zombie: MowingZombie; by: Missile }
  | { kind: 'bite'; zombie: MowingZombie };

/** The survival shooter without a screen. Places count from the middle of the screen, y points up. */
export class Field {
  readonly player = new MowingPlayer();
  readonly zombies: MowingZombie[] = [];
  readonly bullets: MowingBullet[] = [];
  /** The first whirlwind exists from the beginning, so that it can be drawn before it flies. */
  readonly whirlwinds = [new MowingSkill()];
  kills = 0;
  /** While an upgrade is chosen nothing moves. */
  state: 'running' | 'choosing' | 'won' | 'lost' = 'running';
  private readonly _zombieTimer = new GameTimer(ZOMBIE_INTERVAL);
  private _news: FieldNews[] = [];

  /** `border` is the right edge of what can be seen. */
  constructor(
    private readonly _random: RandomSource,
    public border = 640,
  ) {}

  get isRunning(): boolean {
    return this.state === 'running';
  }

  advance(seconds: number): readonly FieldNews[] {
    this._news = [];
    for (let left = Math.min(seconds, LONGEST_FRAME); left > 0 && this.isRunning; left -= LONGEST_STEP) {
      this._step(Math.min(left, LONGEST_STEP));
    }
    return this._news;
  }

  private _step(dt: number): void {
    const { player, zombies } = this;
    if (player.gameTicker(dt)) {
      const nearest = this.findZombie();
      if (nearest) this.shoot(nearest);
    }
    for (const zombie of zombies) {
      if (!zombie.gameTicker(dt)) continue;
      this._news.push({ kind: 'bite', zombie });
      if (!player.onBehit(zombie.attack)) continue;
      this.state = 'lost';
      return;
    }
    for (const missile of [...this.bullets, ...this.whirlwinds]) {
      if (missile.isFlying) missile.gameTicker(dt, zombies, this.border, (zombie) => this._hit(zombie, missile));
    }
    // The game may have been won meanwhile.
    if (this.state === 'won') return;
    this._zombieTimer.gameTick(dt * 1000);
    if (!this._zombieTimer.tryFinishPeriod()) return;
    this._zombieTimer.targetDelay = ZOMBIE_INTERVAL;
    this._spawn();
  }

  /** Returns the nearest living zombie; null if there is none. */
  findZombie(): MowingZombie | null {
    const { x, y } = this.player;
    let [found, least]: [MowingZombie | null, number] = [null, Number.POSITIVE_INFINITY];
    for (const zombie of this.zombies) {
      const far = Math.hypot(zombie.middle - x, zombie.y - y);
      if (!zombie.isDie && far < least) [found, least] = [zombie, far];
    }
    return found;
  }

  shoot(zombie: MowingZombie): void {
    reuse(this.bullets, (bullet) => !bullet.isFlying, MowingBullet).setData(zombie, this.player);
    this.player.reload();
    this._news.push({ kind: 'shot' });
  }

  choose(upgrade: Upgrade): void {
    if (this.state !== 'choosing') return;
    this.state = 'running';
    if (upgrade === 'attack') this.player.attack++;
    else if (upgrade === 'penetrate') this.player.penetrate++;
    else reuse(this.whirlwinds, (whirlwind) => !whirlwind.isFlying, MowingSkill).setData(this.player);
  }

  private _spawn(): void {
    // A zombie that falls in this very frame has yet to be seen falling, and can't be another one already.
    const fallen = new Set(this._news.map((one) => one.kind === 'hit' && one.zombie));
    const zombie = reuse(this.zombies, (one) => one.isDie && !fallen.has(one), MowingZombie);
    zombie.init(this.player, this._random);
    this._news.push({ kind: 'spawn', zombie });
  }

  private _hit(zombie: MowingZombie, by: Missile): void {
    if (this.state === 'won') return;
    zombie.onBehit(by.damage);
    this._news.push({ kind: 'hit', zombie, by });
    if (zombie.isDie) this._killZombie();
  }

  private _killZombie(): void {
    this.kills++;
    if (this.kills >= WIN_KILL_COUNT) this.state = 'won';
    else if (this.kills % SKILL_KILL_STEP === 0) this.state = 'choosing';
  }
}

/** The first object that is free, or a new one. */
function reuse<T>(all: T[], isFree: (one: T) => boolean, kind: new () => T): T {
  const free = all.find(isFree);
  if (free) return free;
  const made = new kind();
  all.push(made);
  return made;
}

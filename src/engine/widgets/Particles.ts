import { director } from '../core/Director';
import { type Color, lerp, type Vec2, WHITE } from '../core/math';
import { seededRandom } from '../core/random';
import { Task } from '../core/Task';
import { Drawable } from './Drawable';
import type { Picture } from './Picture';

declare module '../core/Node' {
  interface NodeEvents {
    /** The last particle of a finite burst is gone. */
    particlesEnded: [];
  }
}

/** Each particle gets a random value between the two. */
export type Spread = readonly [from: number, to: number];

/** How particles are born and move; lengths in design units, times in seconds, angles in degrees. */
export interface ParticleStyle {
  /** New particles each second. */
  rate?: number;
  /** Number of particles that appear at once at the start. */
  burst?: number;
  /** Seconds in which new particles appear after the burst; `Infinity` never ends. */
  duration?: number;
  life?: Spread;
  speed?: Spread;
  /** Counter-clockwise from the right. */
  direction?: Spread;
  gravity?: Vec2;
  /** Size of the area around the node in which they appear. */
  area?: readonly [width: number, height: number];
  /** Scale of every particle at its birth and at its end. */
  scale?: Spread;
  /** Opacity of every particle at its birth and at its end, 0 to 255. */
  opacity?: Spread;
  angle?: Spread;
  /** Degrees each second. */
  spin?: Spread;
  colors?: readonly Color[];
}

/** One particle in the space of its node, as it is drawn now. */
export interface Particle {
  x: number;
  y: number;
  angle: number;
  scale: number;
  opacity: number;
  color: Color;
  speedX: number;
  speedY: number;
  spin: number;
  age: number;
  life: number;
}

const PLAIN: Required<ParticleStyle> = {
  rate: 20,
  burst: 0,
  duration: Number.POSITIVE_INFINITY,
  life: [0.6, 1],
  speed: [60, 120],
  direction: [0, 360],
  gravity: { x: 0, y: 0 },
  area: [0, 0],
  scale: [1, 0.4],
  opacity: [255, 0],
  angle: [0, 0],
  spin: [0, 0],
  colors: [WHITE],
};

// A random sequence of its own, so that particles never change the random events of the game.
const chance = seededRandom(7);
const pick = ([from, to]: Spread): number => lerp(from, to, chance());

/** Small pictures that fly off a node. A finite burst ends once, also where nobody sees it. */
export class Particles extends Drawable {
  static override readonly className: string = 'Particles';
  static override readonly settings: readonly string[] = ['picture', 'style', 'playOnLoad', 'speed', 'inRealTime'];

  /** Whether the particles start when the node is first shown; otherwise `restart` starts them. */
  playOnLoad = true;
  /** Multiplies the speed of game time. */
  speed = 1;
  /** At normal speed, also while the game is paused. */
  inRealTime = false;

  private _picture: Picture | null = null;
  private _style: ParticleStyle = {};
  private _full = PLAIN;
  private _living: Particle[] = [];
  private _emission: Emission | null = null;

  /** Without one, particles are soft round dots. */
  get picture(): Picture | null {
    return this._picture;
  }
  set picture(value: Picture | null) {
    if (value === this._picture) return;
    this._picture = value;
    this.changed();
  }

  get style(): ParticleStyle {
    return this._style;
  }
  set style(value: ParticleStyle) {
    this._style = value;
    this._full = { ...PLAIN, ...value };
  }

  get particles(): readonly Particle[] {
    return this._living;
  }

  get isPlaying(): boolean {
    return this._emission?.over === false;
  }

  override onLoad(): void {
    if (this.playOnLoad && !this.isPlaying) this.restart();
  }

  /** Starts over; an earlier run ends silently. */
  restart(): void {
    this._emission?.stop();
    this._living = [];
    if (!this.isValid) return;
    for (let i = 0; i < this._full.burst; i++) this._bear(0);
    this._emission = new Emission(this, this._full.duration, this._full.rate);
    this._emission.ignoreSpeed = this.inRealTime;
    this._emission.ignorePause = this.inRealTime;
    director.tasks.start(this._emission);
    this.changed();
  }

  /** @internal */
  advance(dt: number, born: number): void {
    for (const particle of this._living) this._move(particle, dt);
    for (let i = 0; i < born; i++) this._bear((dt * i) / born);
    this._living = this._living.filter((particle) => particle.age < particle.life);
    this.moved();
  }

  private _bear(age: number): void {
    const { life, speed, direction, area, angle, spin, colors, scale, opacity } = this._full;
    const heading = (pick(direction) * Math.PI) / 180;
    const pace = pick(speed);
    const particle: Particle = {
      x: (chance() - 0.5) * area[0],
      y: (chance() - 0.5) * area[1],
      angle: pick(angle),
      scale: scale[0],
      opacity: opacity[0],
      color: colors[Math.floor(chance() * colors.length)] ?? WHITE,
      speedX: Math.cos(heading) * pace,
      speedY: Math.sin(heading) * pace,
      spin: pick(spin),
      age: 0,
      life: pick(life),
    };
    if (age > 0) this._move(particle, age);
    this._living.push(particle);
  }

  private _move(particle: Particle, dt: number): void {
    const { gravity, scale, opacity } = this._full;
    particle.age += dt;
    particle.speedX += gravity.x * dt;
    particle.speedY += gravity.y * dt;
    particle.x += particle.speedX * dt;
    particle.y += particle.speedY * dt;
    particle.angle += particle.spin * dt;
    const ratio = Math.min(1, particle.age / particle.life);
    particle.scale = lerp(scale[0], scale[1], ratio);
    particle.opacity = lerp(opacity[0], opacity[1], ratio);
  }
}

class Emission extends Task {
  private _due = 0;

  constructor(
    private readonly _particles: Particles,
    /** Seconds in which new ones appear. */
    private _left: number,
    private readonly _rate: number,
  ) {
    super(_particles.node, _particles);
  }

  step(passed: number): void {
    const dt = passed * this._particles.speed;
    this._due += Math.min(dt, this._left) * this._rate;
    this._left = Math.max(0, this._left - dt);
    const born = Math.floor(this._due);
    this._due -= born;
    this._particles.advance(dt, born);
    if (this._left > 0 || this._particles.particles.length > 0) return;
    this.stop();
    this._particles.node.emit('particlesEnded');
  }
}

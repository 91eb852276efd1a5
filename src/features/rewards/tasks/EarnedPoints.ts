import { type Component, type Node, tween, wait } from '#engine';
import { playNodeFlyAni } from '#src/framework/effects/flyingIcons';
import { gg } from '#src/framework/gg';

/** Without an answer from the server, or without the picture that flies, touches are blocked no longer than this. */
const LONGEST_MS = 4000;
/** Seconds from when an icon leaves for the counter, or lands there, until it is heard. */
const WHISTLE = 0.1;

interface PointsLook {
  /** Path of the picture that flies. */
  icon: string;
  /** How many of them fly. */
  icons: number;
  /** Whether an icon is heard after it has landed, and not on its way. */
  isHeardLanding?: boolean;
  /** The sound with which the counter begins to count. */
  sound: string;
  /** How long it counts. */
  seconds: number;
  /** How often the counter's picture turns meanwhile. */
  turns?: number;
}

/**
 * Points as a panel shows them: new ones fly to the counter, which then counts up. Panels call `earn` once the reward
 * popup has closed.
 */
export class EarnedPoints {
  private _known = 0;
  private _shown = 0;

  constructor(
    private readonly _panel: Component,
    private readonly _look: PointsLook,
    private readonly _draw: () => void,
  ) {}

  /** All points, including those that are still flying to the counter. */
  get known(): number {
    return this._known;
  }

  get shown(): number {
    return this._shown;
  }

  /** Sets the points without an animation. */
  set(points: number): void {
    this._known = points;
    this._shown = points;
  }

  /**
   * Returns how many points are new, and lets these fly out of `from`. Until they are counted and `done` is through,
   * touches are blocked, unless the panel has gone.
   */
  earn(points: number, from: Node, place: Node, done?: () => Promise<void>): number {
    const gained = points - this._known;
    if (gained <= 0) return 0;
    this._known = points;
    const counted = new Promise<void>((resolve) => this._fly(points, from, place, resolve)).then(done);
    const gone = new Promise<void>((resolve) => this._panel.node.once('activity', () => resolve()));
    void gg.tzUtils.blockWhile(() => Promise.race([counted, gone, wait(LONGEST_MS)]));
    return gained;
  }

  private _fly(points: number, from: Node, place: Node, counted: () => void): void {
    const { icon: iconUrl, icons: flyNum, isHeardLanding = false, seconds, sound, turns = 0 } = this._look;
    // Each icon schedules a function of its own; a shared one would take the place of the one before it.
    const whistle = (): void => void this._panel.scheduleOnce(() => gg.audioMgr?.playEffect('other/fly1'), WHISTLE);
    const arrived = (others: number): void => {
      if (isHeardLanding) whistle();
      if (others > 0) return;
      const before = this._shown;
      const count = (part: number): void => {
        this._shown = Math.floor(before + (points - before) * part);
        place.angle = -360 * turns * part;
        this._draw();
      };
      gg.audioMgr?.playEffect(sound);
      tween(this._panel).value(seconds, 0, 1, count, 'quadOut').call(counted).start();
    };
    const left = isHeardLanding ? null : whistle;
    void playNodeFlyAni(place, from, [{ num: 1, flyNum, iconUrl }], null, false, left, arrived);
  }
}

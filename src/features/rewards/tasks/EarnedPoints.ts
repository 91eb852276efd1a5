import { type Component, type Node, tween } from '#engine';
import { playNodeFlyAni } from '#src/framework/effects/flyingIcons';
import { gg } from '#src/framework/gg';

const COUNT_SECONDS = 0.5;
/** Seconds from when an icon leaves for the counter until it is heard. */
const WHISTLE = 0.1;

interface PointsLook {
  /** Path of the picture that flies. */
  icon: string;
  /** How many of them fly. */
  icons: number;
  /** The sound with which the counter begins to count. */
  sound: string;
}

/**
 * Points as a panel shows them: new ones fly to the counter, which then counts up. Panels call `earn` once the reward
 * popup has closed.
 */
export class EarnedPoints {
  /** All points, including those that are still flying to the counter. */
  private _known = 0;
  private _shown = 0;

  constructor(
    private readonly _panel: Component,
    private readonly _look: PointsLook,
    private readonly _draw: () => void,
  ) {}

  get shown(): number {
    return this._shown;
  }

  /** Sets the points without an animation. */
  set(points: number): void {
    this._known = points;
    this._shown = points;
  }

  /** Returns how many points are new, and lets these fly out of `from`. */
  earn(points: number, from: Node, place: Node, done?: () => void): number {
    const gained = points - this._known;
    if (gained <= 0) return 0;
    this._known = points;
    const { icon: iconUrl, icons: flyNum, sound } = this._look;
    const count = (value: number): void => {
      this._shown = Math.floor(value);
      this._draw();
    };
    const arrived = (before: number): void => {
      if (before > 0) return;
      gg.audioMgr?.playEffect(sound);
      tween(this._panel)
        .value(COUNT_SECONDS, this._shown, points, count, 'quadOut')
        .call(() => done?.())
        .start();
    };
    // Each icon schedules a function of its own; a shared one would take the place of the one before it.
    const left = (): void => void this._panel.scheduleOnce(() => gg.audioMgr?.playEffect('other/fly1'), WHISTLE);
    void playNodeFlyAni(place, from, [{ num: gained, flyNum, iconUrl }], null, false, left, arrived);
    return gained;
  }
}

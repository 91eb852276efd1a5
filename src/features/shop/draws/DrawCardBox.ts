import { Label, ProgressBar, stopTweens, tween } from '#engine';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { textEffect } from '#src/framework/text/labels';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { DrawCardPoolType } from './pools';
import { boxState, isWaiting, pointsOf } from './summonPoints';

const MOST = 60;
const COUNT_UP = 0.5;

/** How much of the bar is filled: it ends at the lower edge of a box that isn't open yet. */
function fillOf(points: number): number {
  const part = points / MOST;
  return part <= 0.5 ? 0.84 * part : 0.65 + 2 * (part - 0.5) * (0.98 - 0.65);
}

const looks = { locked: 0, ready: 1, taken: 2 } as const;

/** The summon points of a pool, and the two boxes that they open. */
export class DrawCardBox extends BaseClass {
  static override readonly className: string = 'DrawCardBox';
  static instance: DrawCardBox | null = null;

  pool = DrawCardPoolType.Diamond;
  /** The points that the player has seen, by pool. */
  private readonly _seen: Partial<Record<DrawCardPoolType, number>> = {};

  override onLoad(): void {
    DrawCardBox.instance = this;
  }
  override onDestroy(): void {
    if (DrawCardBox.instance === this) DrawCardBox.instance = null;
  }

  initData(showToast = true): void {
    const points = pointsOf(this.pool);
    const before = this._seen[this.pool] ?? 0;
    const gain = points - before;
    this._seen[this.pool] = points;
    if (showToast && gain !== 0) gg.tzUtils.showToast(`召唤值 + ${gain}`);
    const bar = this.$('_progressBar', ProgressBar)!;
    const light = this.$('_light')!;
    stopTweens(bar);
    bar.progress = Math.min(1, fillOf(before));
    light.opacity = gain === 0 ? 0 : 255;
    tween(bar)
      .to(COUNT_UP, { progress: Math.min(1, fillOf(points)) }, 'quadOut')
      .call(() => {
        light.opacity = 0;
      })
      .start();
    for (const position of [1, 2]) {
      const label = this.$(`_points${position}`, Label)!;
      // Without a gain this ends a count that is still running, such as that of the other pool.
      textEffect(label, gain > 0 ? before : points, points, COUNT_UP / Math.max(1, gain));
      const type = this._typeOf(position);
      const state = boxState(type);
      const box = this.$(`_btBox${position}`)!;
      box.need('plate').needComponent(BoxSwitch).index = looks[state];
      box.need('shine').active = state === 'ready';
      box.need('red').active = isWaiting(type);
      box.need('check').active = state === 'taken';
      box.need('icon').opacity = state === 'taken' ? 120 : 255;
    }
  }

  private _typeOf(position: number): number {
    return (this.pool - 1) * 2 + position;
  }
  private _open(position: number): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.drawCardBoxPopup, null, { boxType: this._typeOf(position) });
  }
  _onBtBox1(): void {
    this._open(1);
  }
  _onBtBox2(): void {
    this._open(2);
  }
}

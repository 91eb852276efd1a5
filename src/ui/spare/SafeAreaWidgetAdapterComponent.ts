import { EdgeAlign } from '#engine';
import { ScreenAdapter } from './ScreenAdapter';
import { measureSafeArea } from './safeArea';

type Side = 'Top' | 'Bottom' | 'Left' | 'Right';

const sides: readonly Side[] = ['Top', 'Bottom', 'Left', 'Right'];

/** Stretches a node that keeps to the edges of the safe area up to the edges of the screen. */
export class SafeAreaWidgetAdapterComponent extends ScreenAdapter {
  static override readonly className: string = 'SafeAreaWidgetAdapterComponent';
  static override readonly settings: readonly string[] = sides.map((side) => `withInsert${side}`);

  withInsertTop = false;
  withInsertBottom = false;
  withInsertLeft = false;
  withInsertRight = false;

  /** The node's size as it was built, so that the margins don't add up with each new size of the screen. */
  private _size = { width: 0, height: 0 };

  override onLoad(): void {
    this._size = this.node.size;
    super.onLoad();
  }

  protected override _onResize(): void {
    const align = this.getComponent(EdgeAlign);
    if (!align?.enabled) return;
    const area = measureSafeArea();
    let { width, height } = this._size;
    const keyOf = (side: Side): Lowercase<Side> => side.toLowerCase() as Lowercase<Side>;
    const wanted = sides.filter((side) => this[`withInsert${side}`] && align[keyOf(side)] !== null);
    if (wanted.length === 0) return;
    for (const side of wanted) {
      const margin = area[`safeAreaMargin${side}`] / area.designPxToScreenPxRatio;
      align[keyOf(side)] = 0 - margin;
      if (side === 'Top' || side === 'Bottom') height += margin;
      else width += margin;
    }
    this.node.setSize(width, height);
    align.updateNow();
  }
}

import { boundingRect, type Node, rectsMeet, ScrollView } from '#engine';
import { ScrollViewPlusItemComponent } from './ScrollViewPlusItemComponent';

/** Tells its items when they come into sight and leave it. */
export class ScrollViewPlusComponent extends ScrollView {
  static override readonly className: string = 'ScrollViewPlusComponent';
  static override readonly settings: readonly string[] = ['caculatePosition'];

  /** Whether each visible item is also told its position while the list scrolls. */
  caculatePosition = false;

  /** Tells the items of any scroll view whether they are in sight. */
  static optDc(scroll: ScrollView, caculatePosition = false): void {
    const window = boundingRect(scroll.node);
    for (const node of scroll.content.children) {
      const item = node.getComponent(ScrollViewPlusItemComponent);
      if (!item) continue;
      const box = boundingRect(node);
      const isVisible = rectsMeet(box, window);
      if (isVisible !== item.isShowing) {
        item.isShowing = isVisible;
        if (isVisible) item.publishOnEnterScrollView();
        else item.publishOnExitScrollView();
      }
      if (!caculatePosition || !item.isShowing) continue;
      item.publishOnPositionChange(
        (box.x - window.x + box.width / 2) / (box.width + window.width),
        (box.y - window.y + box.height / 2) / (box.height + window.height),
      );
    }
  }

  static isNodeVisiable(scroll: ScrollView, node: Node): boolean {
    return rectsMeet(boundingRect(node), boundingRect(scroll.node));
  }

  /** Needs no `onDisable`: that of `ScrollView` takes this listener off the node with its own. */
  override onEnable(): void {
    super.onEnable();
    this.node.on('scrolling', this._onScrollingDrawCallOpt, this);
  }

  _onScrollingDrawCallOpt(): void {
    if (this.content.children.length > 0) this.optDc();
  }

  optDc(): void {
    ScrollViewPlusComponent.optDc(this, this.caculatePosition);
  }

  isNodeVisiable(node: Node): boolean {
    return ScrollViewPlusComponent.isNodeVisiable(this, node);
  }
}

import { Component, type Handler, runHandlers } from '#engine';

/** Is told when its node enters and leaves the window of a `ScrollViewPlusComponent`, to rest while out of sight. */
export class ScrollViewPlusItemComponent extends Component {
  static override readonly className: string = 'ScrollViewPlusItemComponent';
  static override readonly settings: readonly string[] = [
    'onEnterScorllViewEvents',
    'onExitScorllViewEvents',
    'onPositionChangeEvents',
  ];

  onEnterScorllViewEvents: Handler[] = [];
  onExitScorllViewEvents: Handler[] = [];
  /** Called with how far the item's middle is from the window's left and lower edge, as a part of both their lengths. */
  onPositionChangeEvents: Handler[] = [];
  isShowing = false;

  /** Forgets that the item is in sight, so that it is told so again once it is switched on. */
  override onDisable(): void {
    this.isShowing = false;
  }

  publishOnEnterScrollView(): void {
    runHandlers(this.onEnterScorllViewEvents);
  }

  publishOnExitScrollView(): void {
    runHandlers(this.onExitScorllViewEvents);
  }

  publishOnPositionChange(x: number, y: number): void {
    runHandlers(this.onPositionChangeEvents, x, y);
  }
}

import { Component, type Handler, runHandlers } from '#engine';

/** Hears when its node comes into the window of a `ScrollViewPlusComponent`, so that it may rest out of sight. */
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

  /** When it is switched on again, it hears anew that it is in sight. */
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

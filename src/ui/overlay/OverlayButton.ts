import { Component, toWorld } from '#engine';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';

/** Position of a button that the runtime draws, in points of the device's screen. */
export interface ScreenPoint {
  x: number;
  y: number;
}

/**
 * Lays a button of the runtime over its node while it is on. The runtime draws it above the game and doesn't move it with
 * the node.
 */
export abstract class OverlayButton extends Component {
  /** Whether the current runtime has the button. */
  protected abstract readonly isOffered: boolean;
  protected abstract showAt(point: ScreenPoint): void;
  protected abstract hide(): void;

  override onEnable(): void {
    if (this.isOffered) this.showAt(this._screenPoint());
  }

  override onDisable(): void {
    if (this.isOffered) this.hide();
  }

  private _screenPoint(): ScreenPoint {
    const { x, y } = toWorld(this.node);
    const info = vq_common.platform.getSystemInfoSync();
    const screen = { width: info?.screenWidth ?? 0, height: info?.screenHeight ?? 0 };
    const view = vq_adapter.inst;
    const ratio = (points: number, units: number): number => points / units || 1;
    return {
      x: x * ratio(screen.width, view.stageWidth()),
      y: screen.height - y * ratio(screen.height, view.stageHeight()),
    };
  }
}

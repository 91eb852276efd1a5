import { upper } from '#src/upper/index';
import { gg } from '../gg';
import { EnhancedComponent } from './EnhancedComponent';

export interface ShowRequest<D = unknown> {
  data: D;
  /** To be called exactly once, when the panel counts as shown. */
  onShowed: () => void;
}

export interface HideRequest<D = unknown> {
  data?: D;
  /** To be called exactly once, when the panel is gone from sight. */
  onHided: () => void;
}

/** The base of every panel. The router talks to it through `show` and `hide` only. */
export abstract class PanelComponent<Data = unknown> extends EnhancedComponent {
  static override readonly className: string = 'PanelComponent';

  abstract show(request: ShowRequest<Data>): void;

  /** Most panels go at once; those that animate their closing do it before they ask the router to hide them. */
  hide(request: HideRequest): void {
    request.onHided();
  }

  override onLoad(): void {
    upper.platform.onLowMemory(() => this.onMemoryWaining(), this);
  }

  /** Called when memory runs low. Panels with many pictures let go of them and fetch them again in the next frame. */
  onMemoryWaining(): void {
    console.error('memoryWaing');
  }

  override onDestroy(): void {
    gg.eventManager.offTarget(this);
    upper.platform.offPlatformEvents(this);
  }
}

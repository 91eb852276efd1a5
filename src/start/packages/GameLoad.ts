import { ProgressBar, stopTweens, tween } from '#engine';
import { gg } from '#src/framework/gg';
import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { BaseClass } from '#src/ui/base/BaseClass';
import { SubPkgMgr } from './SubPkgMgr';

interface GameLoadData {
  /** Called when everything is there; the overlay stays until `close` is called. */
  loadOverCb?: (close: () => void) => void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    gameLoad: GameLoadData;
  }
}

const { ResComm, ResLaterLoad, ResPreLoad, resGameView, resIconBigPlant } = BundleConfigs;
const needed = [resIconBigPlant, ResComm, ResPreLoad, resGameView, ResLaterLoad];

/** The page that is shown before the first battle, while its bundles are loading. */
export class GameLoad extends BaseClass<GameLoadData> {
  static override readonly className: string = 'GameLoad';

  override show({ data, onShowed }: ShowRequest<GameLoadData>): void {
    onShowed();
    if (!this.isValid) return;
    const bar = this.$('_bar', ProgressBar)!;
    bar.progress = 0;
    // Nobody knows how long loading takes, so the bar never gets further than half of the way by itself.
    tween(bar).to(20, { progress: 0.5 }).start();
    const next = (at: number): void => {
      if (!this.isValid) return;
      if (at < needed.length) {
        SubPkgMgr.Inst.checkSub(needed[at]!, () => next(at + 1));
        return;
      }
      stopTweens(bar);
      // The battle may have replaced the overlay already.
      const close = (): void => {
        if (this.isValid) this.onClosePanel();
      };
      tween(bar)
        .to(0.2, { progress: 1 })
        .call(() => (data?.loadOverCb ?? ((end) => end()))(close))
        .start();
    };
    next(0);
  }

  onClosePanel(): void {
    gg.panelRouter.hide({ panel: PanelConfigs.gameLoad });
  }
}

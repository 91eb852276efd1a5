import { host } from '#src/platform/host';
import { deployment } from '#src/platform/records/deployment';

declare global {
  /** Called by the native host when its ad has ended. */
  var ADCALLBACK: (() => void) | undefined;
}

export class ATSDK {
  private pending: (() => void) | null = null;

  /** Shows an ad and then calls `done`. Outside a native app there is no ad, and `done` runs at once. */
  showAudio(done: () => void): void {
    const { bridge, os } = host;
    if (!bridge) {
      done();
      return;
    }
    this.pending = done;
    // Set before the host is called, as it may answer inside that call.
    globalThis.ADCALLBACK = () => {
      const callback = this.pending;
      this.pending = null;
      callback?.();
    };
    // The iOS app has no such ad to offer.
    if (os !== 'android') return;
    if (globalThis.isDebug) console.log('调用开启');
    bridge.callStaticMethod(deployment.androidActivity, 'PlayRewardAd', '()V');
  }
}

declare global {
  /** Called by the native host when its ad has ended. */
  var ADCALLBACK: (() => void) | undefined;
}

/** What a native app offers for rewarded ads. */
export interface NativeAdHost {
  /** Absent where the host has no such ad. */
  PlayRewardAd?(): void;
}

export class ATSDK {
  /** Null outside a native app. */
  host: NativeAdHost | null = null;
  private pending: (() => void) | null = null;

  showAudio(done: () => void): void {
    if (!this.host) {
      done();
      return;
    }
    this.pending = done;
    // Before the call, as the host may answer inside it.
    globalThis.ADCALLBACK = () => {
      const callback = this.pending;
      this.pending = null;
      callback?.();
    };
    if (globalThis.isDebug) console.log('调用开启');
    this.host.PlayRewardAd?.();
  }
}

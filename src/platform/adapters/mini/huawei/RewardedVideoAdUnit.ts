import { services } from '#engine';
import { reasonOf } from '../../reasonOf';
import type { vq_common_ad_rewardinfo } from '../../requests';
import type { Playing } from '../ads/VideoPlace';
import { VideoUnit } from '../ads/VideoUnit';
import type { RuntimeVideo } from '../Runtime';

const RELOAD_MS = 3000;

enum LoadState {
  idle,
  loading,
  loaded,
}

/** Rewarded videos in the Huawei quick games, whose events say how a video goes, but never that it begins. */
export class RewardedVideoAdUnit extends VideoUnit {
  private _loadState = LoadState.idle;

  override async load(request?: vq_common_ad_rewardinfo): Promise<void> {
    if (request) this.hold(request);
    if (!this._rewardedVideoAd || this._loadState === LoadState.loading) return;
    this._loadState = LoadState.loading;
    try {
      await this._rewardedVideoAd.load();
    } catch (error) {
      console.log(`${this.tag}(RewardAD)::load->`, reasonOf(error));
      this._loadState = LoadState.idle;
    }
  }

  override async show(request: vq_common_ad_rewardinfo): Promise<void> {
    const playing = this.place.begin(this, request);
    if (!playing) return;
    const state = this._loadState;
    if (!this._rewardedVideoAd || state !== LoadState.loaded) {
      console.log(`${this.tag}(RewardAD)::show->`, state);
      this._refuse(playing);
      return;
    }
    this.reportAsked(request);
    this.hold(request, playing.tell);
    try {
      await this._rewardedVideoAd.show();
      playing.turn.heard();
    } catch (error) {
      console.log(`${this.tag}(RewardAD)::show->`, reasonOf(error));
      this._refuse(playing);
    }
  }

  protected override listen(video: RuntimeVideo): void {
    video.onLoad?.(() => {
      this._loadState = LoadState.loaded;
      this._tell('loadsuccess');
    });
    video.onError?.((error) => {
      console.log(`${this.tag}(RewardAD)::onError->`, JSON.stringify(error));
      const playing = this.place.of(this);
      if (playing) this.place.fail(playing);
      else this._tell('error');
      this.hold({});
      this._loadState = LoadState.idle;
      services.wall.setTimeout(() => this.load(), RELOAD_MS);
    });
  }

  protected override over(): void {
    this.hold({});
    this._loadState = LoadState.idle;
    void this.load();
  }

  private _refuse(playing: Playing): void {
    if (!this.place.isOpen(playing)) return;
    void this.load();
    this.place.fail(playing);
  }
}

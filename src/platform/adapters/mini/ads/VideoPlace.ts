import { director } from '#engine';
import { type Tell, videoTeller } from '../../callbacks';
import type { vq_common_ad_rewardinfo } from '../../requests';
import { type Turn, Turns } from '../../Turns';

/** A request for a video, from asking the runtime until the video is closed. */
export interface Playing {
  readonly unit: object;
  readonly request: vq_common_ad_rewardinfo;
  readonly tell: Tell;
  readonly turn: Turn;
  /** The game was paused already when the video was asked for. */
  readonly isGamePaused: boolean;
  isStarted: boolean;
}

/** The runtimes don't say which request they answer, so there is one video at a time. */
export class VideoPlace {
  private readonly _turns = new Turns();
  private _playing: Playing | null = null;

  /** Null while another video is open; the request gets an error then. */
  begin(unit: object, request: vq_common_ad_rewardinfo): Playing | null {
    const tell = videoTeller(request);
    const turn = this._turns.begin(() => this.fail(playing));
    if (!turn) {
      tell('error');
      return null;
    }
    const playing: Playing = { unit, request, tell, turn, isGamePaused: director.paused, isStarted: false };
    this._playing = playing;
    return playing;
  }

  fail(playing: Playing): void {
    this.end(playing);
    playing.tell('error');
  }

  end(playing: Playing): void {
    playing.turn.end();
    if (this._playing === playing) this._playing = null;
  }

  isOpen(playing: Playing): boolean {
    return this._playing === playing;
  }

  /** The open request of this unit; null when it has none. */
  of(unit: object): Playing | null {
    return this._playing?.unit === unit ? this._playing : null;
  }
}

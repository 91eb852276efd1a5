import { director } from '#engine';
import { type Tell, videoTeller } from '../../callbacks';
import type { vq_common_ad_rewardinfo } from '../../requests';
import { type Turn, Turns } from '../../Turns';

/** One request, from the question to the runtime until its video is closed. */
export interface Playing {
  readonly unit: object;
  readonly request: vq_common_ad_rewardinfo;
  readonly tell: Tell;
  readonly turn: Turn;
  /** By the player, before the video. */
  readonly isGamePaused: boolean;
  isStarted: boolean;
}

/** The runtimes don't say which request they answer, so there is one video at a time. */
export class VideoPlace {
  private readonly _turns = new Turns();
  private _playing: Playing | null = null;

  /** Null, and an error for the caller, while another video is at it. */
  begin(unit: object, request: vq_common_ad_rewardinfo): Playing | null {
    const tell = videoTeller(request);
    const turn = this._turns.begin(() => {
      // a player may look at a video's last picture for long
      if (!playing.isStarted) this.fail(playing);
    });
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

  /** Whose video of this unit is open. */
  of(unit: object): Playing | null {
    return this._playing?.unit === unit ? this._playing : null;
  }
}

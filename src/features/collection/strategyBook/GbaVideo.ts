import { type Node, Slider, VideoPlayer } from '#engine';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { platform } from '#src/platform/records/current';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fadeAway } from '#src/ui/base/fadeAway';
import { setText } from '#src/ui/kit/fill';
import { reportFilm } from './filmReports';
import { GbaMgr } from './GbaMgr';

interface FilmData {
  /** The film's name; without one, the film of the guide's set `teamid` is shown. */
  teachUrl?: string;
  teamid?: number;
  /** The plant that the film is about. */
  teachPlant?: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    gbaVideo: FilmData;
  }
}

/** Returns the film's web address; empty if there is no film. */
function filmAddress({ teachUrl, teamid = 0 }: FilmData): string {
  const base = `${platform.cdnVideoUrl}teamVideos/`;
  if (teachUrl) return `${base}teachVideo/${teachUrl}.mp4`;
  const set = GbaMgr.Inst.getConfigByID(teamid);
  return set ? `${base}${set.teamType}/${set.itemRank}.mp4` : '';
}

/** Plays a film that teaches. */
export class GbaVideo extends BaseClass<FilmData> {
  static override readonly className: string = 'GbaVideo';

  private _film!: VideoPlayer;
  private _slider!: Slider;
  private _plant = 0;

  override onLoad(): void {
    this._film = this.$('_film', VideoPlayer)!;
    this._slider = this.$('_slider', Slider)!;
    this._film.node.on('videoReady', () => this._film.play(), this);
    this._film.node.on('videoEnded', this._report, this);
    this._film.node.on('videoFailed', this._miss, this);
    this._slider.node.on('slid', this.onSlide, this);
  }

  override show({ data, onShowed }: ShowRequest<FilmData>): void {
    onShowed();
    if (!this.isValid) return;
    this._plant = data.teachPlant ?? 0;
    this._film.url = filmAddress(data);
    if (!this._film.url) this._miss();
  }

  private _miss(): void {
    // Its picture would cover the message.
    this._film.url = '';
    gg.tzUtils.showToast('暂无视频');
  }

  private _report(): void {
    reportFilm(this._plant, 'over');
  }

  override update(): void {
    const { duration, isMuted, isPlaying, time } = this._film;
    const done = duration > 0 ? time / duration : 0;
    this._slider.progress = done;
    const clock = (seconds: number): string => TimeUtils.getTimeMMSS(seconds * 1000);
    setText(this.$('_time'), `${clock(time)}/${clock(duration)}`);
    show(this.$('_btPlay')!, isPlaying);
    show(this.$('_btVolume')!, isMuted);
  }

  onSlide(): void {
    this._film.time = this._film.duration * this._slider.progress;
  }

  _onBtPlay(): void {
    if (this._film.isPlaying) this._film.pause();
    else this._film.play();
  }

  _onBtVolume(): void {
    this._film.isMuted = !this._film.isMuted;
  }

  _onBtClose(): Promise<void> {
    // The film goes first, as it lies above everything, the fade included.
    this._film.url = '';
    return fadeAway(PanelConfigs.gbaVideo, () => ViewMgr.Inst.hideGuidPanel());
  }
}

/** Shows one of the two faces of a button. */
function show(button: Node, isOn: boolean): void {
  button.need('on').active = isOn;
  button.need('off').active = !isOn;
}

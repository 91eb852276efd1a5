import { director } from '../core/Director';
import type { OpenVideo, VideoOut, VideoRequest } from '../widgets/Video';
import { layOver } from './overCanvas';

/** The page's own film player, laid over the canvas. */
export class DomVideo implements VideoOut {
  constructor(private readonly _canvas: HTMLCanvasElement) {}

  open({ ended, failed, place, ready, url }: VideoRequest): OpenVideo {
    const film = document.createElement('video');
    film.style.cssText = 'position: absolute; object-fit: contain; background: #000; pointer-events: none;';
    film.playsInline = true;
    film.addEventListener('canplay', ready, { once: true });
    film.addEventListener('ended', ended);
    film.addEventListener('error', failed, { once: true });
    film.src = url;
    const follow = (): void => void layOver(this._canvas, film, place());
    this._canvas.after(film);
    follow();
    director.on('draw', follow);
    return {
      get time() {
        return film.currentTime;
      },
      get duration() {
        return Number.isFinite(film.duration) ? film.duration : 0;
      },
      get isPlaying() {
        return !film.paused && !film.ended;
      },
      get isMuted() {
        return film.muted;
      },
      set isMuted(value) {
        film.muted = value;
      },
      // Fails while the page isn't allowed to make sounds yet; the player can then start the video by hand.
      play: () => void film.play().catch(() => {}),
      pause: () => film.pause(),
      seek(time) {
        film.currentTime = time;
      },
      close() {
        director.off('draw', follow);
        film.removeEventListener('canplay', ready);
        film.removeEventListener('ended', ended);
        film.removeEventListener('error', failed);
        film.remove();
        film.removeAttribute('src');
        film.load();
      },
    };
  }
}

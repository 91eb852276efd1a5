import type { PictureIndex } from '../assets/pictureManifest';
import { director } from '../core/Director';
import { makeScene } from '../core/scene';
import { services } from '../core/services';
import { measureText } from '../draw/font';
import { Renderer } from '../draw/Renderer';
import { DomTextField } from './DomTextField';
import { DomVideo } from './DomVideo';
import { fetchData } from './fetchData';
import { inTurn } from './inTurn';
import { followPointer } from './pointer';
import { Stance } from './Stance';
import { browserStore } from './store';
import { WebAudio } from './WebAudio';

export interface BrowserOptions {
  pictures: PictureIndex;
}

export interface BrowserGame {
  canvas: HTMLCanvasElement;
  renderer: Renderer;
}

/** Seconds. A longer frame, as after a pause, counts as this long, so that the game goes on where it was. */
const LONGEST_FRAME = 0.1;

/** Starts the engine with an empty scene that fills `place`, an element or its selector. Rejects without WebGL. */
export async function bootBrowser(place: HTMLElement | string, options: BrowserOptions): Promise<BrowserGame> {
  const host = typeof place === 'string' ? document.querySelector<HTMLElement>(place) : place;
  if (!host) throw new Error(`the page has no ${place}`);
  services.measureText = measureText;
  services.store = browserStore();
  services.fetchData = fetchData;
  services.whenQuiet = (load, isLast) =>
    inTurn(
      () => {
        // By now everything that was requested before has loaded.
        performance.mark('quiet');
        return load();
      },
      isLast ? 'last' : 'soon',
    );
  if ('AudioContext' in window) services.audio = new WebAudio();

  const canvas = host.querySelector('canvas') ?? document.createElement('canvas');
  services.textField = new DomTextField(canvas, new Stance(host));
  services.video = new DomVideo(canvas);
  const renderer = new Renderer(options.pictures);
  services.pictures = renderer.pictures;
  await renderer.init(canvas);
  host.append(canvas);
  canvas.hidden = false;

  const resize = (): void => {
    const { clientWidth, clientHeight } = host;
    if (clientWidth === 0 || clientHeight === 0) return;
    services.screen.fit(clientWidth, clientHeight);
    // Without a graphics card the processor draws, so don't make it draw finer than the design.
    const finest = renderer.hasNoCard ? services.screen.width / clientWidth : Number.POSITIVE_INFINITY;
    renderer.resize(clientWidth, clientHeight, Math.min(window.devicePixelRatio || 1, finest));
  };
  resize();
  new ResizeObserver(resize).observe(host);
  onPixelRatio(resize);

  makeScene();
  followPointer(canvas);
  director.on('draw', renderer.draw, renderer);
  runFrames();
  return { canvas, renderer };
}

/** Calls `changed` when the pixel ratio changes: zooming or another screen can do so without a new page size. */
function onPixelRatio(changed: () => void): void {
  const query = window.matchMedia(`(resolution: ${window.devicePixelRatio}dppx)`);
  query.addEventListener(
    'change',
    () => {
      changed();
      onPixelRatio(changed);
    },
    { once: true },
  );
}

function runFrames(): void {
  let last = performance.now();
  let pending = 0;
  const frame = (now: number): void => {
    pending = requestAnimationFrame(frame);
    const dt = Math.min(LONGEST_FRAME, Math.max(0, (now - last) / 1000));
    last = now;
    director.step(dt);
  };
  const follow = (): void => {
    cancelAnimationFrame(pending);
    services.screen.setHidden(document.hidden);
    if (document.hidden) return;
    last = performance.now();
    pending = requestAnimationFrame(frame);
  };
  document.addEventListener('visibilitychange', follow);
  window.addEventListener('blur', () => services.screen.emit('left'));
  follow();
}

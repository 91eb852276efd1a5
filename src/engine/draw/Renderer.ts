import { Container, Matrix, Ticker, WebGLRenderer } from 'pixi.js';
import type { PictureIndex } from '../assets/pictureManifest';
import { director } from '../core/Director';
import { services } from '../core/services';
import { hasNoCard, makeContext } from './context';
import { liveOnce } from './liveOnce';
import { Pictures } from './Pictures';
import { RasterShelf } from './Raster';
import { sendSheets } from './Sheet';
import { View, type ViewHost } from './View';

/** Shows the director's scene. Only what was touched since the last frame is visited; when nothing was, nothing is drawn. */
export class Renderer implements ViewHost {
  readonly pictures: Pictures;
  readonly rasters = new RasterShelf();
  density = 1;
  hasNoCard = false;

  private _pixi = new WebGLRenderer();
  private _toScreen = new Matrix();
  private readonly _nothing = new Container();
  private _root: View | null = null;
  private _queue: View[] = [];
  private _left: View[] = [];
  private _isReady = false;
  private _isStale = true;
  private _isFirst = true;
  private _isNewDensity = false;

  constructor(pictures: PictureIndex) {
    // Each page goes to the graphics card as soon as it has loaded, so that several don't hold up the same frame.
    this.pictures = new Pictures(pictures, (source) => {
      if (this._isReady && !this._pixi.context.isLost) this._pixi.texture.initSource(source);
    });
  }

  /** Starts to draw on a canvas; rejects when the machine has no WebGL. */
  async init(canvas: HTMLCanvasElement): Promise<void> {
    makeContext(canvas);
    // PixiJS would ask the browser for every frame a second time.
    Ticker.system.autoStart = false;
    Ticker.system.stop();
    await this._pixi.init({
      canvas,
      // The canvas keeps its size here: `resize` follows, and each new size takes the graphics card a while.
      width: canvas.width,
      height: canvas.height,
      backgroundColor: 0x1b120a,
      autoDensity: true,
      skipExtensionImports: true,
    });
    this.hasNoCard = hasNoCard(this._pixi.gl);
    // Few draw calls need more textures, and without a graphics card each pixel is tried against all textures of its
    // call.
    this._pixi.limits.maxBatchableTextures = 4;
    liveOnce(this._pixi);
    this._isReady = true;
    canvas.addEventListener('webglcontextrestored', () => {
      // PixiJS still believes that the textures from before are bound.
      this._pixi.resetState();
      this.refresh();
    });
  }

  /** Fits the canvas to a new size in CSS pixels, which `services.screen` must know already. */
  resize(width: number, height: number, pixelRatio: number): void {
    this._pixi.resize(width, height, pixelRatio);
    // PixiJS doesn't update the canvas's CSS size if the number of pixels stays the same, as when the page is zoomed.
    const { source } = this._pixi.view.texture;
    Object.assign(this._pixi.canvas.style, { width: `${source.width}px`, height: `${source.height}px` });
    const scale = width / services.screen.width;
    this._toScreen.set(scale, 0, 0, scale, 0, height);
    const density = scale * pixelRatio;
    if (density !== this.density) {
      this.density = density;
      this._root?.repaintAll();
      this._isNewDensity = true;
    }
    this.refresh();
  }

  /** Draws the next frame even if nothing has changed. */
  refresh(): void {
    this._isStale = true;
  }

  queue(view: View): void {
    view.isQueued = true;
    this._queue.push(view);
  }

  leave(view: View): void {
    this._left.push(view);
  }

  draw(): void {
    const old = this._followScene();
    if (this._queue.length > 0) this._update();
    // Destroyed last, so that pictures which both scenes show stay loaded.
    old?.destroy();
    if (this._isNewDensity) {
      // Rasters for the old density are of no more use.
      this._isNewDensity = false;
      this.rasters.clear();
    }
    // Nothing can be drawn while the WebGL context is lost.
    if (!this._isStale || this._pixi.context.isLost) return;
    this._isStale = false;
    sendSheets();
    // On this tick PixiJS frees what hasn't been drawn for long.
    Ticker.system.update();
    this._pixi.render({ container: this._root?.top ?? this._nothing, transform: this._toScreen });
    if (this._isFirst && this._root?.top) {
      this._isFirst = false;
      performance.mark('first-picture');
    }
  }

  /** Returns the view of the scene before, or null if the scene is still the same. */
  private _followScene(): View | null {
    const scene = director.scene;
    const old = this._root;
    if (old?.node === scene) return null;
    this._root = scene && new View(scene, this);
    this._isStale = true;
    return old;
  }

  private _update(): void {
    // The queue grows meanwhile: new children join it, and parents of views whose Pixi object has changed.
    for (const view of this._queue) {
      view.isQueued = false;
      if (view.node.view !== view) continue;
      // What was never switched on, such as most parts of a cell, costs nothing until it is.
      if (!view.node.active && !view.top && !view.isShown) continue;
      view.update();
      const { activeInTree } = view.node;
      if (activeInTree || view.isShown) this._isStale = true;
      view.isShown = activeInTree;
    }
    this._queue.length = 0;
    const { scene } = director;
    for (const view of this._left) if (view.node.view === view && !view.node.isInside(scene!)) view.destroy();
    this._left.length = 0;
  }
}

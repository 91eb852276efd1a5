import { type Picture, services } from '#engine';
import { platform } from '#src/platform/records/current';
import { upper } from '#src/upper/index';
import { single } from '../single';
import { loadBundleConfig } from './loadByPath';
import { remotePicture } from './remotePictures';

/** The icons are single files at an address; all other pictures lie in the bundles. */
const REMOTE_FOLDER = 'resIconPic';

/** The pictures that have been asked for, by path or address. */
export class Preload {
  static get instance(): Preload {
    return single(Preload);
  }

  private readonly _m_sprite = new Map<string, Picture>();

  constructor() {
    upper.platform.onLowMemory(() => this.clearCach(), this);
  }

  /** Null when the picture can't be had; the next request tries again. */
  async getCachReslPic(path: string): Promise<Picture | null> {
    const known = this._m_sprite.get(path);
    if (known) return known;
    if (path.includes(REMOTE_FOLDER)) return this.getCachResRemotePic(path);
    const picture = await loadBundleConfig(path, 'picture');
    if (picture) this._m_sprite.set(path, picture);
    return picture;
  }

  async getCachResRemotePic(path: string): Promise<Picture | null> {
    const key = platform.cdnResUrl + path;
    const known = this._m_sprite.get(key);
    if (known) return known;
    const picture = await remotePicture(`${key}.png`).catch(() => null);
    if (picture) this._m_sprite.set(key, picture);
    return picture;
  }

  /** What is on the screen stays, since whoever shows a picture holds it. */
  clearCach(): void {
    this._m_sprite.clear();
    services.pictures.freeUnused();
  }
}

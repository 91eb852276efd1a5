import { type Picture, services } from '#engine';
import { platform } from '#src/platform/records/current';
import { upper } from '#src/upper/index';
import { single } from '../single';
import { loadBundleConfig } from './loadByPath';
import { remotePicture } from './remotePictures';

/** Folder of the icons, each of which is a file of its own on a server; all other pictures lie in the bundles. */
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

  /** Returns a picture by its path; null when it can't be loaded, and the next request tries again. */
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

  /** Forgets all pictures and frees those that aren't on the screen. */
  clearCach(): void {
    this._m_sprite.clear();
    services.pictures.freeUnused();
  }
}

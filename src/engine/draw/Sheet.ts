import { ExtensionType, extensions, type GlTexture, TextureSource } from 'pixi.js';
import { Rows, type Slot } from './Rows';

const SIZE = 1024;

/** A small picture on a sheet. */
export interface Patch {
  sheet: Sheet;
  canvas: HTMLCanvasElement;
  slot: Slot;
}

/**
 * One texture with many small pictures, each of which is sent to the graphics card by itself. The card can only draw a
 * few textures at once, and a screen full of texts would otherwise need one for each.
 */
export class Sheet extends TextureSource {
  readonly patches = new Set<Patch>();
  /** Not sent yet. */
  readonly fresh = new Set<Patch>();

  private readonly _rows = new Rows(SIZE, SIZE);

  constructor(density: number) {
    super({ width: SIZE / density, height: SIZE / density, resolution: density });
    this.uploadMethodId = 'patches';
  }

  put(canvas: HTMLCanvasElement): Patch | null {
    const slot = this._rows.take(canvas.width, canvas.height);
    if (!slot) return null;
    const patch = { sheet: this, canvas, slot };
    this.patches.add(patch);
    this.fresh.add(patch);
    this.update();
    return patch;
  }

  remove(patch: Patch): void {
    this.patches.delete(patch);
    this.fresh.delete(patch);
    this._rows.giveBack(patch.slot);
  }
}

const sheets = new Map<number, Set<Sheet>>();

/** Puts a canvas on a sheet of its density. It mustn't be larger than the sheet. */
export function putOnSheet(canvas: HTMLCanvasElement, density: number): Patch {
  const open = sheets.get(density) ?? new Set<Sheet>();
  sheets.set(density, open);
  for (const sheet of open) {
    const patch = sheet.put(canvas);
    if (patch) return patch;
  }
  const sheet = new Sheet(density);
  open.add(sheet);
  return sheet.put(canvas)!;
}

export function takeOffSheet(patch: Patch): void {
  const { sheet } = patch;
  sheet.remove(patch);
  if (sheet.patches.size > 0) return;
  const open = sheets.get(sheet.resolution);
  open?.delete(sheet);
  if (open?.size === 0) sheets.delete(sheet.resolution);
  sheet.destroy();
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'patches' },
  id: 'patches',
  upload({ patches, fresh }: Sheet, texture: GlTexture, gl: WebGL2RenderingContext): void {
    const { target, format, type, internalFormat } = texture;
    const isNew = texture.width !== SIZE;
    if (isNew) {
      gl.texImage2D(target, 0, internalFormat, SIZE, SIZE, 0, format, type, null);
      texture.width = SIZE;
      texture.height = SIZE;
    }
    for (const { canvas, slot } of isNew ? patches : fresh) {
      gl.texSubImage2D(target, 0, slot.x, slot.y, format, type, canvas);
    }
    fresh.clear();
  },
});

import { ExtensionType, extensions, type GlTexture, TextureSource } from 'pixi.js';
import { Rows, type Slot } from './Rows';

const SIZE = 1024;

/** A small picture on a sheet. */
export interface Patch {
  sheet: Sheet;
  slot: Slot;
}

/** Makes a canvas whose content is sent to the graphics card. It stays in memory, or it would have to be read back. */
export function makeCanvas(width: number, height: number): CanvasRenderingContext2D {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  return canvas.getContext('2d', { willReadFrequently: true })!;
}

/**
 * One canvas and texture with many small pictures. The card can only draw a few textures at once, and a screen full of
 * texts would otherwise need one for each; and a canvas takes longer to make than a text to draw.
 */
export class Sheet extends TextureSource {
  readonly context = makeCanvas(SIZE, SIZE);
  /** Slots whose content hasn't been sent to the graphics card yet. */
  readonly fresh = new Set<Slot>();
  wasSent = false;

  private readonly _rows = new Rows(SIZE, SIZE);

  constructor(density: number) {
    super({ width: SIZE / density, height: SIZE / density, resolution: density });
    this.uploadMethodId = 'patches';
  }

  get isEmpty(): boolean {
    return this._rows.isEmpty;
  }

  take(width: number, height: number): Slot | null {
    // Browsers dither gradients in a pattern of eight pixels, which should begin at the same point in every slot.
    const slot = this._rows.take(Math.ceil(width / 8) * 8, height);
    if (!slot) return null;
    this.context.clearRect(slot.x, slot.y, width, height);
    this.fresh.add(slot);
    return slot;
  }

  giveBack(slot: Slot): void {
    this.fresh.delete(slot);
    this._rows.giveBack(slot);
  }
}

const sheets = new Map<number, Set<Sheet>>();

/** Returns room on a sheet of that density, to be drawn on before the next frame. It mustn't be larger than a sheet. */
export function takePatch(width: number, height: number, density: number): Patch {
  const open = sheets.get(density) ?? new Set<Sheet>();
  sheets.set(density, open);
  for (const sheet of open) {
    const slot = sheet.take(width, height);
    if (slot) return { sheet, slot };
  }
  const sheet = new Sheet(density);
  open.add(sheet);
  return { sheet, slot: sheet.take(width, height)! };
}

export function takeOffSheet({ sheet, slot }: Patch): void {
  sheet.giveBack(slot);
  if (!sheet.isEmpty) return;
  const open = sheets.get(sheet.resolution);
  open?.delete(sheet);
  if (open?.size === 0) sheets.delete(sheet.resolution);
  sheet.destroy();
}

/** Sends the parts of all sheets that were drawn since the last frame to the graphics card. */
export function sendSheets(): void {
  for (const open of sheets.values()) for (const sheet of open) if (sheet.fresh.size > 0) sheet.update();
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'patches' },
  id: 'patches',
  upload(sheet: Sheet, texture: GlTexture, gl: WebGL2RenderingContext): void {
    const { target, format, type, internalFormat } = texture;
    const { fresh, wasSent } = sheet;
    const { canvas } = sheet.context;
    const isNew = texture.width !== SIZE;
    texture.width = SIZE;
    texture.height = SIZE;
    if ((isNew && wasSent) || !('texStorage2D' in gl)) {
      // The WebGL context was lost meanwhile, or can't take a part of a canvas.
      gl.texImage2D(target, 0, internalFormat, format, type, canvas);
    } else {
      if (isNew) gl.texImage2D(target, 0, internalFormat, SIZE, SIZE, 0, format, type, null);
      for (const { x, y, width, height } of stretches(fresh)) {
        gl.pixelStorei(gl.UNPACK_SKIP_PIXELS, x);
        gl.pixelStorei(gl.UNPACK_SKIP_ROWS, y);
        gl.texSubImage2D(target, 0, x, y, width, height, format, type, canvas);
      }
      gl.pixelStorei(gl.UNPACK_SKIP_PIXELS, 0);
      gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
    }
    sheet.wasSent = true;
    fresh.clear();
  },
});

/** Returns one box for each row, which covers all slots in it. */
function stretches(slots: Iterable<Slot>): Slot[] {
  const rows = new Map<number, Slot>();
  for (const slot of slots) {
    const row = rows.get(slot.y) ?? slot;
    const x = Math.min(row.x, slot.x);
    const width = Math.max(row.x + row.width, slot.x + slot.width) - x;
    rows.set(slot.y, { x, y: slot.y, width, height: Math.max(row.height, slot.height) });
  }
  return [...rows.values()];
}

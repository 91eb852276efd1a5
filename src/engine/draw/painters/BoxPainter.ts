import { NineSliceSprite } from 'pixi.js';
import type { Color } from '../../core/math';
import type { Box, BoxStyle } from '../../widgets/Box';
import { css, greyOf } from '../colors';
import { Painter } from '../Painter';
import { Raster, RasterHold } from '../Raster';

/** Design units between the corners of a box as it is drawn; it is drawn once and stretched to all sizes. */
const MIDDLE = 4;

interface Margins {
  left: number;
  right: number;
  top: number;
  bottom: number;
}

/** Returns how far a box's shadow and lip reach beyond its node on each side. */
function marginsOf({ shadow, lip }: BoxStyle, whole: (value: number) => number): Margins {
  const blur = shadow ? shadow.blur * 1.5 : 0;
  const fall = shadow ? -shadow.y : 0;
  return {
    left: whole(blur),
    right: whole(blur),
    top: whole(Math.max(0, blur - fall)),
    bottom: whole(Math.max(0, blur + fall, lip?.height ?? 0)),
  };
}

export class BoxPainter extends Painter<Box> {
  private _raster = new RasterHold(this.studio.rasters);

  paint(): void {
    const { node, grey, isSunk } = this.drawable;
    const style = isSunk ? { ...this.drawable.style, lip: undefined } : this.drawable.style;
    const { width, height } = node;
    if (width <= 0 || height <= 0) {
      this.swap(null);
      return;
    }
    const { density } = this.studio;
    // Lengths in whole device pixels: pixels at the edge that are only partly covered would let the background shine
    // through.
    const whole = (value: number): number => Math.ceil(value * density - 0.01) / density;
    const nearest = (value: number): number => Math.max(1, Math.round(value * density)) / density;
    const margins = marginsOf(style, whole);
    const corner = whole(Math.max(style.radius ?? 0, (style.edge?.width ?? 0) + (style.inner?.width ?? 0)) + 1);
    const across = { left: corner + margins.left, right: corner + margins.right };
    const down = { top: corner + margins.top, bottom: corner + margins.bottom };
    // Sideways nothing changes between the corners, and downwards only a gradient does.
    const least = 2 * corner + whole(MIDDLE);
    const drawnWidth = width > least ? least : nearest(width);
    const drawnHeight = height > least && !Array.isArray(style.fill) ? least : nearest(height);
    const key = `box ${drawnWidth} ${drawnHeight} ${density} ${grey} ${JSON.stringify(style)}`;
    const area = {
      x: -margins.left,
      y: -margins.top,
      width: drawnWidth + margins.left + margins.right,
      height: drawnHeight + margins.top + margins.bottom,
    };
    const { texture } = this._raster.take(
      key,
      () =>
        new Raster(area, density, (context, sharp) => drawBox(context, drawnWidth, drawnHeight, style, grey, sharp)),
    );
    const object =
      this.object instanceof NineSliceSprite
        ? this.object
        : this.swap(new NineSliceSprite({ texture, anchor: 0, roundPixels: true }));
    object.texture = texture;
    // A box that was drawn in its full width or height isn't stretched that way, and so needs no borders.
    const isWide = drawnWidth === least;
    const isHigh = drawnHeight === least;
    object.leftWidth = isWide ? across.left : 0;
    object.rightWidth = isWide ? across.right : 0;
    object.topHeight = isHigh ? down.top : 0;
    object.bottomHeight = isHigh ? down.bottom : 0;
    object.setSize(texture.width + (isWide ? width - least : 0), texture.height + (isHigh ? height - least : 0));
    object.pivot.set(node.anchorX * width + margins.left, (1 - node.anchorY) * height + margins.top);
  }

  override destroy(): void {
    super.destroy();
    this._raster.letGo();
  }
}

function drawBox(
  context: CanvasRenderingContext2D,
  width: number,
  height: number,
  style: BoxStyle,
  grey: boolean,
  density: number,
): void {
  const shade = (color: Color, alpha = 1): string => css(grey ? greyOf(color) : color, alpha);
  const round = Math.min(style.radius ?? 0, width / 2, height / 2);
  const outline = (inset: number, fall = 0): void => {
    const [w, h] = [width - 2 * inset, height - 2 * inset];
    if (w > 0 && h > 0) context.roundRect(inset, inset + fall, w, h, Math.max(0, round - inset));
  };
  const paint = (color: string | CanvasGradient, ...outlines: [inset: number, fall?: number][]): void => {
    context.beginPath();
    for (const [inset, fall] of outlines) outline(inset, fall);
    context.fillStyle = color;
    context.fill('evenodd');
  };
  const { fill, fillAlpha = 1, edge, inner, lip, shadow } = style;

  if (fill !== undefined) {
    let color: string | CanvasGradient;
    if (typeof fill === 'number') color = shade(fill, fillAlpha);
    else {
      const inset = edge?.width ?? 0;
      color = context.createLinearGradient(0, inset, 0, Math.max(inset + 1, height - inset));
      color.addColorStop(0, shade(fill[0], fillAlpha));
      color.addColorStop(1, shade(fill[1], fillAlpha));
    }
    paint(color, [0]);
  }
  // Lines on a solid fill reach over its rim and are cut off there; otherwise the fill would shine through at round
  // corners.
  const spare = fill !== undefined && fillAlpha === 1 ? 1 : 0;
  if (spare) context.globalCompositeOperation = 'source-atop';
  const line = edge?.width ?? 0;
  if (inner) paint(shade(inner.color), [line - spare], [line + inner.width]);
  if (edge) paint(shade(edge.color, edge.alpha), [-spare], [line]);

  context.globalCompositeOperation = 'destination-over';
  if (lip) paint(shade(lip.color), [0, lip.height]);
  if (!shadow) return;
  context.shadowColor = shade(shadow.color, shadow.alpha);
  context.shadowBlur = shadow.blur * density;
  // The shape that casts the shadow stays out of sight. Shadows don't follow the context's scale.
  const away = width + 2 * shadow.blur + 100;
  context.shadowOffsetX = away * density;
  context.shadowOffsetY = -shadow.y * density;
  context.translate(-away, 0);
  paint('#000', [0]);
}

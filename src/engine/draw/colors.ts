import { type Color, rgb } from '../core/math';

export const greyOf = (color: Color): Color => {
  const light = Math.round((color >> 16) * 0.3 + ((color >> 8) & 255) * 0.59 + (color & 255) * 0.11);
  return rgb(light, light, light);
};

export const css = (color: Color, alpha = 1): string =>
  `rgba(${color >> 16}, ${(color >> 8) & 255}, ${color & 255}, ${alpha})`;

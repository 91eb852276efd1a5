export interface ColourShift {
  /** Degrees. */
  hue?: number;
  /** A factor. */
  sat?: number;
  /** Added, from -0.5 to 0.5. */
  light?: number;
}

/** Shifts a colour (#rgb or #rrggbb) in HSL. */
export function shiftColour(colour: string, { hue = 0, sat = 1, light = 0 }: ColourShift): string {
  const digits = colour.length === 4 ? [...colour.slice(1)].map((c) => c + c).join('') : colour.slice(1);
  const from = (i: number): number => Number.parseInt(digits.slice(i, i + 2), 16) / 255;
  const [r, g, b] = [from(0), from(2), from(4)];
  const max = Math.max(r, g, b);
  const range = max - Math.min(r, g, b);
  let l = max - range / 2;
  let s = range ? range / (1 - Math.abs(2 * l - 1)) : 0;
  let h = 0;
  if (range) h = 60 * (max === r ? (g - b) / range : max === g ? (b - r) / range + 2 : (r - g) / range + 4);
  h = (((h + hue) % 360) + 360) % 360;
  s = Math.min(1, s * sat);
  l = Math.max(0, Math.min(1, l + light));
  const channel = (n: number) => {
    const k = (n + h / 30) % 12;
    const value = l - s * Math.min(l, 1 - l) * Math.max(-1, Math.min(k - 3, 9 - k, 1));
    return Math.round(Math.max(0, Math.min(1, value)) * 255)
      .toString(16)
      .padStart(2, '0');
  };
  return `#${channel(0)}${channel(8)}${channel(4)}`;
}

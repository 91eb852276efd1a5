import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { shiftColour } from '#tools/pictures/colour';
import type { Face, Layer, Mood, Recipe } from '#tools/pictures/recipe';

/**
 * The part of a spirit that is drawn. `blink` is the face with its eyes closed, `angry` and `sad` are those that it
 * makes in a fight; `head` is body and face, `chip` a fragment.
 */
export type Part =
  'whole' | 'body' | 'face' | 'blink' | 'angry' | 'sad' | 'feet' | 'shadow' | 'head' | 'chip' | 'silhouette';

const INK = '#2b1a0f';
const HALVES = { top: [0, 0, 32, 16], bottom: [0, 16, 32, 16], left: [0, 0, 16, 32], right: [16, 0, 16, 32] };
/** Outer and inner end of each brow, from the middle of the eye. */
const BROWS: { [mood in Mood]?: [number, number, number, number] } = {
  angry: [-2.9, -3.3, 2.3, -0.9],
  sad: [-2.6, -2.2, 2.2, -3.6],
  proud: [-2.6, -3.4, 2.4, -3.4],
  sly: [-2.7, -1.9, 2.5, -1.3],
};
const SHADOW = '<ellipse cx="16" cy="34" rx="9.5" ry="1.8" fill="#000" fill-opacity=".19"/>';
const FEET =
  '<g fill="#5a3b1a"><rect x="11" y="29" width="3" height="5" rx="1.5"/><rect x="18" y="29" width="3" height="5" rx="1.5"/></g>';

let icons: Record<string, { body: string }> | undefined;

function icon(name: string): string {
  icons ??= JSON.parse(
    readFileSync(createRequire(import.meta.url).resolve('@iconify-json/fluent-emoji-flat/icons.json'), 'utf8'),
  ).icons as Record<string, { body: string }>;
  if (!icons[name]) throw new Error(`the picture set has no "${name}"`);
  return icons[name].body;
}

/** Units of the box that a recipe is drawn in. */
export function boxOf(recipe: Recipe, part: Part): { width: number; height: number } {
  const [width, height] = recipe.box ?? [32, recipe.face && part !== 'head' && part !== 'chip' ? 36 : 32];
  return { width, height };
}

export function toSvg(recipe: Recipe, part: Part = 'whole'): string {
  const { width, height } = boxOf(recipe, part);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${content(recipe, part)}</svg>`;
}

function content(recipe: Recipe, part: Part): string {
  const body = () => recipe.layers.map(layer).join('');
  if (!recipe.face) return body();
  const face = (closed = false) => drawFace(recipe.face!, recipe.mood, closed);
  switch (part) {
    case 'whole':
      return SHADOW + FEET + body() + face();
    case 'head':
      return body() + face();
    case 'chip':
      return (
        body() + face() + layer({ icon: 'puzzle-piece', hue: -45, scale: 0.42, x: 9.2, y: 9.2 }, recipe.layers.length)
      );
    case 'body':
      return body();
    case 'face':
      return face();
    case 'blink':
      return face(true);
    case 'angry':
    case 'sad':
      return drawFace(recipe.face, part, false);
    case 'feet':
      return FEET;
    case 'shadow':
      return SHADOW;
    case 'silhouette':
      return `<filter id="dark" color-interpolation-filters="sRGB"><feColorMatrix values="0 0 0 0 .16  0 0 0 0 .1  0 0 0 0 .2  0 0 0 1 0"/></filter><g filter="url(#dark)">${FEET}${body()}</g>`;
  }
}

function layer(l: Layer, index: number): string {
  // keeps the ids of gradients and clips apart
  const id = `r${index}`;
  let body: string;
  if (l.path) {
    const stroke = l.stroke
      ? ` stroke="${l.stroke}" stroke-width="${l.width ?? 1}" stroke-linecap="round" stroke-linejoin="round"`
      : '';
    const [from, to] = (l.fill ?? 'none').split('-');
    const fill = to || l.glows ? `url(#${id}g)` : from;
    const colours = l.glows
      ? `<radialGradient id="${id}g" cx="16" cy="16" r="16" gradientUnits="userSpaceOnUse"><stop stop-color="${from}"/><stop offset="1" stop-color="${from}" stop-opacity="0"/></radialGradient>`
      : to
        ? `<linearGradient id="${id}g" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`
        : '';
    body = `${colours}<path d="${l.path}" fill="${fill}"${stroke}/>`;
  } else {
    body = icon(l.icon!)
      .replace(/id="([^"]+)"/g, `id="${id}$1"`)
      .replace(/url\(#([^)]+)\)/g, `url(#${id}$1)`);
  }
  if (l.hue || l.light || l.sat !== undefined)
    body = body.replace(
      /(fill|stroke|stop-color)="(#[0-9a-fA-F]{3,6})"/g,
      (_, name, colour) => `${name}="${shiftColour(colour, l)}"`,
    );
  if (l.clip) {
    const [x, y, w, h] = HALVES[l.clip];
    body = `<clipPath id="${id}c"><rect x="${x}" y="${y}" width="${w}" height="${h}"/></clipPath><g clip-path="url(#${id}c)">${body}</g>`;
  }
  const s = l.scale ?? 1;
  const place = `translate(${16 + (l.x ?? 0)} ${16 + (l.y ?? 0)}) rotate(${l.rotate ?? 0}) scale(${l.flip ? -s : s} ${s}) translate(-16 -16)`;
  return `<g transform="${place}"${l.opacity === undefined ? '' : ` opacity="${l.opacity}"`}>${body}</g>`;
}

function line(d: string, width: number): string {
  return `<path d="${d}" stroke="${INK}" stroke-width="${width}" fill="none" stroke-linecap="round"/>`;
}

function drawFace({ x, y, gap = 3.4, size: k = 1 }: Face, mood: Mood | undefined, closed: boolean): string {
  let out = '';
  for (const side of [-1, 1]) {
    const eye = x + side * gap;
    if (closed)
      out += line(`M${eye - 1.8 * k} ${y + 0.2 * k}Q${eye} ${y + 1.9 * k} ${eye + 1.8 * k} ${y + 0.2 * k}`, 0.9 * k);
    else out += openEye(eye, side, y, k, mood);
    const brow = mood && BROWS[mood];
    if (brow)
      out += line(
        `M${eye - side * brow[0] * k} ${y + brow[1] * k}L${eye - side * brow[2] * k} ${y + brow[3] * k}`,
        1.25 * k,
      );
  }
  return out + mouth(x, y + 3.7 * k, 1.7 * k, k, mood);
}

function openEye(eye: number, side: number, y: number, k: number, mood: Mood | undefined): string {
  const pupil = eye + (mood === 'sly' ? 0.9 : 0.5) * k * (mood === 'angry' ? -side * 0.9 : 1);
  let out = `<ellipse cx="${eye}" cy="${y}" rx="${2.2 * k}" ry="${2.6 * k}" fill="#fff"/>`;
  out += `<circle cx="${pupil}" cy="${y + 0.4 * k}" r="${1.25 * k}" fill="${INK}"/><circle cx="${pupil + 0.4 * k}" cy="${y - 0.1 * k}" r="${0.45 * k}" fill="#fff"/>`;
  if (mood === 'sleepy')
    out += `<path d="M${eye - 2.31 * k} ${y}a${2.31 * k} ${2.73 * k} 0 0 1 ${4.62 * k} 0Z" fill="${INK}" opacity=".55"/>`;
  return out;
}

function mouth(x: number, m: number, w: number, k: number, mood: Mood | undefined): string {
  switch (mood) {
    case 'angry':
      return line(`M${x - w * 1.15} ${m + 0.9 * k}Q${x} ${m - 0.9 * k} ${x + w * 1.15} ${m + 0.9 * k}`, 0.95 * k);
    case 'sad':
      return line(`M${x - w} ${m + k}Q${x} ${m - 0.6 * k} ${x + w} ${m + k}`, 0.8 * k);
    case 'sly':
    case 'proud':
      return line(`M${x - w} ${m + 0.5 * k}Q${x + 0.4 * k} ${m + 1.5 * k} ${x + w * 1.1} ${m - 0.5 * k}`, 0.85 * k);
    default:
      return line(`M${x - w} ${m}Q${x} ${m + 1.7 * k} ${x + w} ${m}`, 0.8 * k);
  }
}

import {
  Box,
  type BoxStyle,
  type Color,
  type ComponentSpec,
  Digits,
  type Distance,
  EdgeAlign,
  Label,
  type NodeSpec,
  type Picture,
  RichText,
  Sprite,
  type SpriteMode,
  type TextAlign,
  type TextGrow,
  use,
} from '#engine';
import { color, textEdge, textOutline, textSize } from './look';

/** Options for the node of any piece of a screen. */
export type Place = Partial<Omit<NodeSpec, 'name' | 'components' | 'children'>> & {
  /** Components beside those that the piece brings. */
  extra?: readonly ComponentSpec[];
};

export const placed = ({ extra: _, ...place }: Place): Omit<Place, 'extra'> => place;

/** A node that only holds others. */
export function group(name: string, place: Place = {}, children: readonly NodeSpec[] = []): NodeSpec {
  return { name, ...placed(place), components: place.extra, children };
}

/** Adds pieces on top of another one. Those on a button sink with it when it is pressed. */
export const withMore = (spec: NodeSpec, ...more: readonly NodeSpec[]): NodeSpec => ({
  ...spec,
  children: [...(spec.children ?? []), ...more],
});

/** A rounded rectangle. */
export function box(
  name: string,
  style: BoxStyle,
  place: Place & { size: readonly [number, number] },
  children: readonly NodeSpec[] = [],
): NodeSpec {
  return { name, ...placed(place), components: [use(Box, { style }), ...(place.extra ?? [])], children };
}

export interface TextOptions extends Place {
  /** Size of the font. */
  font?: number;
  color?: Color;
  align?: TextAlign;
  /** Wraps at this width and grows downwards; with a height too, the text shrinks to fit. */
  box?: number | readonly [width: number, height: number];
  bold?: boolean;
  /** White with a brown outline, for text on pictures. */
  outlined?: boolean;
  /** A dark lower edge, for white text on buttons and plates. */
  edge?: Color;
  lineHeight?: number;
  /** True for a number that changes all the time: `Digits` draws it. */
  isLively?: boolean;
}

/** The anchor that keeps a text in place at the side to which it is aligned, however long it is. */
const anchorFor = (align: TextAlign) => [{ left: 0, center: 0.5, right: 1 }[align], 0.5] as const;

/** Plain text, without markup: in `color` if given, else white with `outlined` or `edge`, else brown. */
export function text(name: string, content: string, options: TextOptions = {}): NodeSpec {
  const { font = textSize.normal, color: ink, align = 'center', box: fit, outlined, edge, ...more } = options;
  const { bold = true, lineHeight = 0, anchor = anchorFor(align), isLively = false, extra = [], ...place } = more;
  const grow: TextGrow = typeof fit === 'number' ? 'height' : fit ? 'shrink' : 'width';
  const size = typeof fit === 'number' ? ([fit, font] as const) : fit;
  const label = use(isLively ? Digits : Label, {
    text: content,
    size: font,
    bold,
    color: ink ?? (outlined || edge !== undefined ? color.white : color.ink),
    align,
    grow,
    lineHeight,
    outline: outlined ? textOutline(font) : null,
    shadow: edge === undefined ? null : textEdge(edge),
  });
  return { name, ...place, anchor, ...(size && { size }), components: [label, ...extra] };
}

/** Text with markup. Player names must be escaped before they go in. */
export function richText(
  name: string,
  content: string,
  options: Place & { font?: number; color?: Color; align?: TextAlign; width?: number; lineHeight?: number } = {},
): NodeSpec {
  const {
    font = textSize.normal,
    align = 'left',
    width = 0,
    lineHeight = 0,
    color: ink = color.ink,
    anchor = anchorFor(align),
    extra = [],
    ...place
  } = options;
  const rich = use(RichText, { text: content, size: font, color: ink, align, maxWidth: width, lineHeight });
  return { name, ...place, anchor, components: [rich, ...extra] };
}

export const pictureAt = (path: string, width: number, height: number): Picture => ({ path, width, height });

/** A picture of a fixed size; `path` may be empty for one that code puts in. */
export function icon(
  name: string,
  path: string,
  place: Place & { size: readonly [number, number]; mode?: SpriteMode },
): NodeSpec {
  const { mode = 'simple', ...rest } = place;
  const picture = path ? pictureAt(path, place.size[0], place.size[1]) : null;
  const sprite = use(Sprite, { keepSize: true, picture, mode });
  return { name, ...placed(rest), components: [sprite, ...(place.extra ?? [])] };
}

/** Keeps a piece at the edges of its parent, whatever size that has. */
export const atEdge = (
  sides: Partial<Record<'left' | 'right' | 'top' | 'bottom' | 'centerX' | 'centerY', Distance>>,
): ComponentSpec => use(EdgeAlign, sides);

/** Fills the parent. */
export const fill = atEdge({ left: 0, right: 0, top: 0, bottom: 0 });

import {
  Button,
  type Color,
  type NodeSpec,
  ref,
  type Settings,
  Toggle,
  ToggleGroup,
  TouchPart,
  use,
  WayOut,
} from '#engine';
import type { ToggleManagerList } from '../base/ToggleManager';
import { box, group, icon, type Place, text } from './basic';
import { type ButtonTone, boxes, buttonShade, buttonStyles, color, MARK_GAP, textSize } from './look';

export interface ButtonOptions extends Place {
  size?: readonly [width: number, height: number];
  font?: number;
  /** A picture to the left of the caption. */
  icon?: string;
  interactable?: boolean;
}

/**
 * A button with a caption. Its name binds it: `_btBuy#3$` calls `_onBtBuy(touch, '3')` of the panel and plays the click
 * sound. The caption's label is the child "label".
 */
function button(tone: ButtonTone, name: string, caption: string, options: ButtonOptions = {}): NodeSpec {
  const { size = [200, 66], font = textSize.big, icon: path, interactable = true, ...place } = options;
  const [width, height] = size;
  const mark = Math.min(40, height - 22);
  const shift = path ? mark / 2 + MARK_GAP : 0;
  const room = width - 36 - shift * 2;
  const extra = [use(Button, { interactable }), ...(options.extra ?? [])];
  const dark = tone === 'plain';
  // The mark stands right before the caption, however short that is.
  const wide = Math.min(room, captionWidth(caption, font));
  return box(name, buttonStyles[tone], { ...place, size, extra }, [
    ...(path ? [icon('icon', path, { size: [mark, mark], at: [-wide / 2 - MARK_GAP, 1] })] : []),
    text('label', caption, {
      font,
      box: [room, height - 14],
      at: [shift, 1],
      ...(dark ? { color: color.ink } : { edge: buttonShade[tone] }),
    }),
  ]);
}

/** Estimates the width of a caption, which only its label can measure exactly. */
export const captionWidth = (caption: string, font: number): number =>
  [...caption].reduce((sum, c) => sum + (c < '\u0250' ? font * 0.6 : font), 0);

type Make = (name: string, caption: string, options?: ButtonOptions) => NodeSpec;

/** For buttons that say yes, take something or lead somewhere. */
export const greenButton: Make = (name, caption, options) => button('green', name, caption, options);
/** For buttons that start a video or show an offer. */
export const yellowButton: Make = (name, caption, options) => button('yellow', name, caption, options);
/** For buttons with a neutral meaning. */
export const blueButton: Make = (name, caption, options) => button('blue', name, caption, options);
/** For buttons that close, sell or give up something. */
export const redButton: Make = (name, caption, options) => button('red', name, caption, options);
export const plainButton: Make = (name, caption, options) => button('plain', name, caption, options);

/** A small button with a symbol only. */
export function symbolButton(
  name: string,
  picture: string,
  tone: ButtonTone,
  place: Place & { size?: readonly [number, number]; round?: boolean; turn?: number } = {},
): NodeSpec {
  const { size = [60, 60], round = false, turn = 0, ...rest } = place;
  const side = Math.min(...size) * 0.52;
  const style = { ...buttonStyles[tone], radius: round ? Math.min(...size) / 2 : 16 };
  return box(name, style, { ...rest, size, extra: [use(Button), ...(place.extra ?? [])] }, [
    icon('icon', picture, { size: [side, side], at: [0, 1], angle: turn }),
  ]);
}

/** Options of a button that a phone's back key presses, too. */
const leaving = (place: Place, isWindow: boolean): Place => ({
  ...place,
  extra: [use(WayOut, { isWindow }), ...(place.extra ?? [])],
});

/** The red cross at the corner of a window. */
export const closeButton = (place: Place, name = '_btClose$'): NodeSpec =>
  symbolButton(name, 'resComm/textures/symbol/close', 'red', { ...leaving(place, true), round: true });

/** The arrow that leaves a page. */
export const backButton = (place: Place, name = '_btClose$'): NodeSpec =>
  symbolButton(name, 'resComm/textures/symbol/back', 'red', { size: [64, 56], ...leaving(place, false) });

/**
 * A button with a picture and its name below, as the lobby has them. Its child "red" is a red point, hidden at first.
 */
export function pictureButton(
  name: string,
  picture: string,
  caption: string,
  place: Place & { size?: readonly [number, number] } = {},
): NodeSpec {
  const { size = [72, 72], ...rest } = place;
  return box(
    name,
    { ...buttonStyles.plain, radius: 18 },
    { ...rest, size, extra: [use(Button), ...(place.extra ?? [])] },
    [
      icon('icon', picture, { size: [size[0] * 0.66, size[1] * 0.66] }),
      text('label', caption, {
        font: textSize.small,
        outlined: true,
        at: [0, -size[1] / 2 - 8],
        extra: [use(TouchPart)],
      }),
      redPoint({ at: [size[0] / 2 - 9, size[1] / 2 - 9], active: false }),
    ],
  );
}

export const redPoint = (place: Place = {}, name = 'red'): NodeSpec =>
  box(name, boxes.redPoint, { ...place, size: [18, 18] });

export interface TabsOptions extends Place {
  /** Width and height of one tab. */
  size?: readonly [number, number];
  vertical?: boolean;
  gap?: number;
  font?: number;
  /** Index of the tab that is chosen at first. */
  chosen?: number;
  /** Each tab has a red point, hidden at first. */
  red?: boolean;
  /** Paths of the pictures before the captions, by the keys of the tabs. */
  icons?: Readonly<Record<string, string>>;
}

/** A row of tabs of which one is chosen, named by the keys of `captions`. `tabPages` binds them to their pages. */
export function tabs(name: string, captions: Readonly<Record<string, string>>, options: TabsOptions = {}): NodeSpec {
  const {
    size = [150, 54],
    vertical = false,
    gap = 10,
    font = textSize.normal,
    chosen = 0,
    red = false,
    icons = {},
    ...place
  } = options;
  const names = Object.keys(captions);
  const step = (vertical ? size[1] : size[0]) + gap;
  const first = ((names.length - 1) * step) / 2;
  const at = (i: number): readonly [number, number] => (vertical ? [0, first - i * step] : [i * step - first, 0]);
  const face = (key: string, edge?: Color): NodeSpec[] => {
    const mark = icons[key] ? size[1] * 0.56 : 0;
    return [
      ...(mark ? [icon('icon', icons[key]!, { size: [mark, mark], at: [mark / 2 + 14 - size[0] / 2, 0] })] : []),
      text('label', captions[key]!, { font, box: [size[0] - 16 - mark, size[1]], at: [mark / 2, 0], edge }),
    ];
  };
  const tab = (key: string, i: number): NodeSpec =>
    group(
      key,
      { size, at: at(i), extra: [use(Toggle, { mark: ref('on'), plain: ref('off'), checked: i === chosen })] },
      [
        box('off', boxes.tab, { size }, face(key)),
        box('on', boxes.tabOn, { size }, face(key, buttonShade.yellow)),
        ...(red ? [redPoint({ at: [size[0] / 2 - 6, size[1] / 2 - 6], active: false })] : []),
      ],
    );
  return group(name, { ...place, extra: [use(ToggleGroup), ...(place.extra ?? [])] }, names.map(tab));
}

/** The `list` of a `ToggleManager`: the tab `daily` shows the node `dailyPage`. */
export const tabPages = (...names: readonly string[]): Settings<ToggleManagerList>[] =>
  names.map((name) => ({ toggle: ref(name, Toggle), node: ref(`${name}Page`) }));

/** A check box with its caption to the right. */
export function checkBox(
  name: string,
  caption: string,
  options: Place & { font?: number; checked?: boolean } = {},
): NodeSpec {
  const { font = textSize.normal, checked = false, ...place } = options;
  const toggle = use(Toggle, { mark: ref('box/mark'), checked });
  return group(name, { size: [40, 40], ...place, extra: [toggle, ...(place.extra ?? [])] }, [
    box('box', boxes.checkBox, { size: [36, 36] }, [icon('mark', 'resComm/textures/symbol/check', { size: [28, 28] })]),
    text('label', caption, { font, align: 'left', at: [28, 0] }),
  ]);
}

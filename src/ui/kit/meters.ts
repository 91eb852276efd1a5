import { type BoxStyle, Button, type Color, Label, Mask, type NodeSpec, ProgressBar, ref, use } from '#engine';
import { BoxSwitch } from '../cards/BoxSwitch';
import { CustomTimer } from '../widgets/CustomTimer';
import { box, group, icon, type Place, text } from './basic';
import { captionWidth } from './buttons';
import { boxes, color, textSize } from './look';

export interface CounterOptions extends Place {
  size?: readonly [width: number, height: number];
  value?: string;
  /** Name of a plus button at the right end, such as `_btAddGold$`. */
  plus?: string;
}

/** The dark pill with a picture and a number. `setText` writes the number. */
export function counter(name: string, picture: string, options: CounterOptions = {}): NodeSpec {
  const { size = [160, 42], value = '0', plus, ...place } = options;
  const [width, height] = size;
  const mark = height - 8;
  const left = mark + 10;
  const right = plus ? height : 12;
  return box(name, boxes.pill, { ...place, size }, [
    icon('icon', picture, { size: [mark, mark], at: [-width / 2 + mark / 2 + 5, 0] }),
    text('label', value, {
      font: Math.max(textSize.tiny, Math.min(textSize.normal, height - 14)),
      color: color.white,
      box: [width - left - right, height - 4],
      at: [(left - right) / 2, 0],
    }),
    ...(plus ? [plusButton(plus, height, [width / 2 - height / 2, 0])] : []),
  ]);
}

/** A plus button that reacts to touches in a larger area than it shows. */
const plusButton = (name: string, height: number, at: readonly [number, number]): NodeSpec =>
  group(name, { size: [height + 12, height + 12], at, extra: [use(Button)] }, [
    box('face', { ...boxes.greenBar, radius: height / 2 }, { size: [height - 14, height - 14] }, [
      icon('icon', 'resComm/textures/symbol/plus', { size: [height * 0.4, height * 0.4] }),
    ]),
  ]);

export interface ProgressOptions extends Place {
  size?: readonly [width: number, height: number];
  /** The filled part, 0 to 1. */
  value?: number;
  tone?: 'gold' | 'green';
  /** Looks of the filled part in place of a tone: the panel sets the `index` of the `BoxSwitch` at "inside/bar". */
  looks?: readonly BoxStyle[];
  /** Written over the bar, such as "3/10"; `setText` changes it. */
  text?: string;
  /** Font size of the text; when absent, one that suits the bar's height. */
  font?: number;
  /** Whether the bar stands on a picture or a dark plate: its ground is dark then. */
  dark?: boolean;
}

/** A bar that fills from the left: `this.$(name, ProgressBar)!.progress = 0.5`. */
export function progress(name: string, options: ProgressOptions = {}): NodeSpec {
  const { size = [300, 28], value = 0, tone = 'gold', looks, text: caption, dark = false, font, ...place } = options;
  const [width, height] = size;
  const radius = height / 2;
  const bar = use(ProgressBar, { bar: ref('bar'), progress: value });
  const style = tone === 'green' ? boxes.greenBar : boxes.bar;
  const extra = looks && [use(BoxSwitch, { styles: looks.map((look) => ({ ...look, radius })) })];
  const trough = dark ? boxes.darkTrough : boxes.trough;
  return box(name, { ...trough, radius }, { ...place, size, extra: [bar, ...(place.extra ?? [])] }, [
    // A short bar would stick out of the round end.
    group('inside', { size, extra: [use(Mask, { shape: 'rounded', radius })] }, [
      box('bar', { ...style, radius }, { size, anchor: [0, 0.5], at: [-width / 2, 0], extra }),
    ]),
    ...(caption === undefined
      ? []
      : [
          text('label', caption, {
            font: font ?? Math.max(textSize.tiny, Math.min(textSize.small, height - 8)),
            outlined: true,
            box: [width - 16, Math.max(height, 26)],
          }),
        ]),
  ]);
}

/** A clock with the time that is left. Write the time with `setText`, then `this.$(name, CustomTimer)!.startTimer()`. */
export function countdown(name: string, options: Place & { font?: number; outlined?: boolean } = {}): NodeSpec {
  const { font = textSize.small, outlined = false, ...place } = options;
  const width = font * 5.4;
  const timer = use(CustomTimer, { time: ref('label', Label), add: false });
  return group(name, { ...place, size: [width + font + 6, font + 8], extra: [timer, ...(place.extra ?? [])] }, [
    icon('icon', 'resComm/textures/symbol/clock', { size: [font + 4, font + 4], at: [-width / 2, 0] }),
    text('label', '00:00:00', { font, outlined, box: [width, font + 8], at: [font / 2 + 3, 0] }),
  ]);
}

/** A small plate with a word or a number, such as "新" at the corner of a cell. */
export function badge(name: string, content: string, options: Place & { color?: Color; font?: number } = {}): NodeSpec {
  const { color: fill = color.red, font = textSize.tiny, ...place } = options;
  // Large letters would touch the edge, which is as white as they are.
  const air = Math.max(10, Math.round(font * 0.6));
  const { size = [Math.max(font + 12, captionWidth(content, font) + air + 6), font + air] } = place;
  const style: BoxStyle = { fill, radius: (font + air) / 2, edge: { color: color.white, width: 3 } };
  return box(name, style, { ...place, size }, [
    text('label', content, { font, color: color.white, box: [size[0] - 12, font + 6] }),
  ]);
}

const MARK = 46;

/** Marks that are lit one after the other, such as for won rounds. */
export const markRow = (name: string, picture: string, y: number, count = 10): NodeSpec =>
  group(
    name,
    { at: [0, y] },
    Array.from({ length: count }, (_, i) =>
      box('mark', { ...boxes.pill, radius: 12 }, { size: [MARK, MARK], at: [(i - (count - 1) / 2) * (MARK + 5), 0] }, [
        icon('off', picture, { size: [30, 30], opacity: 60 }),
        icon('on', picture, { size: [32, 32] }),
      ]),
    ),
  );

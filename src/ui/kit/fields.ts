import {
  type BoxStyle,
  EditBox,
  Label,
  type NodeSpec,
  ProgressBar,
  ref,
  Slider,
  type TextAlign,
  Toggle,
  use,
} from '#engine';
import { box, group, type Place } from './basic';
import { boxes, color, textSize } from './look';
import { progress } from './meters';

/** A lighter field inside a window, to hold what belongs together. */
export const field = (
  name: string,
  place: Place & { size: readonly [number, number] },
  children: readonly NodeSpec[] = [],
): NodeSpec => box(name, boxes.field, place, children);

export interface EditOptions extends Place {
  size?: readonly [width: number, height: number];
  placeholder?: string;
  /** Greatest number of letters; 0 sets no limit. */
  limit?: number;
  multiline?: boolean;
  font?: number;
  align?: TextAlign;
}

/** A field in which the player writes: `this.$(name, EditBox)!.text`. */
export function editField(name: string, options: EditOptions = {}): NodeSpec {
  const { size = [320, 56], placeholder = '', limit = 0, multiline = false } = options;
  const { font = textSize.normal, align = 'left' } = options;
  const inner = [size[0] - 28, size[1] - (multiline ? 24 : 12)] as const;
  const line = (node: string, ink: number): NodeSpec => ({
    name: node,
    size: inner,
    components: [
      use(Label, {
        size: font,
        bold: true,
        color: ink,
        align,
        verticalAlign: multiline ? 'top' : 'center',
        grow: 'shrink',
      }),
    ],
  });
  const edit = use(EditBox, {
    label: ref('text', Label),
    hint: ref('hint', Label),
    limit,
    multiline,
    placeholder,
  });
  return box(name, boxes.input, { ...options, size, extra: [edit, ...(options.extra ?? [])] }, [
    line('hint', color.faintInk),
    line('text', color.ink),
  ]);
}

export interface SliderOptions extends Place {
  width?: number;
  /** The first value, 0 to 1. */
  value?: number;
}

/** A slider; `this.$(name, Slider)!.progress` is its value, 0 to 1. */
export function slider(name: string, options: SliderOptions = {}): NodeSpec {
  const { width = 300, value = 0, ...place } = options;
  const slide = use(Slider, { handle: ref('handle'), bar: ref('bar', ProgressBar), progress: value });
  return group(name, { ...place, size: [width, 48], extra: [slide, ...(place.extra ?? [])] }, [
    progress('bar', { size: [width, 20] }),
    box('handle', boxes.knob, { size: [38, 38] }),
  ]);
}

/** A switch; `this.$(name, Toggle)!.checked` tells whether it is on. */
export function switchField(name: string, options: Place & { on?: boolean } = {}): NodeSpec {
  const { on = false, ...place } = options;
  const toggle = use(Toggle, { mark: ref('on'), plain: ref('off'), checked: on });
  const face = (side: 'on' | 'off', style: BoxStyle, x: number): NodeSpec =>
    box(side, style, { size: [84, 40] }, [box('knob', boxes.knob, { size: [34, 34], at: [x, 0] })]);
  return group(name, { ...place, size: [84, 48], extra: [toggle, ...(place.extra ?? [])] }, [
    face('off', { ...boxes.trough, radius: 20 }, -22),
    face('on', { ...boxes.greenBar, radius: 20 }, 22),
  ]);
}

import { type BoxStyle, Button, type ComponentSpec, type Label, type NodeSpec, TouchBlocker, use } from '#engine';
import { atEdge, box, fill, group, type Place, text } from './basic';
import { backButton, closeButton } from './buttons';
import { boxes, buttonShade, textSize } from './look';
import { garden, still } from './scenery';

export interface PopupOptions {
  size: readonly [width: number, height: number];
  /** The panel component, with its settings. */
  panel: ComponentSpec;
  /** Without a close button the panel must offer another way out. `silent`: the button makes no sound. */
  close?: boolean | 'silent';
  /** Pieces between the dimmed screen and the window, such as a light. */
  behind?: readonly NodeSpec[];
}

/** The dimmed area reaches beyond the screen: its soft rim would leave a bright line along the edge. */
const beyondScreen = atEdge({ left: -2, right: -2, top: -2, bottom: -2 });

/** Dims what lies behind a window and keeps touches from it. */
export const dim = (name = 'bg', style: Partial<BoxStyle> = {}): NodeSpec =>
  box(name, { ...boxes.dim, ...style }, { size: [1280, 720], extra: [beyondScreen, use(TouchBlocker)] });

/** Stands `behind` a window that a tap beside it closes. */
export const outside = group('_btOut', { size: [1280, 720], extra: [fill, use(Button, { pressedScale: 1 })] });

const TITLE_MARGINS = 50;

const plateWidth = (title: string): number =>
  Math.min(470, Math.max(222, [...title].length * textSize.big + 2 * TITLE_MARGINS));

/** The plate with a window's title. */
export function titlePlate(title: string, place: Place = {}): NodeSpec {
  const width = plateWidth(title);
  return box('titlePlate', boxes.title, { size: [width, 66], ...place }, [
    text('title', title, {
      font: textSize.big,
      edge: buttonShade.orange,
      box: [width - TITLE_MARGINS, 44],
      at: [0, 1],
    }),
  ]);
}

/** Gives a window another title, on a plate as long as it needs. */
export function setTitle(title: Label, content: string): void {
  const width = plateWidth(content);
  title.text = content;
  title.node.width = width - TITLE_MARGINS;
  title.node.parent!.width = width;
}

/**
 * A window over a dimmed screen. Its node "content" is scaled in and out; the close button is `_btClose$`.
 * Children are placed from the window's middle, or `atEdge` if code gives the window another size.
 */
export function popup(title: string, options: PopupOptions, children: readonly NodeSpec[]): NodeSpec {
  const { size, panel, close = true, behind = [] } = options;
  return group('root', { size: [1280, 720], extra: [fill, panel] }, [
    dim(),
    ...behind,
    box('content', boxes.window, { size, extra: [use(TouchBlocker)] }, [
      ...children,
      ...(title ? [titlePlate(title, { extra: [atEdge({ top: -28 })] })] : []),
      ...(close
        ? [closeButton({ extra: [atEdge({ right: -19, top: -19 })] }, close === 'silent' ? '_btClose' : undefined)]
        : []),
    ]),
  ]);
}

const atTop = atEdge({ left: 0, right: 0, top: 0 });

export interface PageOptions {
  panel: ComponentSpec;
  /** What lies behind everything, and stands still; a garden when absent. */
  ground?: readonly NodeSpec[];
  /** `silent`: the way back makes no sound by itself. */
  close?: 'silent';
}

/** A full-screen page with its title and the way back in the upper left corner. */
export function page(
  title: string,
  { panel, ground = garden(), close }: PageOptions,
  children: readonly NodeSpec[],
): NodeSpec {
  return group('root', { size: [1280, 720], extra: [fill, panel, use(TouchBlocker)] }, [
    ...still(ground),
    ...children,
    group('top', { size: [1280, 90], extra: [atTop] }, [
      backButton({ at: [-592, 4], extra: [atEdge({ left: 16 })] }, close && '_btClose'),
      text('title', title, {
        font: textSize.big,
        outlined: true,
        align: 'left',
        at: [-540, 4],
        extra: [atEdge({ left: 96 })],
      }),
    ]),
  ]);
}

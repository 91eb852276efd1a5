import { type BoxStyle, Button, type NodeSpec, use } from '#engine';
import { box, group, icon, type Place, text } from './basic';
import { redPoint } from './buttons';
import { row, rows } from './lists';
import { boxes, buttonShade, textSize } from './look';
import { badge } from './meters';

export interface HubTabsOptions extends Place {
  /** The room for all tabs together; the first one stands at its start. */
  size: readonly [width: number, height: number];
  tab?: readonly [width: number, height: number];
  /** Whether the tabs stand side by side along the window's upper edge, not one below the other. */
  across?: boolean;
  /** Each tab has a picture above its caption. */
  icons?: boolean;
  gap?: number;
}

/** Written where something is still loading; the player can leave meanwhile. */
export const WAITING = '加载中…';

/** How far the chosen tab stands out. */
const OUT = 14;

/** The tabs of a `PageHub`. */
export function hubTabs(options: HubTabsOptions): NodeSpec {
  const { across = false, icons = false, tab = icons ? [164, 104] : [164, 64], gap = 14, ...place } = options;
  const [width, height] = tab;
  const face = (name: string, style: BoxStyle, out: number, edge?: number): NodeSpec =>
    box(
      name,
      style,
      {
        size: across ? [width, height + out] : [width + out, height],
        at: across ? [0, out / 2] : [-out / 2, 0],
        active: false,
      },
      [
        ...(icons ? [icon('icon', '', { size: [46, 46], at: [0, 18] })] : []),
        text('label', '', { font: textSize.normal, box: [width - 20, 36], at: [0, icons ? -26 : 0], edge }),
      ],
    );
  const button = group('_btTab$', { size: tab, extra: [use(Button)] }, [
    face('_plain', boxes.tab, 0),
    face('_chosen', boxes.tabOn, OUT, buttonShade.yellow),
    badge('_mark', '限时', { at: [24 - width / 2, height / 2 - 8], active: false }),
    redPoint({ at: [width / 2 - 10, height / 2 - 8], active: false }, '_red'),
  ]);
  const columns = across ? 0 : 1;
  return rows('_tabs', { ...place, columns, gap, align: 'start', row: row({ size: tab, bare: true }, [button]) });
}

/** Where a `PageHub` puts its pages. */
export const hubPages = (place: Place = {}): NodeSpec =>
  group('_pages', place, [text('_waiting', WAITING, { font: textSize.big, outlined: true, active: false })]);

import type { Node, NodeSpec } from '#engine';
import { box, group, icon, richText } from '#src/ui/kit/basic';
import { greenButton, yellowButton } from '#src/ui/kit/buttons';
import { boxes } from '#src/ui/kit/look';

const SIZE = [244, 80] as const;

/** An item or a video, side by side. */
export const payButtons = (y: number, video = '免费获取'): readonly NodeSpec[] => [
  yellowButton('_btVideo$', video, {
    ...{ size: SIZE, at: [-136, y], font: 28 },
    icon: 'resComm/textures/symbol/video',
  }),
  greenButton('_btUse$', '', { size: SIZE, at: [136, y], font: 26 }),
];

/** What the offer is about, in the middle of the window. */
export const offerText = (y: number, width = 500): NodeSpec =>
  richText('_text', '', { font: 24, align: 'center', width, lineHeight: 34, at: [0, y] });

const MARK = 46;

/** Ten places that are lit one after the other, such as won rounds. */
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

/** Lights so many of them; those that `more` would bring are pale. */
export function light(row: Node, count: number, more = 0): void {
  for (const [i, mark] of row.children.entries()) {
    const on = mark.need('on');
    on.active = i < count + more;
    on.opacity = i < count ? 255 : 150;
  }
}

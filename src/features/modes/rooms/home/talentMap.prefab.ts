import { type BoxStyle, Button, type NodeSpec, TouchPart, use } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';
import { atEdge, box, group, icon, richText, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { list } from '#src/ui/kit/lists';
import { boxes, buttonStyles, color, textSize } from '#src/ui/kit/look';
import { dusk, garden } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import { TalentMap } from './TalentMap';

const card = ([top, bottom]: readonly [number, number], edge: number): BoxStyle => ({
  fill: [top, bottom],
  radius: 20,
  edge: { color: edge, width: 4 },
});
/** The look of a passive talent, and of an active one. */
const kinds = [card([0xf4fbff, 0xcfe8fb], 0x2f93de), card([0xfffbee, 0xffe0a0], 0xf0a51c)];
/** The same, and then as the chosen talent looks. */
const cards = [...kinds, ...kinds.map((kind) => ({ ...kind, edge: { color: color.green, width: 7 } }))];

const talent = plate('_btRow$', cards, { size: [138, 146], extra: [use(BaseClass), use(Button)] }, [
  icon('_icon', '', { size: [74, 74], at: [0, 18] }),
  text('_name', '', { font: 19, box: [126, 28], at: [0, -48] }),
  box('_mask', { fill: color.dim, fillAlpha: 0.3, radius: 20 }, { size: [138, 146] }),
  icon('_locked', 'resComm/textures/symbol/lock', { size: [40, 40], at: [0, 16] }),
  icon('_in', 'resComm/textures/symbol/check', { size: [34, 34], at: [50, 52] }),
]);

const slots = [0x4a3466, 0x4d9a2a].map(
  (fill, i): BoxStyle => ({ fill, fillAlpha: 0.8, radius: 16, edge: { color: i ? color.white : 0xbfa6e0, width: 3 } }),
);
const slot = (_: unknown, i: number): NodeSpec =>
  plate(`_btSlot#${i}$`, slots, { size: [72, 72], at: [(i - 5.5) * 92, 0], extra: [use(Button)] }, [
    icon('icon', '', { size: [54, 54] }),
    text('name', '', {
      font: textSize.small,
      lineHeight: 22,
      outlined: true,
      anchor: [0.5, 1],
      at: [0, -36],
      extra: [use(TouchPart)],
    }),
  ]);

export default page('天赋编队', { panel: use(TalentMap), ground: garden({ light: dusk }) }, [
  box('board', boxes.window, { size: [800, 480], at: [-206, 24] }, [
    list('_list', { row: talent, size: [764, 444], columns: 5, gap: 14 }),
  ]),
  plate('_card', kinds, { size: [372, 480], at: [408, 24], active: false }, [
    icon('_talentIcon', '', { size: [120, 120], at: [0, 150] }),
    text('_talentName', '', { font: 32, at: [0, 62] }),
    richText('_des', '', { font: 23, width: 310, lineHeight: 34, at: [-155, -36] }),
    text('_unlockTip', '', { font: 22, color: color.softInk, at: [0, -180] }),
    plate(
      '_btTalent$',
      [buttonStyles.green, buttonStyles.red],
      { size: [220, 68], at: [0, -180], extra: [use(Button)] },
      [text('label', '', { font: 28, outlined: true, at: [0, 1] })],
    ),
  ]),
  group('formation', { at: [40, -265], extra: [atEdge({ bottom: 95 })] }, [
    group('_slots', {}, Array.from({ length: 12 }, slot)),
    text('_count', '', { font: 26, outlined: true, at: [-606, 0] }),
  ]),
]);

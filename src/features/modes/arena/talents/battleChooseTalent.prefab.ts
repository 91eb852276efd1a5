import { type BoxStyle, Button, type NodeSpec, use } from '#engine';
import { group, icon, richText, text } from '#src/ui/kit/basic';
import { plainButton } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { editField } from '#src/ui/kit/fields';
import { color, rarityColor } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { popup } from '#src/ui/kit/windows';
import { BattleChooseTalent } from './BattleChooseTalent';
import { glows } from './badgeNodes';

const CARD = [240, 330] as const;
const fills = [
  [0xf4fbff, 0xcfe8fb],
  [0xfaf2ff, 0xe0c6f5],
  [0xfffbee, 0xffe0a0],
] as const;

/** The look of a card, by the level of its talent. */
const cards = fills.map((fill, i): BoxStyle => {
  const edge = rarityColor(i + 1);
  return { fill: [...fill], radius: 24, edge: { color: edge, width: 6 }, lip: { color: edge, height: 6 } };
});

const place = (i: number): NodeSpec =>
  plate(`_btTalent#${i}$`, cards, { size: CARD, at: [(i - 1) * 264, -4], extra: [use(Button)] }, [
    icon('icon', '', { size: [112, 112], at: [0, 84] }),
    badge('level', '1级', { at: [78, 138], font: 20, color: color.green }),
    text('name', '', { font: 28, box: [210, 38], at: [0, 4] }),
    richText('text', '', { font: 20, width: 208, lineHeight: 27, at: [-104, -82] }),
    plate('glow', glows, { size: CARD, active: false }),
  ]);

export default popup('请选择一个科技进入战斗', { size: [860, 540], panel: use(BattleChooseTalent), close: false }, [
  ...[0, 1, 2].map(place),
  text('_time', '', { font: 22, at: [0, 196] }),
  text('_highest', '', { font: 20, color: color.softInk, at: [0, -216] }),
  group('_test', { at: [306, -222], active: false }, [
    editField('_lvEditor', { placeholder: '天賦id', size: [110, 42], font: 18, at: [-34, 0] }),
    plainButton('_btTest$', '试', { size: [56, 42], font: 20, at: [60, 0] }),
  ]),
]);

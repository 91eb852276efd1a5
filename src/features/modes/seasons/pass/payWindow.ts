import { Button, type ComponentSpec, type NodeSpec, use } from '#engine';
import { awardItem } from '#src/ui/kit/awards';
import { box, group, type Place, text } from '#src/ui/kit/basic';
import { captionWidth, plainButton } from '#src/ui/kit/buttons';
import { rows } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { popup } from '#src/ui/kit/windows';
import type { PassGoods } from './PassMode';
import { passMark } from './passMark';

const CARD = [330, 452] as const;
const SMALL = 19;

interface Offer {
  title: string;
  fill: readonly [number, number];
  at: readonly [number, number];
  /** Tells what the pass changes about the choice of talents; empty for nothing. */
  talents: string;
  /** Caption of the mark by which others recognise the pass's owner. */
  mark: string;
}

const owners = (mark: string, place: Place): NodeSpec =>
  group('owners', place, [
    passMark('pass', { at: [-captionWidth(mark, SMALL) / 2 - 6, 0], scale: 0.68 }),
    text('mark', mark, { font: SMALL, color: color.white, at: [15, 0] }),
  ]);

const offer = (kind: keyof PassGoods, { at, fill, mark, talents, title }: Offer): NodeSpec =>
  box(
    `_${kind}`,
    { fill: [...fill], radius: 26, edge: { color: 0xf0b429, width: 5 }, shadow: boxes.window.shadow },
    { size: CARD, at, active: kind !== 'upgrade' },
    [
      text('title', title, { font: textSize.big, outlined: true, at: [0, 192] }),
      box('board', { fill: color.cream, fillAlpha: 0.94, radius: 18 }, { size: [298, 250], at: [0, 41] }),
      rows(`_${kind}Goods`, { row: awardItem('row'), columns: 3, gap: [6, 28], scale: 0.66, at: [0, 148] }),
      owners(mark, { at: [0, talents ? -101 : -112] }),
      text('talents', talents, { font: SMALL, color: color.white, at: [0, -127] }),
      priceButton(`_btBuy#${kind}$`, { size: [214, 66], at: [0, -178] }),
    ],
  );

/** The passes of a season side by side, and the plant that comes with them. */
export const payWindow = (panel: ComponentSpec, talents = ''): NodeSpec =>
  popup('赛季通行证', { size: [1010, 560], panel }, [
    box('_choice', boxes.row, { size: [226, 452], at: [-366, -12] }, [
      text('title', '购买即得', { font: textSize.normal, at: [0, 192] }),
      awardItem('_plant', { at: [0, 56], scale: 1.3 }),
      group('_btPlant$', { size: [180, 210], at: [0, 56], extra: [use(Button)] }),
      text('hint', '购买前请先选择', { font: 19, color: color.softInk, at: [0, -112] }),
      plainButton('_btChoose$', '选择精灵', { size: [186, 60], font: 24, at: [0, -178] }),
    ]),
    offer('gold', { talents, mark: '战旗皮肤', title: '黄金版', fill: [0xffd05c, 0xe0921e], at: [-68, -12] }),
    offer('luxury', { talents, mark: '黄金战旗皮肤', title: '豪华黄金版', fill: [0xa678dc, 0x6b45a8], at: [290, -12] }),
    offer('upgrade', {
      talents: '',
      mark: '黄金战旗皮肤',
      title: '升级豪华黄金版',
      fill: [0xa678dc, 0x6b45a8],
      at: [0, -12],
    }),
  ]);

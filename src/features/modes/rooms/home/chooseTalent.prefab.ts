import { type BoxStyle, Button, type NodeSpec, use } from '#engine';
import { group, icon, richText, text } from '#src/ui/kit/basic';
import { yellowButton } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { color, textSize } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { ChooseTalent } from './ChooseTalent';

const CARD = [222, 330] as const;
const card = (fill: readonly [number, number], edge: number): BoxStyle => ({
  fill: [...fill],
  radius: 24,
  edge: { color: edge, width: 6 },
  lip: { color: edge, height: 6 },
});
/** The look of a card: closed, with a passive talent, with an active one. */
const cards = [
  card([0xd9d4ca, 0xb3ada1], 0x8d877b),
  card([0xf4fbff, 0xcfe8fb], 0x2f93de),
  card([0xfffbee, 0xffe0a0], 0xf0a51c),
];

/** The light of a card that is tapped: closed or with a passive talent, with an active one. */
const lights = [0xd6efff, 0xffdf80].map((fill): BoxStyle => ({ fill, radius: 24 }));

const place = (i: number): NodeSpec =>
  plate(`_btTalent#${i}$`, cards, { size: CARD, at: [(i - 1.5) * 238, 12], extra: [use(Button)] }, [
    group('open', {}, [
      icon('icon', '', { size: [104, 104], at: [0, 86] }),
      text('name', '', { font: 27, box: [196, 36], at: [0, 8] }),
      richText('text', '', { font: 20, width: 192, lineHeight: 28, at: [-96, -78] }),
    ]),
    group('locked', { active: false }, [
      icon('lock', 'resComm/textures/symbol/lock', { size: [76, 76], at: [0, 40] }),
      text('why', '黄金通行证解锁', { font: 22, color: 0x4f4a42, box: [180, 60], at: [0, -40] }),
    ]),
    plate('shine', lights, { size: CARD, opacity: 0 }),
  ]);

export default popup('请选择一个天赋进入战斗', { size: [1010, 520], panel: use(ChooseTalent) }, [
  ...[0, 1, 2, 3].map(place),
  yellowButton('_btReroll$', '换一批', { size: [210, 64], at: [0, -204], icon: 'resComm/textures/symbol/video' }),
  text('note', '选定后，打完这一场才能更换', { font: textSize.small, color: color.softInk, at: [300, -204] }),
]);

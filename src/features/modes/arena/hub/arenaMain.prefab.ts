import { Button, type NodeSpec, use } from '#engine';
import { atEdge, box, fill, group, text } from '#src/ui/kit/basic';
import { pictureButton, redPoint } from '#src/ui/kit/buttons';
import { closedCard } from '#src/ui/kit/cards';
import { boxes, buttonShade, buttonStyles } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { type GardenSpirit, spirit } from '#src/ui/kit/spirits';
import { page } from '#src/ui/kit/windows';
import { segment } from '../../seasons/segment';
import { stand } from '../../seasons/stand';
import { ArenaMain } from './ArenaMain';

const CARD = [520, 500] as const;

interface Door {
  name: string;
  title: string;
  note: string;
  fill: readonly [number, number];
  x: number;
  spirits: readonly [GardenSpirit, GardenSpirit];
}

/** Each mode stands behind a door of its own. */
const door = ({ fill: fills, name, note, spirits, title, x }: Door): NodeSpec =>
  box(
    `_bt${name}$`,
    { fill: [...fills], radius: 34, edge: { color: 0xfff2c9, width: 6 }, shadow: boxes.window.shadow },
    { size: CARD, at: [x, 26], extra: [use(Button, { pressedScale: 0.98 })] },
    [
      turningRays(430, { at: [0, 80], opacity: 110 }, 40),
      text('title', title, { font: 40, outlined: true, at: [0, 214] }),
      text(`_${name.toLowerCase()}Season`, '', { font: 21, outlined: true, at: [0, 176] }),
      segment(`_${name.toLowerCase()}`, { at: [0, 44], scale: 0.78, bar: -140 }),
      spirit(spirits[0], { at: [-186, -226], scale: 0.62 }),
      spirit(spirits[1], { at: [186, -226], scale: 0.62 }),
      text('note', note, { font: 22, outlined: true, at: [0, -140], box: [270, 40] }),
      box('go', buttonStyles.green, { size: [210, 66], at: [0, -190] }, [
        text('label', '进入', { font: 30, edge: buttonShade.green, at: [0, 1] }),
      ]),
      closedCard(CARD, -190, 30),
      redPoint({ at: [246, 238], active: false }),
    ],
  );

const small = (name: string, picture: string, caption: string, i: number): NodeSpec =>
  pictureButton(name, picture, caption, {
    size: [66, 66],
    at: [(i - 1.5) * 130, -288],
    extra: [atEdge({ bottom: 38 })],
  });

const ground: readonly NodeSpec[] = [
  box('sky', { fill: [0x2d357f, 0xd98f9a] }, { size: [1280, 720], extra: [fill] }),
  stand('upper', 90, [0x6d4f93, 0x59407c], 5),
  stand('lower', 6, [0x7d5580, 0x70466a], -5),
  box('floor', { fill: [0x7d5580, 0x4b2f5d] }, { size: [2400, 400], at: [0, -280] }),
];

export default page('竞技场', { panel: use(ArenaMain), ground }, [
  group('doors', {}, [
    door({
      name: 'Solo',
      title: '暴风竞技场',
      note: '一对一的较量',
      x: -274,
      fill: [0x4f86d9, 0x25407f],
      spirits: ['broccoli', 'pear'],
    }),
    door({
      name: 'Rooms',
      title: '战旗竞技场',
      note: '六人同台对战',
      x: 274,
      fill: [0xe88a5a, 0x8a3a3a],
      spirits: ['strawberry', 'sunFlower'],
    }),
  ]),
  small('_btPlayBack$', 'resComm/textures/symbol/video', '精彩对局', 0),
  small('_btSeasonTrip$', 'resMainUI/textures/button/btnTrophy', '赛季之旅', 1),
  small('_btEmoji$', 'resIconPic/emoji_icon/daxiao', '表情', 2),
  small('_btMall$', 'resComm/textures/currency/PVPGold', '商店', 3),
]);

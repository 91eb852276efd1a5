import { Button, use } from '#engine';
import { group, icon, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { color, textSize } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { priceButton } from '#src/ui/kit/prices';
import { turningRays } from '#src/ui/kit/scenery';
import { cardStyles, passPoints, passTracks, takeAll } from '../seasons/pass/passPage';
import { bookName, bookPoints } from './bookPage';
import { MeleeGatePass } from './MeleeGatePass';

/** Both tracks are smaller than in the hub of all passes, and as high as the card. */
const SCALE = 0.85;
const HEIGHT = 400;

const card = plate('_card', cardStyles(22), { size: [224, HEIGHT], at: [-324, 0] }, [
  bookName('乱斗宝典', { at: [8, 170], scale: 0.8 }),
  group('_clock', { at: [0, 126] }, [
    text('_labLeftTime', '', { font: 18, color: color.softInk, lineHeight: 23, box: 210 }),
  ]),
  turningRays(190, { at: [0, 24], opacity: 130 }, 40),
  group('_btCard$', { size: [150, 150], at: [0, 24], extra: [use(Button)] }, [icon('_gift', '', { size: [144, 144] })]),
  text('gift', '进阶大奖', { font: textSize.small, color: color.softInk, at: [0, -68] }),
  text('_fullPrice', '', { font: textSize.small, color: color.softInk, at: [0, -94], box: [190, 26] }),
  priceButton('_btPayBook$', { size: [192, 62], font: textSize.normal, at: [0, -148], active: false }),
  badge('_discount', '折扣', { at: [-80, -118], active: false }),
]);

export default group('root', { size: [880, 560], extra: [use(MeleeGatePass)] }, [
  card,
  passTracks('进阶版', { size: [640 / SCALE, HEIGHT / SCALE], scale: SCALE, at: [116, 0] }),
  text('note', '*注：乱斗模式可获得乱斗魔晶', { font: textSize.small, outlined: true, align: 'right', at: [356, 242] }),
  passPoints(bookPoints, { at: [-166, -244] }, '通行证等级：'),
  takeAll({ scale: 0.9, at: [328, -244] }),
]);

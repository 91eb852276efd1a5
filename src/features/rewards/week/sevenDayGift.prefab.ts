import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type BoxStyle, Button, Mask, use } from '#engine';
import { activityPage } from '#src/features/rewards/activities/limitWindow';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { redPoint } from '#src/ui/kit/buttons';
import { plate, rarities } from '#src/ui/kit/cards';
import { list, row, rows } from '#src/ui/kit/lists';
import { boxes, cardStyle, color, rarityColor, textSize } from '#src/ui/kit/look';
import { garden, still, turningRays } from '#src/ui/kit/scenery';
import { dayTabs } from './dayTabs';
import { dayTaskRow } from './dayTask';
import { BAR, SevenDayGift, TASK } from './SevenDayGift';

const GIFT = [BAR / 7, 92] as const;
const CARD = [212, 446] as const;
const SCENE = [196, 276] as const;

const gift = row({ size: GIFT, bare: true }, [
  group('_reward', { at: [0, 8], scale: 0.52 }, [rewardItemNew]),
  icon('_got', 'resComm/textures/symbol/check', { size: [38, 38], at: [0, 10] }),
  text('_need', '', { font: textSize.tiny, outlined: true, at: [0, -70] }),
  group('_btGift$', { size: GIFT, extra: [use(Button)] }, [redPoint({ at: [28, 36] })]),
]);

const grounds = rarities.map(cardStyle);
const tags = rarities.map((rarity): BoxStyle => ({ fill: rarityColor(rarity), radius: 12 }));
/** The plant that crowns the week. */
const final = plate('_btFinal$', grounds, { size: CARD, at: [-322, -22], extra: [use(Button, { pressedScale: 1 })] }, [
  group('scene', { size: SCENE, at: [0, 26], extra: [use(Mask, { shape: 'rounded', radius: 16 })] }, [
    group('ground', { size: [1280, 720], at: [0, 26], scale: 0.5 }, still(garden())),
    turningRays(300, { at: [0, 0], opacity: 120 }, 30),
  ]),
  group('_plant', { at: [0, -66], scale: 0.62 }),
  text('caption', '七日大奖', { font: textSize.normal, at: [0, 192] }),
  plate('_rarity', tags, { size: [92, 32], at: [-50, 148] }, [
    text('label', '', { font: textSize.tiny, color: color.white, box: [80, 24] }),
  ]),
  text('_plantName', '', { font: textSize.big, outlined: true, at: [0, -128] }),
  icon('star', 'resComm/textures/symbol/starFull', { size: [34, 34], at: [-26, -176] }),
  text('_final', '', { font: textSize.normal, align: 'left', at: [-4, -176] }),
  icon('_finalGot', 'resComm/textures/symbol/check', { size: [76, 76], at: [0, 20] }),
  redPoint({ at: [96, 212], active: false }),
]);

export default activityPage(use(SevenDayGift), [
  text('_time', '', { font: textSize.small, color: color.softInk, align: 'left', at: [-428, 220], box: [212, 30] }),
  final,
  dayTabs(80, { at: [112, 216] }),
  list('_tasks', { row: dayTaskRow(TASK), size: [640, 302], at: [112, 32] }),
  icon('star', 'resComm/textures/symbol/starFull', { size: [40, 40], at: [-186, -186] }),
  text('_total', '', { font: textSize.normal, at: [-186, -218] }),
  group('points', { at: [-158, -218] }, [
    box('trough', boxes.trough, { size: [BAR, 16], anchor: [0, 0.5] }),
    box('_pointsBar', boxes.bar, { size: [0, 16], anchor: [0, 0.5] }),
  ]),
  rows('_gifts', { row: gift, gap: 0, align: 'start', at: [-158 + GIFT[0] / 2, -170] }),
]);

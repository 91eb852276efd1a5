import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Button, Layout, use } from '#engine';
import { spiritCell } from '#src/features/collection/teams/spiritCell';
import { BaseClass } from '#src/ui/base/BaseClass';
import { atEdge, box, group, icon, pictureAt, text } from '#src/ui/kit/basic';
import { blueButton, greenButton, redPoint, symbolButton } from '#src/ui/kit/buttons';
import { plate, tabPlate } from '#src/ui/kit/cards';
import { calling } from '#src/ui/kit/clicks';
import { list, row, rows } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { page } from '#src/ui/kit/windows';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { Gba } from './Gba';

const STYLE = [190, 62] as const;
const SET = [150, 46] as const;

const chests = ['chest', 'chestOpen'].map((name) => pictureAt(`resComm/textures/symbol/${name}`, 40, 40));

/** A button that turns to the previous or next style. */
const turn = (name: string, handler: string, x: number, angle: number) => {
  const place = { size: [50, 50], at: [x, 246], turn: angle } as const;
  return calling(symbolButton(name, 'resComm/textures/symbol/arrow', 'yellow', place), Gba, handler);
};

const style = tabPlate('_btStyle$', { size: STYLE, extra: [use(BaseClass), use(Button)] }, [
  icon('_icon', '', { size: [42, 42], at: [-64, 1] }),
  text('_label', '', { font: 23, box: [108, 34], at: [20, 1] }),
  redPoint({ at: [86, 24], active: false }, '_red'),
]);

const set = tabPlate('_btSet$', { size: SET, extra: [use(BaseClass), use(Button)] }, [
  text('_label', '', { font: textSize.small, box: [SET[0] - 16, 32] }),
  redPoint({ at: [66, 16], active: false }, '_red'),
]);

const plant = row({ size: [112, 118], bare: true }, [
  calling(spiritCell('spirit$', { at: [0, 16] }), Gba, 'onShowPlant'),
  text('_name', '', { font: 18, box: [112, 26], at: [0, -42] }),
]);

const step = plate(
  'row',
  [boxes.row, { ...boxes.row, edge: { color: color.green, width: 4 } }],
  { size: [172, 190], extra: [use(BaseClass)] },
  [
    group('reward', { at: [0, 35], scale: 0.78 }, [rewardItemNew]),
    box('trough', boxes.trough, { size: [150, 22], at: [0, -30] }, [
      box('_bar', boxes.greenBar, { size: [150, 22], at: [-75, 0], anchor: [0, 0.5] }),
      text('_goal', '', { font: 17, outlined: true }),
    ]),
    greenButton('_btGet$', '领取', { size: [110, 42], font: 20, at: [0, -68] }),
    badge('_taken', '已领取', { at: [0, -68], color: 0x8fa05a, active: false }),
    text('_wait', '先领取前面的奖励', { font: textSize.tiny, color: color.softInk, at: [0, -68], active: false }),
  ],
);

export default page('流派攻略', { panel: use(Gba) }, [
  blueButton('_btAll$', '全部流派', { size: [170, 54], font: 23, at: [526, 312], extra: [atEdge({ right: 20 })] }),
  group('styles', { size: [STYLE[0], 560], at: [-524, -40], extra: [atEdge({ left: 20 })] }, [
    rows('_styles', { row: style, columns: 1, gap: 8 }),
  ]),
  box('board', boxes.window, { size: [1000, 580], at: [106, -40] }, [
    turn('last', 'onLastGba', -450, 180),
    text('_title', '', { font: 34, box: [150, 44], at: [-340, 246] }),
    turn('next', 'onNextGba', -230, 0),
    rows('_sets', { row: set, gap: 10, at: [150, 246] }),
    rows('_plants', { row: plant, gap: 18, at: [0, 138] }),
    group('buttons', { size: [580, 58], at: [0, 34], extra: [use(Layout, { spacingX: 20, align: 'center' })] }, [
      blueButton('_btVideo$', '教学视频', { size: [180, 58], font: 23 }),
      greenButton('_btTest$', '试一试', { size: [180, 58], font: 23 }),
      blueButton('_btGroup$', '图文攻略', { size: [180, 58], font: 23 }),
    ]),
    icon('_award', '', { size: [40, 40], at: [-440, -26], extra: [use(CustomSprite, { spriteFrame: chests })] }),
    text('caption', '收集奖励', { font: 24, align: 'left', at: [-412, -26] }),
    list('_track', { row: step, size: [930, 200], horizontal: true, gap: 14, at: [0, -146] }),
  ]),
]);

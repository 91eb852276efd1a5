import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type BoxStyle, Button, Layout, type NodeSpec, TouchPart, use } from '#engine';
import { spiritCell } from '#src/features/collection/teams/spiritCell';
import { BaseClass } from '#src/ui/base/BaseClass';
import { atEdge, box, fill, group, icon, pictureAt, text, withMore } from '#src/ui/kit/basic';
import { blueButton, greenButton, redPoint, symbolButton } from '#src/ui/kit/buttons';
import { plate, tabPlate } from '#src/ui/kit/cards';
import { calling } from '#src/ui/kit/clicks';
import { endless, move } from '#src/ui/kit/clips';
import { glow } from '#src/ui/kit/lights';
import { list, row, rows } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { page } from '#src/ui/kit/windows';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { Gba, STEP } from './Gba';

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
  withMore(
    calling(spiritCell('spirit$', { at: [0, 16] }), Gba, 'onShowPlant'),
    text('_name', '', { font: 18, box: [112, 26], at: [0, -58], extra: [use(TouchPart)] }),
  ),
]);

const CARD = [172, 142] as const;
const kinds = ['resIconPic/award_item/itemaward100', 'resComm/textures/symbol/starFull'].map((path) =>
  pictureAt(path, 24, 24),
);
const points = [0xa6916a, color.green].map((tone) => ({
  ...boxes.pill,
  fill: tone,
  radius: 17,
  edge: { color: color.white, width: 3 },
}));
const pulse = endless(1.2, move('', 'scale', [0, 0.9, 'sineInOut'], [0.6, 1.15, 'sineInOut'], [1.2, 0.9]));

/** A piece of the bar that runs below all steps. */
const piece = (name: string, style: BoxStyle): NodeSpec =>
  box(name, { ...style, radius: 0 }, { size: [STEP, 16], at: [-STEP / 2, -74], anchor: [0, 0.5] });

const step = group('row', { size: [CARD[0], 190], extra: [use(BaseClass)] }, [
  plate('_card', [boxes.row, { ...boxes.row, edge: { color: color.green, width: 4 } }], { size: CARD, at: [0, 24] }),
  glow('_glow', color.gold, { size: [160, 160], at: [0, 44], extra: [pulse] }),
  group('reward', { at: [0, 44], scale: 0.78 }, [rewardItemNew]),
  icon('_taken', 'resComm/textures/symbol/check', { size: [60, 60], at: [0, 44] }),
  greenButton('_btGet$', '领取', { size: [110, 40], font: 20, at: [0, -24] }),
  piece('_way', boxes.trough),
  piece('_bar', boxes.greenBar),
  plate('_point', points, { size: [76, 34], at: [0, -74] }, [
    icon('_kind', '', { size: [24, 24], at: [-16, 0], extra: [use(CustomSprite, { spriteFrame: kinds })] }),
    text('_goal', '', { font: 20, color: color.white, box: [34, 28], at: [14, 0] }),
  ]),
]);

/** A colour for each style: behind the page, and behind the style's name. */
const tones = [0xff7a62, 0xb084e8, 0xff9a3c, 0x8fd257, 0xffb93c, 0xc99561, 0xff9ccb, 0x8d78e0];

export default page('流派攻略', { panel: use(Gba) }, [
  plate(
    '_ground',
    tones.map((tone) => ({ fill: tone, fillAlpha: 0.25 })),
    { size: [1280, 720], extra: [fill] },
  ),
  blueButton('_btAll$', '全部流派', { size: [170, 54], font: 23, at: [526, 312], extra: [atEdge({ right: 20 })] }),
  group('styles', { size: [STYLE[0], 560], at: [-524, -40], extra: [atEdge({ left: 20 })] }, [
    rows('_styles', { row: style, columns: 1, gap: 8 }),
  ]),
  box('board', boxes.window, { size: [1000, 580], at: [106, -40] }, [
    turn('last', 'onLastGba', -450, 180),
    plate(
      '_titleHead',
      tones.map((tone) => ({ fill: tone, radius: 22 })),
      { size: [166, 54], at: [-340, 246] },
    ),
    text('_title', '', { font: 32, outlined: true, box: [150, 44], at: [-340, 246] }),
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

import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type BoxStyle, Button, Clip, Label, Mask, type NodeSpec, ref, TouchBlocker, use } from '#engine';
import { PlantCategories, PlantCategoriesName } from '#src/enums/team';
import { box, group, icon, richText, text } from '#src/ui/kit/basic';
import { greenButton, plainButton, redPoint } from '#src/ui/kit/buttons';
import { plate, schoolPicture } from '#src/ui/kit/cards';
import { clips, move } from '#src/ui/kit/clips';
import { row, rows } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { GageTaskBossInfo, TURN } from './GageTaskBossInfo';

const chosen: BoxStyle = { ...boxes.tabOn, radius: 16 };

const LEVEL = [236, 96] as const;
const level = row({ size: LEVEL, bare: true }, [
  plate('_plate', [boxes.row, chosen], { size: LEVEL }, [
    icon('_head', '', { size: [74, 74], at: [-74, 2] }),
    icon('_star', '', { size: [36, 36], at: [-98, -26] }),
    icon('_over', 'resComm/textures/symbol/check', { size: [36, 36], at: [-50, -24] }),
    text('_name', '', { font: 21, align: 'left', at: [-32, 0], box: [142, 34] }),
    group('_school', { at: [0, -20] }, [
      text('label', '指定派系：', { font: 18, align: 'left', at: [-32, 0] }),
      icon('icon', '', { size: [32, 32], at: [74, 0] }),
    ]),
    redPoint({ at: [110, 40] }, '_red'),
  ]),
  group('_btLevel$', { size: LEVEL, extra: [use(Button, { pressedScale: 1 })] }),
]);

const reward = row({ size: [84, 84], bare: true }, [
  group('cell', { scale: 0.7 }, [rewardItemNew]),
  icon('_taken', 'resComm/textures/symbol/check', { size: [48, 48] }),
  badge('_due', '领取', { at: [18, 30] }),
]);

const SCHOOL = [166, 52] as const;
const school = row({ size: SCHOOL, bare: true }, [
  plate('_plate', [boxes.field, chosen], { size: SCHOOL }, [
    icon('_icon', '', { size: [38, 38], at: [-52, 0] }),
    text('_name', '', { font: 22, align: 'left', at: [-24, 0], box: [96, 32] }),
  ]),
  group('_btSchool$', { size: SCHOOL, extra: [use(Button, { pressedScale: 1 })] }),
]);

const strength = (name: string, style: BoxStyle, x: number): NodeSpec =>
  box(name, style, { size: [92, 38], at: [x, -54] }, [
    text('label', '', { font: 24, color: color.white, box: [80, 32] }),
  ]);

/** Names the difficulty of the road, on a plate in its colour. */
const difficulty = plate(
  '_difficulty',
  [color.green, color.gold, 0xa667e0].map((fill) => ({ ...boxes.pill, fill, fillAlpha: 1, radius: 18 })),
  { size: [76, 38], at: [168, 286] },
  [text('label', '', { font: 21, outlined: true })],
);

/** What is told of a level fades, and comes back with another one. */
const turn = new Clip('turn', 2 * TURN, { tracks: [move('', 'opacity', [0, 255], [TURN, 0], [2 * TURN, 255])] });

const WINDOW = [1080, 580] as const;
const RIGHT = 292;
const PLANTS = 10;

export default popup(
  '关卡1',
  { size: WINDOW, panel: use(GageTaskBossInfo, { title: ref('titlePlate/title', Label) }) },
  [
    group('levels', { size: [LEVEL[0] + 32, 500], at: [-396, -14], extra: [use(Mask)] }, [
      rows('_levels', { row: level, columns: 1, gap: 12, align: 'start', at: [0, 234] }),
    ]),
    difficulty,
    group('_shown', { extra: [clips(turn)] }, [
      box(
        'stage',
        { fill: [0x8a7fd0, 0xf2b6a0], radius: 24, edge: { color: color.wood, width: 4 } },
        { size: [330, 470], at: [-92, -14] },
        [
          turningRays(320, { at: [0, 76], opacity: 150 }, 40),
          icon('_boss', '', { size: [224, 224], at: [0, 76] }),
          badge('_passed', '已通关', { at: [96, 150], font: 26, color: color.green }),
          strength('_attack', boxes.attack, -52),
          strength('_hp', boxes.health, 52),
          text('_bossName', '', { font: 28, outlined: true, at: [0, 204], box: [306, 40] }),
          text('gift', '首通奖励', { font: 19, outlined: true, at: [-108, -104] }),
          rows('_rewards', { row: reward, gap: 6, at: [0, -172] }),
          group('_btReward$', { size: [318, 100], at: [0, -172], extra: [use(Button, { pressedScale: 1 })] }),
        ],
      ),
      box('skill', boxes.field, { size: [370, 152], at: [RIGHT, 145] }, [
        richText('_skill', '', { font: 21, width: 340, at: [-170, 64], anchor: [0, 1] }),
      ]),
      text('_choose', '', { font: 21, color: color.softInk, align: 'left', at: [RIGHT - 184, 52] }),
      plainButton('_btChooser$', PlantCategoriesName[PlantCategories.Other]!, {
        size: [360, 50],
        font: 24,
        icon: schoolPicture(PlantCategories.Other),
        at: [RIGHT, 13],
      }),
      text('_count', '', { font: 20, align: 'left', at: [RIGHT - 184, -29], box: [370, 30] }),
      group(
        '_team',
        { at: [RIGHT, -101] },
        Array.from({ length: PLANTS }, (_, i) =>
          icon(`${i}`, '', { size: [58, 58], at: [((i % 5) - 2) * 70, i < 5 ? 26 : -34] }),
        ),
      ),
      text('_missing', '', { font: 22, color: color.red, at: [RIGHT, -212], box: [370, 60] }),
      greenButton('_btStart$', '开始挑战', { size: [280, 78], font: 32, at: [RIGHT, -212] }),
      group('_price', { at: [RIGHT + 168, -212] }, [
        icon('icon', 'resComm/textures/currency/TL', { size: [34, 34], at: [0, 14] }),
        text('_cost', '', { font: 22, at: [0, -16] }),
      ]),
    ]),
    group('_chooser', { size: WINDOW, active: false }, [
      group('_btEmpty', { size: WINDOW, extra: [use(Button, { pressedScale: 1 })] }),
      box('schools', boxes.window, { size: [372, 270], at: [RIGHT, -140], extra: [use(TouchBlocker)] }, [
        rows('_schools', { row: school, columns: 2, gap: 8, align: 'start', at: [-170, 116] }),
      ]),
    ]),
  ],
);

import { Clip, ClipPlayer, type ConcreteComponentClass, Label, type NodeSpec, ref, type Settings, use } from '#engine';
import { atEdge, fill, group, icon, text } from '#src/ui/kit/basic';
import { backButton, blueButton, greenButton, redButton, yellowButton } from '#src/ui/kit/buttons';
import { calling } from '#src/ui/kit/clicks';
import { counter } from '#src/ui/kit/meters';
import { garden } from '#src/ui/kit/scenery';
import type { GamePlay } from './GamePlay';

const BOARD_STEP = 165;
const CARD_STEP = 146;
const FOOD_STEP = 126;
const SOIL = 152;

/** `count` cells from left to right, or from right to left with a step below 0. */
const cells = (count: number, step: number, cell: (i: number) => Omit<NodeSpec, 'name' | 'at'>): NodeSpec[] =>
  Array.from({ length: count }, (_, i) => ({ name: `cell${i}`, at: [i * step, 0], ...cell(i) }));

export interface PrepareOptions<P extends GamePlay> {
  settings?: Settings<P>;
  /** What the mode adds to the preparation. */
  more?: readonly NodeSpec[];
}

/** The preparation of a mode, for its prefab. */
export function prepareView<P extends GamePlay>(
  Panel: ConcreteComponentClass<P>,
  { settings, more = [] }: PrepareOptions<P> = {},
): NodeSpec {
  const bound = {
    mainNode: ref('mainNode'),
    fightContent: ref('fightContent'),
    shopNode: ref('shopNode'),
    buyedNode: ref('buyedNode'),
    shopFoodNode: ref('shopFoodNode'),
    guanTouContent: ref('guanTouContent'),
    buySke: ref('buySke', ClipPlayer),
    ygSubLabel: ref('ygSubLabel', Label),
  } satisfies Settings<GamePlay>;
  const call = (button: NodeSpec, handler: string): NodeSpec => calling(button, Panel, handler);
  return group('root', { size: [1280, 720], extra: [fill, use(Panel, { ...bound, ...settings } as Settings<P>)] }, [
    ...garden({ soil: SOIL }),
    group('mainNode', { size: [1280, 720], extra: [fill] }, [
      group('hideAllFlag', { size: [1280, 720], extra: [fill] }),
      call(backButton({ at: [-592, 317], extra: [atEdge({ left: 16, top: 14 })] }, 'backBtn'), 'onBtnBack'),
      group('leftBtn', { size: [300, 46], at: [-394, 321], extra: [atEdge({ left: 96, top: 16 })] }, [
        counter('topYz', 'resComm/textures/symbol/heartFull', { at: [-90, 0], size: [120, 46] }),
        counter('topS', 'resComm/textures/currency/cup', { at: [60, 0], size: [150, 46] }),
      ]),
      group('top', { size: [300, 46], at: [0, 321], extra: [atEdge({ top: 16 })] }, [
        text('roundNum', '', { font: 32, outlined: true }),
      ]),
      counter('topYg', 'resComm/textures/currency/sunshine', {
        ...{ at: [535, 321], size: [150, 46] },
        extra: [atEdge({ right: 30, top: 16 })],
      }),
      text('ygSubLabel', '', { font: 30, outlined: true, at: [535, 272], active: false }),
      group('watchPreNode', { size: [80, 80], at: [560, 180] }, [
        icon('mfk', 'resComm/textures/symbol/check', { size: [28, 28] }),
        icon('kgg', 'resComm/textures/symbol/video', { size: [28, 28] }),
      ]),
      group(
        'buyedNode',
        { at: [320, 60] },
        cells(5, -BOARD_STEP, () => ({ size: [130, 150], anchor: [0.5, 0] })),
      ),
      group('shop', { size: [978, 176], at: [0, -120], extra: [atEdge({ bottom: SOIL })] }, [
        group(
          'shopNode',
          { at: [-423, 0] },
          cells(5, CARD_STEP, () => ({ size: [132, 176] })),
        ),
        group(
          'shopFoodNode',
          { at: [307, -14] },
          cells(2, FOOD_STEP, () => ({ size: [112, 148] })),
        ),
      ]),
      group(
        'guanTouContent',
        { at: [570, 120] },
        cells(5, 0, () => ({ size: [70, 70] })),
      ),
      group('leftNode', { size: [560, 74], at: [-215, -312], extra: [atEdge({ bottom: 12 })] }, [
        call(blueButton('refreshBtn', '刷新', { at: [-180, 0], size: [200, 70] }), 'onRefreshShopClick'),
        call(yellowButton('suoBtn', '冻结', { at: [17, 0], size: [150, 70] }), 'onSuoClick'),
        call(redButton('sellBtn', '出售', { at: [189, 0], size: [150, 70] }), 'onSellClick'),
      ]),
      call(
        greenButton('startBtn', '开战!', {
          ...{ at: [490, -288], size: [240, 102], font: 42 },
          extra: [atEdge({ right: 30, bottom: 22 })],
        }),
        'onBtStart',
      ),
      group('infoBg', { active: false }),
      group('gtInfoBg', { active: false }),
      ...more,
      group('shotTempNode'),
      group('palntsTemp'),
      group('tempNode'),
      group('banner', { active: false }, [
        group('buySke', { extra: [use(ClipPlayer, { clips: [new Clip('idle', 0.8)] })] }),
      ]),
    ]),
    group('fightContent', { size: [1280, 720], extra: [fill] }),
  ]);
}

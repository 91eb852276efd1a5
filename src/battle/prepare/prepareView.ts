import { ClipPlayer, type ConcreteComponentClass, Label, type NodeSpec, ref, type Settings, use } from '#engine';
import { recorder } from '#src/battle/screen/Recorder';
import { atEdge, box, fill, group, text } from '#src/ui/kit/basic';
import { backButton, greenButton, redButton, yellowButton } from '#src/ui/kit/buttons';
import { priceTag } from '#src/ui/kit/cards';
import { calling } from '#src/ui/kit/clicks';
import { buttonShade, buttonStyles } from '#src/ui/kit/look';
import { garden } from '#src/ui/kit/scenery';
import { airship } from './airship';
import { roundBanner, roundNews } from './announcements';
import { blessingBar, bondBar } from './barNodes';
import { boardCell, canCell, foodCell, plantCell } from './cells';
import { frontSign } from './frontSign';
import type { GamePlay } from './GamePlay';
import { besideBoard, infoBox } from './infoBox';
import { mergeTrail } from './MergeTrail';
import { PrepareScreen } from './PrepareScreen';
import { tallFit } from './TallFit';
import { debugButton, refreshButton, scoutButton, topBar } from './topBarNodes';

const BOARD_STEP = 165;
const CARD_STEP = 146;
const FOOD_STEP = 126;
const CAN_STEP = 58;
const SOIL = 152;

/** Places cells from left to right, or from right to left with a step below 0. */
const cells = (count: number, step: number, cell: (name: string, x: number) => NodeSpec): NodeSpec[] =>
  Array.from({ length: count }, (_, i) => cell(`cell${i}`, i * step));

/** Where a unit is put to sell it: over the whole shop, since the finger is there. */
const sellArea = box(
  'shanchu',
  { fill: [0xf2765c, 0xb9301b], fillAlpha: 0.62 },
  // Wider than any screen.
  { size: [2400, 336], active: false, extra: [tallFit(168, 34, 0.2)] },
  [
    box('plate', buttonStyles.red, { size: [380, 74], at: [0, -112] }, [
      text('tip', '放到这里出售', { font: 30, edge: buttonShade.red, at: [-50, 1] }),
      priceTag('price', '', { at: [128, 1], size: [84, 42] }),
    ]),
  ],
);

const boards: readonly NodeSpec[] = [
  group('board', { extra: [tallFit(410, 62, 0.22)] }, [
    frontSign('right', { at: [2 * BOARD_STEP + 122, 0] }),
    group('buyedNode', { at: [2 * BOARD_STEP, 0] }, cells(5, -BOARD_STEP, boardCell)),
  ]),
  group('shop', { extra: [tallFit(SOIL + 88, 36, 0.16)] }, [
    group('shopNode', { at: [-423, 0] }, cells(5, CARD_STEP, plantCell)),
    group('shopFoodNode', { at: [307, -14] }, cells(2, FOOD_STEP, foodCell)),
  ]),
];

export interface PrepareOptions<P extends GamePlay> {
  settings?: Settings<P>;
  /** What the mode adds to the preparation. */
  more?: readonly NodeSpec[];
}

/** Builds the panel of a mode's preparation, for the prefab. */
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
    group('mainNode', { size: [1280, 720], extra: [fill, use(PrepareScreen)] }, [
      // Hidden with the rest while a fight lies above it.
      ...garden({ soil: SOIL }),
      airship,
      group('hideAllFlag', { size: [1280, 720], extra: [fill] }),
      call(backButton({ at: [-592, 317], extra: [atEdge({ left: 16, top: 14 })] }, 'backBtn'), 'onBtnBack'),
      ...topBar,
      call(scoutButton, 'watchRightBtn'),
      call(debugButton, 'onBugClick'),
      recorder({ at: [582, 240], extra: [atEdge({ right: 30 })] }),
      ...boards,
      group('leftNode', { size: [560, 74], at: [-215, -312], extra: [atEdge({ bottom: 12 })] }, [
        call(refreshButton, 'onRefreshShopClick'),
        call(yellowButton('suoBtn', '冻结', { at: [17, 0], size: [150, 70], active: false }), 'onSuoClick'),
        call(yellowButton('jieSuoBtn', '解冻', { at: [17, 0], size: [150, 70], active: false }), 'onJieSuoClick'),
        group('guanTouContent', { at: [130, 0] }, cells(5, CAN_STEP, canCell)),
      ]),
      call(
        greenButton('startBtn', '开战!', {
          at: [490, -288],
          size: [240, 92],
          font: 42,
          extra: [atEdge({ right: 30, bottom: 14 })],
        }),
        'onBtStart',
      ),
      ...more,
      // It stands above the chosen unit.
      call(redButton('sellBtn', '出售', { size: [136, 42], font: 24, active: false }), 'onSellClick'),
      // The explanations of these bars lie over the mode's own boxes, like those of cards.
      blessingBar,
      bondBar,
      sellArea,
      infoBox('infoBg', { extra: [besideBoard] }),
      group('shotTempNode'),
      mergeTrail('heChengEff'),
      group('palntsTemp'),
      group('tempNode'),
      calling(roundNews, Panel, 'oncloseNewOpenWindow'),
      roundBanner,
    ]),
    group('fightContent', { size: [1280, 720], extra: [fill] }),
  ]);
}

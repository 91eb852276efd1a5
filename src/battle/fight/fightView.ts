import {
  Button,
  Clip,
  ClipPlayer,
  type ConcreteComponentClass,
  Layout,
  type NodeSpec,
  ref,
  type Settings,
  use,
} from '#engine';
import { bondInfo } from '#src/battle/prepare/barNodes';
import { infoBox } from '#src/battle/prepare/infoBox';
import { battleField } from '#src/battle/screen/BattleScreen';
import { recorder } from '#src/battle/screen/Recorder';
import { PlantCategories } from '#src/enums/team';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { headIcon } from '#src/ui/kit/badges';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { backButton, blueButton, symbolButton } from '#src/ui/kit/buttons';
import { schoolBadge } from '#src/ui/kit/cards';
import { calling } from '#src/ui/kit/clicks';
import { clips, endless, move } from '#src/ui/kit/clips';
import { type ButtonTone, boxes, buttonStyles, color } from '#src/ui/kit/look';
import { FightScreen } from './FightScreen';
import type { GameFighting } from './GameFighting';
import { beginNode, resultNode } from './resultView';
import { ABOVE_SCHOOL } from './schools';

/** The height at which the rows stand, on every ground. */
export const GROUND = -178;
const GOLD = 0xffe27a;
const SYMBOL = 'resComm/textures/symbol/';

const HEAD = [296, 82] as const;

/** The head of one player. On the right everything is mirrored. */
function head(name: 'left' | 'right'): NodeSpec {
  const side = name === 'left' ? -1 : 1;
  const align = name;
  const edge = atEdge({ [name]: 16, top: 14 });
  const light = { fill: name === 'left' ? color.red : color.blue, fillAlpha: 0.85, radius: 28 };
  return group(name, { size: HEAD, at: [side * 476, 305], extra: [edge] }, [
    { ...box('glow', light, { size: [HEAD[0] + 20, HEAD[1] + 20] }), opacity: 0 },
    box('plate', { ...boxes.pill, radius: 20, fill: 0x46392c, fillAlpha: 0.86 }, { size: HEAD }, [
      headIcon('headIcon', { side: 66, at: [side * 105, 0] }),
      text('name', '', { font: 21, color: 0xffffff, align, box: [116, 30], at: [side * 62, ABOVE_SCHOOL] }),
      group('teamtype', { at: [side * 62, -15] }, [
        text('label', '', { font: 17, color: GOLD, align, box: [116, 24] }),
      ]),
      group('playerTrophy', { at: [side * -92, 0], active: false }, [
        icon('icon', 'resComm/textures/currency/cup', { size: [34, 34], at: [0, 12] }),
        text('trophyText', '', { font: 18, color: 0xffffff, box: [84, 24], at: [0, -17] }),
      ]),
    ]),
  ]);
}

/** The heads come in from the sides; round and buttons pop up between them. */
const entrance = new Clip('come', 0.4, {
  tracks: [
    move('left/plate', 'x', [0, -330, 'backOut'], [0.35, 0]),
    move('right/plate', 'x', [0, 330, 'backOut'], [0.35, 0]),
    move('top', 'scale', [0, 0.3, 'backOut'], [0.35, 1]),
  ],
});

const BUTTON = [74, 50] as const;

/** Tells newcomers once that fights can be faster. */
const quickTip = box('quickTipNode', { ...boxes.toast, radius: 16 }, { size: [160, 40], at: [0, -58], active: false }, [
  text('tip', '可加速四倍！', {
    font: 20,
    color: color.white,
    extra: [endless(1, move('', 'scale', [0, 1, 'sineInOut'], [0.5, 1.08, 'sineInOut'], [1, 1]))],
  }),
]);
const speed = blueButton('quickBtn', 'X1', { size: BUTTON, font: 26 });
const quickButton: NodeSpec = { ...speed, children: [...speed.children!, quickTip] };

/** Pauses the fight, or lets it go on. It is grey while that is the case already. */
const tempoButton = (name: string, symbol: string, tone: ButtonTone): NodeSpec => {
  const styles = [buttonStyles[tone], buttonStyles.gray].map((style) => ({ ...style, radius: 16 }));
  return symbolButton(name, `${SYMBOL}${symbol}`, tone, { size: BUTTON, extra: [use(BoxSwitch, { styles })] });
};

/** Shares the film of the fight; stands beside the result. */
const shareButton = symbolButton('share', `${SYMBOL}share`, 'blue', { size: [72, 72], at: [356, 151] });

const banner = (name: string): NodeSpec =>
  box(name, { ...boxes.title, radius: 18 }, { size: [230, 74], at: [0, 150], active: false }, [
    icon('teamTypePic', '', { size: [54, 54], at: [-72, 0] }),
    text('name', '', { font: 30, edge: 0x99480b, box: [130, 44], at: [32, 0] }),
  ]);

const { Almighty, Cai, Flower, Ghost, Guo, Ke, Other } = PlantCategories;
const schools = [Guo, Flower, Ke, Cai, Ghost, Other, Almighty];

const bond = (school: PlantCategories): NodeSpec =>
  box(
    String(school),
    { fill: color.dim, fillAlpha: 0.62, radius: 28, edge: { color: 0xfff3cf, width: 4 } },
    { size: [56, 56], active: false, extra: [use(Button)] },
    [
      schoolBadge('icon', school, { side: 38 }),
      box(
        'level',
        { fill: 0x2b2320, radius: 13, edge: { color: 0xfff3cf, width: 2 } },
        { size: [26, 26], at: [21, -19] },
        [text('label', '', { font: 17, color: color.white })],
      ),
    ],
  );

/** The bonds of one side, in the soil below the row that they strengthen. */
function bondRow(name: string, side: 'left' | 'right', bonds: readonly NodeSpec[]): NodeSpec {
  const layout = use(Layout, { spacingX: 16, align: side === 'left' ? 'start' : 'end' });
  const at = [side === 'left' ? -406 : 406, -320] as const;
  const place = { size: [428, 56], at, extra: [layout, atEdge({ [side]: 20, bottom: 30 })] } as const;
  return group(name, place, side === 'left' ? bonds : [...bonds].reverse());
}

export interface FightOptions<P extends GameFighting> {
  settings?: Settings<P>;
  /** The ground of a mode in which players can't choose one. */
  ground?: readonly NodeSpec[];
  /** What the mode adds, in front of everything but the result. */
  more?: readonly NodeSpec[];
  /** What the mode adds behind the explanations of units and bonds. */
  behind?: readonly NodeSpec[];
  /** More buttons, beside those for speed and pause. */
  buttons?: readonly NodeSpec[];
  /** What stands below the plate of the result. */
  underResult?: readonly NodeSpec[];
}

/** Builds the panel of a mode's fight, for the prefab. */
export function fightView<P extends GameFighting>(
  Panel: ConcreteComponentClass<P>,
  { settings, ground = [], more = [], behind = [], buttons = [], underResult = [] }: FightOptions<P> = {},
): NodeSpec {
  const bound = {
    map: ref('map'),
    screen: ref('battle', FightScreen),
    gameUINode: ref('ui'),
    beginSke: ref('begin', ClipPlayer),
    result_ske: ref('result', ClipPlayer),
  } satisfies Settings<GameFighting>;
  const call = (button: NodeSpec, handler: string): NodeSpec => calling(button, Panel, handler);
  const bonds = schools.map((school) => call(bond(school), '_onClickTrammels'));
  return group('root', { size: [1280, 720], extra: [fill, use(Panel, { ...bound, ...settings } as Settings<P>)] }, [
    group('map', { size: [1280, 720], extra: [fill] }, ground),
    group('hideInfoTouch', { size: [1280, 720], extra: [fill] }),
    battleField([0, GROUND], FightScreen),
    group('ui', { size: [1280, 720], extra: [fill, clips(entrance)] }, [
      head('left'),
      head('right'),
      group('top', { size: [300, 130], at: [0, 285], extra: [atEdge({ top: 10 })] }, [
        text('roundNum', '', { font: 38, outlined: true, at: [0, 34] }),
        group('buttons', { size: [500, 50], at: [0, -26], extra: [use(Layout, { align: 'center', spacingX: 14 })] }, [
          call(backButton({ size: BUTTON }, 'back'), 'onBtnBack'),
          call(quickButton, 'gameQucikClick'),
          call(tempoButton('pauseBtn', 'pause', 'yellow'), 'gamePauseClick'),
          call(tempoButton('autoBtn', 'play', 'green'), 'gameAutoClick'),
          ...buttons,
        ]),
      ]),
      recorder({ at: [582, 220], extra: [atEdge({ right: 30 })] }),
    ]),
    bondRow('trammelsLeft', 'left', bonds),
    bondRow('trammelsRight', 'right', bonds),
    banner('liupaizhanshi'),
    banner('liupaizhanshi2'),
    ...behind,
    infoBox('infoNode', { anchor: [0.5, 0] }),
    bondInfo(330, { at: [0, -270], anchor: [0.5, 0], components: [atEdge({ bottom: 90 })] }),
    ...more,
    beginNode,
    resultNode([...underResult, call(shareButton, 'onShareClick')]),
    box('toast', { ...boxes.toast, radius: 26 }, { size: [150, 64], active: false }, [
      icon('toastLife', 'resComm/textures/symbol/heartFull', { size: [42, 42], at: [-34, 0] }),
      text('num', '', { font: 34, color: 0xffffff, at: [28, 0] }),
    ]),
  ]);
}

import { type BoxStyle, Button, Layout, type NodeSpec, TouchBlocker, use } from '#engine';
import { PLACE_WIDTH } from '#src/battle/core/lengths';
import { GROUND } from '#src/battle/fight/fightView';
import { serverView } from '#src/battle/fight/serverView';
import { infoBox } from '#src/battle/prepare/infoBox';
import { PRELIMINARY_FIGHTS } from '#src/network/messages/tournament';
import { headIcon } from '#src/ui/kit/badges';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { backButton } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { calling } from '#src/ui/kit/clicks';
import { boxes, color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { finalsGround, preliminaryGround } from '../grounds';
import { barrage } from '../talk/barrageView';
import { PeakBattlePlaybackFight as Panel } from './PeakBattlePlaybackFight';
import { PreliminaryMarks, STRIDE } from './PreliminaryMarks';
import { WatchedPreparation } from './WatchedPreparation';

const player = (name: 'left' | 'right'): NodeSpec => {
  const side = name === 'left' ? -1 : 1;
  return box(name, { ...boxes.pill, radius: 26 }, { size: [330, 106], at: [side * 330, 190] }, [
    headIcon('head', { side: 86, at: [side * 110, 0] }),
    text('name', '', { font: 24, color: color.white, box: [190, 34], at: [side * -42, 24] }),
    icon('heart', 'resComm/textures/symbol/heartFull', { size: [34, 34], at: [side * -42 - 24, -20] }),
    text('lives', '', { font: 26, color: color.white, at: [side * -42 + 18, -20] }),
    badge('ready', '准备', { at: [side * 110, -52], color: color.green, font: 19, active: false }),
  ]);
};

/** From the middle of the field to that of a row. */
const ASIDE = 310;

/** The units stand where they will fight. */
const row = (name: string, x: number): NodeSpec =>
  group(
    name,
    { at: [x, GROUND] },
    Array.from({ length: 5 }, (_, i) =>
      group(`place${i}`, {
        size: [PLACE_WIDTH, 150],
        anchor: [0.5, 0],
        at: [(i - 2) * PLACE_WIDTH, 0],
        extra: [use(Button)],
      }),
    ),
  );

const FOLDS = 11;
const FOLD = 54;
/** From above the heads of the units to below the counts on their marks. */
const DROP = 260;

/** Hangs over a row while it changes. */
const curtain = (name: string, x: number): NodeSpec =>
  group(name, { size: [FOLDS * FOLD, DROP], anchor: [0.5, 1], at: [x, 6], active: false }, [
    ...Array.from({ length: FOLDS }, (_, i) =>
      box(
        `fold${i}`,
        { fill: i % 2 ? [0xc23f52, 0x7c1d38] : [0xdc5866, 0x9a2a47], radius: 10 },
        { size: [FOLD, DROP], anchor: [0.5, 1], at: [(i - (FOLDS - 1) / 2) * FOLD, 0] },
      ),
    ),
    box('rail', { fill: 0xffd24a, radius: 6 }, { size: [FOLDS * FOLD + 16, 14] }),
  ]);

const whole = [fill, use(TouchBlocker), use(WatchedPreparation)];
const preparation = group('preparation', { size: [1280, 720], active: false, extra: whole }, [
  finalsGround,
  box('titlePlate', boxes.title, { size: [240, 60], at: [0, 318] }, [
    text('round', '', { font: 30, edge: 0x99480b, box: [210, 44] }),
  ]),
  player('left'),
  player('right'),
  text('caption', '备战中', { font: 24, outlined: true, at: [0, 236] }),
  text('countdown', '', { font: 40, outlined: true, at: [0, 194] }),
  row('leftRow', -ASIDE),
  row('rightRow', ASIDE),
  curtain('leftCurtain', -ASIDE),
  curtain('rightCurtain', ASIDE),
  infoBox('unitInfo', { anchor: [0.5, 0], at: [0, 0] }),
  calling(backButton({ at: [-592, 318], extra: [atEdge({ left: 16, top: 14 })] }, 'leave'), Panel, 'onBtnBack'),
]);

/** The look of a mark by the fight's result; the last one is for a result that is still a secret. */
const looks = [0x7d8aa0, 0xd9a441, color.green, 0x4b3d98].map(
  (ground): BoxStyle => ({ fill: ground, radius: 24, edge: { color: color.white, width: 3 } }),
);
const MARK = 48;

/** Between the heads of a fight, below the way back. */
const versus = icon('vs', 'bundle29/textures/peak/swords', {
  size: [50, 50],
  at: [0, 205],
  extra: [atEdge({ top: 130 })],
});

/** How a live fight has ended for one side: beside the head, and beside the lives that it has cost. */
const result = (side: 'left' | 'right'): NodeSpec[] => [
  plate(`${side}Badge`, looks, { size: [MARK, MARK], active: false, extra: [atEdge({ [side]: 324, top: 31 })] }, [
    text('label', '', { font: 24, color: color.white, box: [40, 40] }),
  ]),
  text(`${side}Loss`, '', {
    font: 32,
    color: 0xff9d85,
    outlined: true,
    box: [64, 40],
    active: false,
    extra: [atEdge({ [side]: 128, top: 103 })],
  }),
];
/** The line behind the marks, which grows from one to the next, and at last to `promoted`. */
const line = box(
  'line',
  { fill: 0xffd24a, radius: 5 },
  { size: [0, 10], anchor: [0, 0.5], at: [0, 150], extra: [atEdge({ top: 206 })] },
);
const marks = group(
  'marks',
  {
    size: [300, 50],
    at: [0, 149],
    extra: [atEdge({ top: 186 }), use(Layout, { spacingX: STRIDE - MARK, align: 'center' })],
  },
  Array.from({ length: PRELIMINARY_FIGHTS }, (_, i) =>
    calling(
      plate(`mark${i}`, looks, { size: [MARK, MARK], extra: [use(Button)] }, [
        text('label', '', { font: 24, color: color.white, box: [40, 40] }),
      ]),
      Panel,
      'onMark',
    ),
  ),
);

/** Tells the player that these fights have led to a place in the finals. */
const promoted = box(
  'promoted',
  boxes.title,
  { size: [210, 52], at: [0, 149], active: false, extra: [atEdge({ top: 185 })] },
  [text('label', '晋级64强', { font: 28, edge: 0x99480b, box: [180, 40] })],
);

const ownFights = group('ownFights', { size: [1280, 720], extra: [fill, use(PreliminaryMarks)] }, [
  line,
  marks,
  promoted,
]);

export default serverView(Panel, {
  ground: [preliminaryGround, finalsGround],
  more: [versus, ownFights, ...result('left'), ...result('right'), preparation, barrage],
});

import {
  type BoxStyle,
  type ConcreteComponentClass,
  Label,
  Layout,
  type NodeSpec,
  ref,
  type Settings,
  use,
} from '#engine';
import { hearts } from '#src/battle/prepare/duel/lives';
import { atEdge, box, group, icon, text } from '#src/ui/kit/basic';
import { plate, tierPicture } from '#src/ui/kit/cards';
import { boxes, color } from '#src/ui/kit/look';
import { DicePair, dicePair } from './DicePair';
import { type FightOptions, fightView } from './fightView';
import type { GameFighting_Server } from './GameFighting_Server';

const LIVES = { ...boxes.pill, radius: 19 };

const lives = (name: string, side: 'left' | 'right', styles: readonly BoxStyle[], count: number): NodeSpec =>
  plate(
    name,
    styles,
    {
      size: [count ? count * 25 + 22 : 96, 38],
      at: [side === 'left' ? -564 : 564, 236],
      extra: [atEdge({ [side]: 28, top: 104 })],
    },
    count
      ? [hearts(count, 26, side === 'left' ? 1 : -1)]
      : [
          icon('heart', 'resComm/textures/symbol/heartFull', { size: [28, 28], at: [-28, 0] }),
          text('label', '', { font: 24, color: color.white, box: [50, 32], at: [16, 0] }),
        ],
  );

const MOST_UNITS = 6;

/** The lives that the fight has cost: a fixed part, and a mark for each unit that still stands. */
const cost: NodeSpec = box(
  'cost',
  boxes.toast,
  {
    size: [0, 64],
    active: false,
    extra: [use(Layout, { spacingX: 10, align: 'center', fit: true, padding: { left: 26, right: 26 } })],
  },
  [
    text('who', '', { font: 24, color: color.cream }),
    icon('heart', 'resComm/textures/symbol/heartFull', { size: [36, 36] }),
    text('total', '', { font: 34, color: 0xff9d85 }),
    text('equals', '=', { font: 24, color: color.cream }),
    text('base', '', { font: 26, color: color.cream }),
    text('plus', '+', { font: 24, color: color.cream }),
    group(
      'tiers',
      { size: [0, 36], extra: [use(Layout, { spacingX: 4, fit: true })] },
      Array.from({ length: MOST_UNITS }, (_, i) => icon(`${i}`, tierPicture(1), { size: [34, 34] })),
    ),
  ],
);

interface ServerOptions<P extends GameFighting_Server> extends Omit<FightOptions<P>, 'behind'> {
  /** The looks between which the plates of both players' lives can change. */
  lifeStyles?: readonly BoxStyle[];
  /** The number of hearts that show a player's lives; 0 for a number in their place. */
  heartCount?: number;
  /** Whether the player can leave during the fight: the time left stands below the button for it, else in its place. */
  canLeave?: boolean;
}

/** Builds the panel of a computed fight, for the prefab. */
export function serverView<P extends GameFighting_Server>(
  Panel: ConcreteComponentClass<P>,
  {
    canLeave = false,
    heartCount = 0,
    lifeStyles = [LIVES],
    more = [],
    settings,
    underResult = [],
    ...options
  }: ServerOptions<P> = {},
): NodeSpec {
  const timeTop = canLeave ? 138 : 90;
  const bound = {
    countDown: ref('countDown', Label),
    dice: ref('dice', DicePair),
  } satisfies Settings<GameFighting_Server>;
  return fightView(Panel, {
    ...options,
    settings: { ...bound, ...settings } as Settings<P>,
    behind: [
      text('countDown', '', { font: 26, outlined: true, at: [0, 346 - timeTop], extra: [atEdge({ top: timeTop })] }),
      lives('ownLives', 'left', lifeStyles, heartCount),
      lives('otherLives', 'right', lifeStyles, heartCount),
    ],
    more: [dicePair, ...more],
    underResult: [cost, ...underResult],
  });
}

import { Button, type ConcreteComponentClass, Label, type NodeSpec, ref, type Settings, use } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { atEdge, box, group, icon, text } from '#src/ui/kit/basic';
import { boxes, color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { type PrepareOptions, prepareView } from '../prepareView';
import { waitingPlate } from '../waitingPlate';
import { DuelHead } from './DuelHead';
import type { GamePlay_Duel } from './GamePlay_Duel';
import { hearts } from './lives';

const HEAD = [206, 66] as const;

const head = (
  name: string,
  x: number,
  left: number,
  heartCount: number,
  extra: NodeSpec['components'] = [],
): NodeSpec =>
  box(
    name,
    { ...boxes.pill, radius: 20 },
    { size: HEAD, at: [x, 312], extra: [use(DuelHead), atEdge({ left, top: 12 }), ...extra] },
    [
      headIcon('head', { side: 56, at: [-70, 0] }),
      text('name', '', { font: 18, color: color.white, align: 'left', box: [120, 26], at: [-36, 14] }),
      heartCount
        ? group('lives', { at: [4, -13] }, [hearts(heartCount, 17)])
        : group('lives', { at: [-22, -13] }, [
            icon('heart', 'resComm/textures/symbol/heartFull', { size: [26, 26] }),
            text('label', '', { font: 21, color: color.white, align: 'left', at: [18, 0] }),
          ]),
      badge('ready', '准备', { at: [75, -14], color: color.green, font: 17, active: false }),
      badge('gaveUp', '投降', { at: [-70, 0], color: color.red, font: 22, size: [64, 34], active: false }),
    ],
  );

interface DuelOptions<P extends GamePlay_Duel> extends PrepareOptions<P> {
  /** A tap on the rival's head calls `_onBtRival`. */
  showsRival?: boolean;
  /** The number of hearts that show a player's lives; 0 for a number in their place. */
  heartCount?: number;
}

/** Builds the panel of the preparation for a match of two, for the prefab. */
export function duelView<P extends GamePlay_Duel>(
  Panel: ConcreteComponentClass<P>,
  { heartCount = 0, more = [], settings, showsRival = false }: DuelOptions<P> = {},
): NodeSpec {
  const rival = showsRival ? '_btRival$' : 'rivalHead';
  const bound = {
    countDown: ref('countDown', Label),
    ownHead: ref('ownHead', DuelHead),
    rivalHead: ref(rival, DuelHead),
  } satisfies Settings<GamePlay_Duel>;
  return prepareView(Panel, {
    settings: { ...bound, ...settings } as Settings<P>,
    more: [
      head('ownHead', -441, 96, heartCount),
      head(rival, -221, 316, heartCount, showsRival ? [use(Button)] : []),
      text('countDown', '', { font: 26, outlined: true, at: [0, 274], extra: [atEdge({ top: 70 })] }),
      waitingPlate('等待对手…'),
      ...more,
    ],
  });
}

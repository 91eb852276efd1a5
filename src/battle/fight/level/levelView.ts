import { type ConcreteComponentClass, Layout, type NodeSpec, ref, type Settings, use } from '#engine';
import { box, group, icon } from '#src/ui/kit/basic';
import { type FightOptions, fightView } from '../fightView';
import type { GameFighting_Level } from '../GameFighting_Level';

const PLACES = 10;
const CELL = 62;

/** A row of dark cells, in which full hearts or won trophies shine. */
const row = (name: string, picture: string, full: string): NodeSpec =>
  group(
    name,
    { size: [PLACES * (CELL + 12), CELL], active: false, extra: [use(Layout, { align: 'center', spacingX: 12 })] },
    Array.from({ length: PLACES }, (_, i) =>
      box(
        String(i),
        { fill: 0x3d2a18, fillAlpha: 0.8, radius: 14, edge: { color: 0xe9dcc0, width: 3, alpha: 0.7 } },
        { size: [CELL, CELL] },
        [
          { ...icon('empty', picture, { size: [42, 42], tint: 0x000000 }), opacity: 70 },
          icon('yz0', full, { size: [46, 46] }),
        ],
      ),
    ),
  );

const SYMBOL = 'resComm/textures/symbol/';
const CUP = 'resComm/textures/currency/cup';

/** The fight of an adventure, with its hearts and trophies. */
export const levelView = <P extends GameFighting_Level>(
  Panel: ConcreteComponentClass<P>,
  options: Pick<FightOptions<P>, 'more' | 'buttons'> = {},
): NodeSpec =>
  fightView(Panel, {
    settings: { lifeContent: ref('lifeContent'), resultJiangBei: ref('resultJiangBei') } as Settings<P>,
    underResult: [row('lifeContent', `${SYMBOL}heartEmpty`, `${SYMBOL}heartFull`), row('resultJiangBei', CUP, CUP)],
    ...options,
  });

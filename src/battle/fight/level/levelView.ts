import { type ConcreteComponentClass, type NodeSpec, ref, type Settings } from '#engine';
import { type FightOptions, fightView } from '../fightView';
import type { GameFighting_Level } from '../GameFighting_Level';
import { heartCells, markCells } from './hearts';

const CUP = 'resComm/textures/currency/cup';

/** The fight of an adventure, with its hearts and trophies. */
export const levelView = <P extends GameFighting_Level>(
  Panel: ConcreteComponentClass<P>,
  options: Pick<FightOptions<P>, 'buttons' | 'ground' | 'more'> = {},
): NodeSpec =>
  fightView(Panel, {
    settings: { lifeContent: ref('lifeContent'), resultJiangBei: ref('resultJiangBei') } as Settings<P>,
    underResult: [
      heartCells('lifeContent', { active: false }),
      markCells('resultJiangBei', CUP, CUP, { active: false }),
    ],
    ...options,
  });

import { number, optional } from '../fields';
import type { Area } from './Area';

export const demonTower = {
  'demonTower/startBattleV1': {},
  'demonTower/getRankingV1': { body: { type: optional(number) } },
} satisfies Area<'demonTower'>;

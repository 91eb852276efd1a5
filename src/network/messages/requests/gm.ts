import { number, optional } from '../fields';
import type { Area } from './Area';

/** For the debug tools. The server answers testers alone. */
export const gm = {
  /** `type` has numbers of its own for the resources; `detailType` says which plant or skin is meant. */
  'gm/addUserInfo': { body: { type: number, addNum: number, detailType: optional(number) } },
  'gm/clearUserData': { isGet: true },
  /** Resets the player's climb of this season. */
  'gm/clearTowerData': { isGet: true },
  'gm/addUserAllCard': { isGet: true },
  'gm/addUserAllTalent': { isGet: true },
} satisfies Area<'gm'>;

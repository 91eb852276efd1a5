import { number, optional } from '../fields';
import type { Area } from './Area';

/** For the debug tools. The server answers testers alone. */
export const gm = {
  /** `type` numbers the resources by themselves; some need to be told which plant or skin is meant. */
  'gm/addUserInfo': { body: { type: number, addNum: number, detailType: optional(number) } },
  'gm/clearUserData': { isGet: true },
  /** The season's climb begins anew. */
  'gm/clearTowerData': { isGet: true },
  'gm/addUserAllCard': { isGet: true },
  'gm/addUserAllTalent': { isGet: true },
} satisfies Area<'gm'>;

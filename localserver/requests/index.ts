import { activityOfUpStar } from './activityOfUpStar';
import { card } from './card';
import { config } from './config';
import { cup } from './cup';
import { headBox } from './headBox';
import { idCard } from './idCard';
import { itemSpend } from './itemSpend';
import { mail } from './mail';
import { match } from './match';
import { noviceLevel } from './noviceLevel';
import { physicalStrength } from './physicalStrength';
import { prepare } from './prepare';
import { pve } from './pve';
import type { Requests } from './Requests';
import { rune } from './rune';
import { sevenDayActivity } from './sevenDayActivity';
import { shop } from './shop';
import { syncData } from './syncData';
import { task } from './task';
import { userInfo } from './userInfo';
import { video } from './video';

/** One file for each first word of a path. */
export const requests: Requests = {
  ...activityOfUpStar,
  ...card,
  ...config,
  ...cup,
  ...headBox,
  ...idCard,
  ...itemSpend,
  ...mail,
  ...match,
  ...noviceLevel,
  ...physicalStrength,
  ...prepare,
  ...pve,
  ...rune,
  ...sevenDayActivity,
  ...shop,
  ...syncData,
  ...task,
  ...userInfo,
  ...video,
};

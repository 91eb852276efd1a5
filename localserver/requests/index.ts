import { account } from './account';
import { adventure } from './adventure';
import { collections } from './collections';
import { configuration } from './configuration';
import { cultivation } from './cultivation';
import { endless } from './endless';
import { items } from './items';
import { lessons } from './lessons';
import { lobby } from './lobby';
import { mails } from './mails';
import { opponents } from './opponents';
import { purchases } from './purchases';
import type { Requests } from './Requests';
import { runes } from './runes';
import { stamina } from './stamina';
import { sunshine } from './sunshine';
import { tasks } from './tasks';
import { videos } from './videos';

export const requests: Requests = {
  ...account,
  ...collections,
  ...adventure,
  ...configuration,
  ...cultivation,
  ...endless,
  ...items,
  ...lessons,
  ...lobby,
  ...mails,
  ...opponents,
  ...purchases,
  ...runes,
  ...stamina,
  ...sunshine,
  ...tasks,
  ...videos,
};

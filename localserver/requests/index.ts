import { account } from './account';
import { collections } from './collections';
import { configuration } from './configuration';
import { cultivation } from './cultivation';
import { items } from './items';
import { purchases } from './purchases';
import type { Requests } from './Requests';
import { runes } from './runes';
import { stamina } from './stamina';
import { videos } from './videos';

export const requests: Requests = {
  ...account,
  ...collections,
  ...configuration,
  ...cultivation,
  ...items,
  ...purchases,
  ...runes,
  ...stamina,
  ...videos,
};

import { account } from './account';
import type { Requests } from './Call';
import { configuration } from './configuration';
import { items } from './items';
import { runes } from './runes';
import { stamina } from './stamina';

export const requests: Requests = { ...account, ...configuration, ...items, ...runes, ...stamina };

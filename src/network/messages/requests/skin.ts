import type { Area } from './Area';

export const skin = {
  'skin/getConfigV1': {},
  'skin/getUserSkinInfoV1': {},
} satisfies Area<'skin'>;

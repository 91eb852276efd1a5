import { string } from '../fields';
import type { Area } from './Area';

export const liveBroadcast = {
  'liveBroadcast/bindAnchorIdV1': { body: { anchorId: string } },
} satisfies Area<'liveBroadcast'>;

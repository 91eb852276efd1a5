import { vq_common } from '#src/platform/vq_common';

/** The storage key of something that belongs to one player: several players may share a device. */
export const playerKey = (name: string): string => `${name}${vq_common.mpsdk.openid ?? ''}`;

import type { PlayerRef } from '#src/network/messages/http';
import { vq_common } from '../vq_common';

/** The player who asks; begins the body of every request. */
export const playerRef = (): PlayerRef => ({
  gameId: vq_common.config.gameid,
  openId: vq_common.mpsdk.openid ?? '',
});

import { TimeUtils } from '#src/framework/data/TimeUtils';
import type { ServerReply } from '#src/network/messages/http';
import { vq_common } from '#src/platform/vq_common';

/** Returns when the server carried out the request, in milliseconds; the reply may come much later. */
export const bookedAt = (reply: object): number => (reply as ServerReply).bookedAt ?? vq_common.servertime.now;

/**
 * True when the request was carried out before the login, so that the player's record already holds what it has brought
 * or cost.
 */
export const isInRecord = ({ bookedAt }: Pick<ServerReply, 'bookedAt'>): boolean =>
  bookedAt !== undefined && bookedAt <= (vq_common.servertime.loginTime ?? 0);

/** True when the server carried out the request today. If not, the reply's daily counts are out of date. */
export const isOfToday = (reply: object): boolean => TimeUtils.IsSameDay(bookedAt(reply), vq_common.servertime.now);

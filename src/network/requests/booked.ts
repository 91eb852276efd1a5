import { TimeUtils } from '#src/framework/data/TimeUtils';
import type { ServerReply } from '#src/network/messages/http';
import { vq_common } from '#src/platform/vq_common';

/** When the server carried it out; its answer may come much later. */
export const bookedAt = (reply: object): number => (reply as ServerReply).bookedAt ?? vq_common.servertime.now;

/** The login has told of it already: the player's record holds what it has brought or cost. */
export const isInRecord = ({ bookedAt }: Pick<ServerReply, 'bookedAt'>): boolean =>
  bookedAt !== undefined && bookedAt <= (vq_common.servertime.loginTime ?? 0);

/** What counts for a day is noted only on that day: the next one has limits of its own. */
export const isOfToday = (reply: object): boolean => TimeUtils.IsSameDay(bookedAt(reply), vq_common.servertime.now);

import type { ClientMessage } from '#src/network/proto/classes';
import type { IsFor } from './Net';
import { NetMgr } from './NetMgr';

/**
 * Sends a message and waits for the answer, also across lost connections; null when the server refuses. `isFor` is
 * needed where several requests of a kind may wait.
 */
export const askSocket = <Reply extends object>(
  message: ClientMessage,
  isFor?: (reply: Reply) => boolean,
): Promise<Reply | null> =>
  new Promise((resolve) =>
    NetMgr.instance.request(
      message,
      ({ errorCode, obj }) => resolve(errorCode === 0 ? (obj as Reply) : null),
      null,
      0,
      isFor as IsFor | undefined,
    ),
  );

import type { ServerReply } from '#src/network/messages/http';
import { playerRef } from '#src/platform/account/playerRef';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';

/**
 * Asks the game server about the player; `done` gets a good reply only. A failed request shows itself and is sent once
 * more, a quiet one is given up.
 */
export function askServer<R extends ServerReply>(
  path: string,
  fields: object,
  done?: (reply: R) => void,
  quiet = false,
): void {
  const body = { ...playerRef(), ...fields };
  const answered = (text: string): void => {
    const reply: R = JSON.parse(text);
    if (reply.error === 0) done?.(reply);
  };
  const fail = quiet ? () => {} : null;
  vq_common.serverdata.sendServerData(platform.serverURL + path, body, answered, fail, 'POST', true, true);
}

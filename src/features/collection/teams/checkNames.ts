import { services } from '#engine';
import { gg } from '#src/framework/gg';
import { ResCheckTextC2S } from '#src/network/proto/ProtoChat';
import { NetMgr } from '#src/network/socket/NetMgr';

const WAIT_MS = 5000;

/** Has the server check texts that others will read; it may change them or leave them empty. Null without an answer. */
export function checkNames(texts: readonly string[]): Promise<readonly string[] | null> {
  return new Promise((resolve) => {
    const listener = {};
    const end = (allowed: readonly string[] | null): void => {
      services.wall.clear(timer);
      gg.eventManager.offTarget(listener);
      resolve(allowed);
    };
    const timer = services.wall.setTimeout(() => end(null), WAIT_MS);
    gg.eventManager.on(
      'ProtoChatReqCheckTextS2C',
      ({ errorCode, obj }) => {
        if (errorCode !== 0) end(null);
        // An answer with another number of texts belongs to another request.
        else if (obj.texts.length === texts.length) end(obj.texts);
      },
      listener,
    );
    if (!NetMgr.instance.send(Object.assign(new ResCheckTextC2S(), { texts }))) end(null);
  });
}

import { network } from '#src/network/http/send';
import type { RequestPath } from '#src/network/messages/requests/index';
import { vq_common } from '#src/platform/vq_common';
import { answer } from '#tests/kit/answer';
import type { Answer } from '#tests/kit/replies';
import { platformWorld } from '#tests/platform/fixture';

/** What a request gets: a reply, the text of one, the HTTP status of a refusal, or null when there is no network. */
export type Scripted<P extends RequestPath> = Answer<P> | string | number | null;

/** A logged-in player and a game server that says what a test tells it to. */
export function scriptedServer(...world: Parameters<typeof platformWorld>) {
  const game = platformWorld(...world);
  answer({ login: { loginServerOver: true } });
  vq_common.config._init('10001', '10001');
  const script = new Map<string, Scripted<RequestPath>[]>();
  const sent: { path: string; body: Record<string, unknown> }[] = [];

  network.fetch = async (url, init) => {
    const path = new URL(url, 'http://game.test/').pathname.split('/data/')[1]!;
    sent.push({ path, body: JSON.parse(JSON.parse(String(init.body)).parm) });
    const replies = script.get(path) ?? [{ error: 0 }];
    const reply = replies.length > 1 ? replies.shift()! : replies[0]!;
    if (reply === null) throw new Error('offline');
    if (typeof reply === 'number') return { status: reply, text: async () => 'refused' };
    return {
      status: 200,
      text: async () => (typeof reply === 'string' ? reply : JSON.stringify({ error: 0, ...reply })),
    };
  };

  return {
    ...game,
    sent,
    paths: () => sent.map(({ path }) => path),
    /** Sets the replies to a path. Each request gets the next one, and the last one is repeated. */
    answer: <P extends RequestPath>(path: P, ...replies: Scripted<P>[]) => void script.set(path, replies),
  };
}

import { readJson } from '#src/framework/data/readJson';
import { fits } from '#src/network/messages/fields';
import type { ServerReply } from '#src/network/messages/http';
import { ResCode } from '#src/network/messages/NSErrorCode';
import {
  catalogue,
  type Exchange,
  type RequestPath,
  type RequestReply,
  successOf,
} from '#src/network/messages/requests/index';

/** Stands for a reply that never came or can't be used. */
export const noReply: ServerReply = Object.freeze({ error: ResCode.SERVER_ERROR });

/** The good reply that a text holds; null when the server refused, or left out what the catalogue promises. */
export function readReply<P extends RequestPath>(path: P, text: string): RequestReply<P> | null {
  const reply = readJson<Record<string, unknown>>(text);
  const { reply: promised }: Exchange = catalogue[path];
  return reply?.error === successOf(path) && fits(reply, promised) ? (reply as unknown as RequestReply<P>) : null;
}

/** Returns the refusal that the text holds, or `noReply` when it holds none. */
export function readRefusal(text: string): ServerReply {
  const reply = readJson<Record<string, unknown>>(text);
  return typeof reply?.error === 'number' && reply.error !== 0 && reply.error !== ResCode.SUCCESS
    ? (reply as Record<string, unknown> & ServerReply)
    : noReply;
}

/** Is the text a complete answer of the game server? */
export const isAnswer = (text: string): boolean => typeof readJson<Record<string, unknown>>(text)?.error === 'number';

const secrets = new Set(['sessionKey', 'purchaseToken']);

/** Returns a body as text for the log, with its secrets hidden. */
export function loggable(body: object): string {
  return JSON.stringify(body, (name, value) => (secrets.has(name) && value ? '***' : value));
}

import type { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { ProtoMsgId } from '#src/network/proto/ProtoMsgId';
import type { Call } from '../requests/Call';
import type { Command } from './commands';
import { read } from './SocketRefusal';

interface Message<M> {
  decode(data: Uint8Array): M;
}

/** A message to one player. */
export interface Telling {
  event: ProtoEventType;
  data: Uint8Array;
}

export const tell = <E extends ProtoEventType>(
  event: E,
  fields: Parameters<(typeof ProtoMsgId)[E]['encode']>[0],
): Telling => ({ event, data: ProtoMsgId[event].encode(fields as object).finish() });

/** Makes a command of `work`, which may change records and rooms. Its answers are sent once that is on the disk. */
export const answering =
  <M>(message: Message<M>, work: (call: Call, fields: M) => readonly Telling[] | Telling | null): Command =>
  async (server, session, data) => {
    const fields = read(message, data);
    const answers = await server.visit(session, (call) => work(call, fields));
    for (const { event, data } of [answers ?? []].flat()) session.send(event, data);
  };

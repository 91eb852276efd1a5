import type { Fields, Writer } from '#src/network/proto/codec';
import type { ProtoEventType } from '#src/network/proto/ProtoEventType';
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

export const tell = <M>(
  event: ProtoEventType,
  message: { encode(fields: Fields<M>): Writer },
  fields: Fields<M>,
): Telling => ({ event, data: message.encode(fields).finish() });

/** Makes a command of `work`, which may change records and rooms. Its answers are sent once that is on the disk. */
export const answering =
  <M>(message: Message<M>, work: (call: Call, fields: M) => readonly Telling[] | Telling | null): Command =>
  async (server, session, data) => {
    const fields = read(message, data);
    const answers = await server.visit(session, (call) => work(call, fields));
    for (const { event, data } of [answers ?? []].flat()) session.send(event, data);
  };

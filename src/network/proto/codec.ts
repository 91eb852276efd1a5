import protobuf from 'protobufjs/minimal.js';

// Times come as ordinary numbers, which the game calculates with.
Object.assign(protobuf.util, { Long: null });
protobuf.configure();

export default protobuf;

export type Writer = protobuf.Writer;

/** What a message is made of; each field may be left out, also those of nested messages. */
export type Fields<M> = { [K in keyof M]?: Field<M[K]> };
type Field<V> = V extends string | number | boolean | Uint8Array | null
  ? V
  : V extends readonly (infer E)[]
    ? Field<E>[]
    : Fields<V>;

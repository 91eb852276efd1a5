import { PbfReader, PbfWriter } from 'pbf';

export type { PbfWriter as Writer } from 'pbf';

/** What a message is made of; each field may be left out, also those of nested messages. */
export type Fields<M> = { [K in keyof M]?: Field<M[K]> };
type Field<V> = V extends string | number | boolean | Uint8Array | null
  ? V
  : V extends readonly (infer E)[]
    ? Field<E>[]
    : Fields<V>;

type Values = Readonly<Record<string, unknown>>;

interface Nested {
  write(values: Values, out: PbfWriter): void;
  decode(bytes: Uint8Array): object;
}
type Kind = keyof typeof numbers | 'string' | 'bytes' | Nested;
/**
 * The field's number, the kind of its value, and a rule: `repeated` for a list, `optional` where a missing value isn't
 * the same as 0.
 */
type Row = readonly [number: number, kind: Kind, rule?: 'repeated' | 'optional'];

/** How fields are written: as a number, or as a length and that many bytes. */
const [NUMBER, BYTES] = [0, 2];

const numbers = {
  int32: { toWire: (value: unknown) => Number(value) | 0, fromWire: (wire: number): unknown => wire | 0 },
  int64: { toWire: (value: unknown) => Math.trunc(Number(value)), fromWire: (wire: number): unknown => wire },
  bool: { toWire: (value: unknown) => Number(value), fromWire: (wire: number): unknown => wire !== 0 },
};
const isNumber = (kind: Kind): kind is keyof typeof numbers => typeof kind === 'string' && kind in numbers;

/** The class of a message with these fields. */
export function message(rows: Readonly<Record<string, Row>>) {
  const fields = Object.entries(rows);
  const byNumber = new Map(fields.map(([name, row]) => [row[0], { name, row }]));

  return class {
    [name: string]: unknown;

    constructor(values: Values = {}) {
      for (const [name, row] of fields) this[name] = values[name] ?? unset(row);
    }

    static encode(values: Values): PbfWriter {
      const out = new PbfWriter();
      this.write(values, out);
      return out;
    }
    static write(this: void, values: Values, out: PbfWriter): void {
      for (const [name, row] of fields) if (values[name] != null) writeField(out, row, values[name]);
    }

    /** Throws when the bytes are no message. */
    static decode(bytes: Uint8Array): object {
      const reader = new PbfReader(bytes);
      const values: Record<string, unknown> = {};
      reader.readFields((number) => {
        const { name, row } = byNumber.get(number) ?? {};
        if (!name || !row) return;
        for (const value of valuesIn(reader, row[1])) {
          if (row[2] === 'repeated') ((values[name] ??= []) as unknown[]).push(value);
          else values[name] = value;
        }
      }, null);
      if (reader.pos !== reader.length) throw new RangeError('the message is cut off');
      return new this(values);
    }
  };
}

function unset([, kind, rule]: Row): unknown {
  if (rule === 'repeated') return [];
  if (rule === 'optional' || typeof kind !== 'string') return null;
  if (kind === 'string') return '';
  return kind === 'bytes' ? new Uint8Array() : numbers[kind].fromWire(0);
}

function writeField(out: PbfWriter, [number, kind, rule]: Row, value: unknown): void {
  if (rule === 'repeated') {
    const list = value as readonly unknown[];
    if (isNumber(kind)) out.writePackedVarint(number, list.map(numbers[kind].toWire));
    else for (const one of list) write(out, number, kind, one);
    return;
  }
  const isEmpty = !value || (kind === 'bytes' && (value as Uint8Array).length === 0);
  if (!isEmpty || rule === 'optional') write(out, number, kind, value);
}

function write(out: PbfWriter, number: number, kind: Kind, value: unknown): void {
  if (isNumber(kind)) out.writeVarintField(number, numbers[kind].toWire(value));
  else if (kind === 'string') out.writeStringField(number, value as string);
  else if (kind === 'bytes') out.writeBytesField(number, value as Uint8Array);
  else out.writeMessage(number, kind.write, value as Values);
}

/** Yields the values of a field; none when it isn't written as its kind should be. */
function* valuesIn(reader: PbfReader, kind: Kind): Iterable<unknown> {
  if (!isNumber(kind)) {
    if (reader.type !== BYTES) return;
    if (kind === 'string') yield reader.readString();
    else yield kind === 'bytes' ? reader.readBytes() : kind.decode(reader.readBytes());
  } else if (reader.type === NUMBER) yield numbers[kind].fromWire(reader.readVarint(true));
  else if (reader.type === BYTES) {
    const packed = new PbfReader(reader.readBytes());
    while (packed.pos < packed.length) yield numbers[kind].fromWire(packed.readVarint(true));
  }
}

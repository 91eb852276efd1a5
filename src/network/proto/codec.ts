/*
 * Protocol Buffers, as far as the game's messages need them. The usual library is larger than all messages together, and
 * the start would wait for it.
 */

/** What a message is made of; each field may be left out, also those of nested messages. */
export type Fields<M> = { [K in keyof M]?: Field<M[K]> };
type Field<V> = V extends string | number | boolean | Uint8Array | null
  ? V
  : V extends readonly (infer E)[]
    ? Field<E>[]
    : Fields<V>;

/** Bytes as they are written, one after the other. */
export class Writer {
  private _bytes = new Uint8Array(64);
  private _length = 0;

  finish(): Uint8Array {
    return this._bytes.slice(0, this._length);
  }

  /** Seven bits a byte, the lowest first. Negative numbers take all 64. */
  number(value: number): void {
    this._makeRoom(10);
    let low = value >>> 0;
    let high = Math.floor(value / 2 ** 32) >>> 0;
    while (high > 0 || low > 127) {
      this._bytes[this._length++] = (low & 127) | 128;
      low = ((low >>> 7) | (high << 25)) >>> 0;
      high >>>= 7;
    }
    this._bytes[this._length++] = low;
  }

  bytes(part: Uint8Array): void {
    this.number(part.length);
    this._makeRoom(part.length);
    this._bytes.set(part, this._length);
    this._length += part.length;
  }

  private _makeRoom(size: number): void {
    const needed = this._length + size;
    if (needed <= this._bytes.length) return;
    const grown = new Uint8Array(2 * needed);
    grown.set(this._bytes);
    this._bytes = grown;
  }
}

interface Nested {
  encode(values: Values): Writer;
  decode(bytes: Uint8Array): object;
}
type Kind = 'int32' | 'int64' | 'bool' | 'string' | 'bytes' | Nested;
/** The field's number, what it holds, and whether it holds many of it or tells nothing from 0. */
type Row = readonly [number: number, kind: Kind, rule?: 'repeated' | 'optional'];
type Values = Readonly<Record<string, unknown>>;

const encoder = new TextEncoder();
const decoder = new TextDecoder();

const VARINT = 0;
const BYTES = 2;
/** Sizes of what other programs may write, by wire type. */
const SKIPPED: Readonly<Record<number, number>> = { 1: 8, 5: 4 };

/** The class of a message with these fields. */
export function message(rows: Readonly<Record<string, Row>>) {
  const fields = Object.entries(rows);
  const byNumber = new Map(fields.map(([name, row]) => [row[0], { name, row }]));

  return class {
    [name: string]: unknown;

    constructor(values: Values = {}) {
      for (const [name, row] of fields) this[name] = values[name] ?? unset(row);
    }

    static encode(values: Values): Writer {
      const out = new Writer();
      for (const [name, row] of fields) if (values[name] != null) writeField(out, row, values[name]);
      return out;
    }

    /** Throws when the bytes are no message. */
    static decode(bytes: Uint8Array): object {
      const values: Record<string, unknown> = {};
      const reader = new Reader(bytes);
      while (!reader.isOver) {
        const tag = reader.number();
        const raw = reader.value(tag & 7);
        const field = byNumber.get(Math.floor(tag / 8));
        if (!field || raw === null) continue;
        const { name, row } = field;
        for (const value of valuesIn(raw, row[1])) {
          if (row[2] === 'repeated') ((values[name] ??= []) as unknown[]).push(value);
          else values[name] = value;
        }
      }
      return new this(values);
    }
  };
}

const isNumber = (kind: Kind): boolean => kind === 'int32' || kind === 'int64' || kind === 'bool';

function unset([, kind, rule]: Row): unknown {
  if (rule === 'repeated') return [];
  if (rule === 'optional' || typeof kind !== 'string') return null;
  if (kind === 'string') return '';
  if (kind === 'bytes') return new Uint8Array();
  return kind === 'bool' ? false : 0;
}

function writeField(out: Writer, [number, kind, rule]: Row, value: unknown): void {
  const writeOne = (one: unknown): void => {
    out.number(number * 8 + (isNumber(kind) ? VARINT : BYTES));
    write(out, kind, one);
  };
  if (rule !== 'repeated') {
    const isEmpty = !value || (kind === 'bytes' && (value as Uint8Array).length === 0);
    if (!isEmpty || rule === 'optional') writeOne(value);
    return;
  }
  const list = value as readonly unknown[];
  if (!isNumber(kind)) list.forEach(writeOne);
  else if (list.length > 0) {
    const packed = new Writer();
    for (const one of list) write(packed, kind, one);
    out.number(number * 8 + BYTES);
    out.bytes(packed.finish());
  }
}

function write(out: Writer, kind: Kind, value: unknown): void {
  if (kind === 'int32') out.number((value as number) | 0);
  else if (kind === 'int64') out.number(Math.trunc(value as number));
  else if (kind === 'bool') out.number(value ? 1 : 0);
  else if (kind === 'string') out.bytes(encoder.encode(value as string));
  else if (kind === 'bytes') out.bytes(value as Uint8Array);
  else out.bytes(kind.encode(value as Values).finish());
}

function* valuesIn(raw: number | Uint8Array, kind: Kind): Iterable<unknown> {
  const toValue = (number: number): unknown =>
    kind === 'int32' ? number | 0 : kind === 'bool' ? number !== 0 : number;
  if (typeof raw === 'number') {
    if (isNumber(kind)) yield toValue(raw);
  } else if (isNumber(kind)) for (const reader = new Reader(raw); !reader.isOver; ) yield toValue(reader.number());
  else if (kind === 'string') yield decoder.decode(raw);
  else yield typeof kind === 'string' ? raw : kind.decode(raw);
}

class Reader {
  private _at = 0;

  constructor(private readonly _bytes: Uint8Array) {}

  get isOver(): boolean {
    return this._at >= this._bytes.length;
  }

  /** Null for what no field of ours is written as. */
  value(wireType: number): number | Uint8Array | null {
    if (wireType === VARINT) return this.number();
    if (wireType === BYTES) return this._part(this.number());
    const size = SKIPPED[wireType];
    if (!size) throw new RangeError(`no field is written as ${wireType}`);
    this._part(size);
    return null;
  }

  number(): number {
    let low = 0;
    let high = 0;
    for (let bit = 0; bit < 70; bit += 7) {
      const byte = this._bytes[this._at++];
      if (byte === undefined) break;
      const part = byte & 127;
      if (bit < 32) low |= part << bit;
      if (bit === 28) high = part >> 4;
      if (bit > 28) high |= part << (bit - 32);
      if (byte < 128) return high * 2 ** 32 + (low >>> 0);
    }
    throw new RangeError('a number without an end');
  }

  private _part(length: number): Uint8Array {
    const start = this._at;
    this._at += length;
    if (length < 0 || this._at > this._bytes.length) throw new RangeError('the message is cut off');
    return this._bytes.subarray(start, this._at);
  }
}

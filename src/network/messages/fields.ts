type Kind = 'number' | 'string' | 'boolean' | 'list' | 'object';

/** One field of a body or a reply. `type` is for the compiler only. */
export interface Field<T> {
  readonly kind: Kind;
  /** May be of any length. In other fields the server refuses texts that are longer than any page sends. */
  readonly isLong?: true;
  readonly isEmptyWhenMissing?: true;
  readonly isNumeric?: true;
  readonly type?: T;
}
export interface Optional<T> extends Field<T> {
  readonly isOptional: true;
}
export type Shape = Readonly<Record<string, Field<unknown>>>;

type Held<F> = F extends Field<infer T> ? T : never;

type Joined<S extends Shape> = {
  [K in keyof S as S[K] extends Optional<unknown> ? never : K]: Held<S[K]>;
} & {
  [K in keyof S as S[K] extends Optional<unknown> ? K : never]?: Held<S[K]>;
};

/** A record with the fields of the shape, written out so that error messages name them. */
export type Shaped<S extends Shape> = Joined<S> extends infer R ? { [K in keyof R]: R[K] } : never;

const field = <T>(kind: Kind): Field<T> => ({ kind });

// Only the field itself is checked, not what lists and objects hold.
export const number = field<number>('number');
export const string = field<string>('string');
/** What a platform has written: a receipt, a token, encrypted data. */
export const longString: Field<string> = { kind: 'string', isLong: true };
export const boolean = field<boolean>('boolean');
export const list = <T>() => field<readonly T[]>('list');
export const object = <T extends object>() => field<T>('object');
export const optional = <T>(field: Field<T>): Optional<T> => ({ ...field, isOptional: true });

/** A field that may be left out: it then counts as 0, or as an empty text, list or object. */
export const orEmpty = <T>(field: Field<T>): Field<T> => ({ ...field, isEmptyWhenMissing: true });

/** Some servers write its numbers as texts: the number itself, or all that a list or an object holds. */
export const numeric = <T>(field: Field<T>): Field<T> => ({ ...field, isNumeric: true });

/** A number whose values have names. */
export const oneOf = <T extends number>() => field<T>('number');
/** An object with ids as its keys. */
export const map = <T>() => object<Readonly<Record<string, T>>>();
/** Numbers by id, some of which the server writes as texts. */
export const stateMap = map<number | string>();

/** A record with a type of its own, of which only some fields are checked. */
export const record = <T extends object>(checked: Shape) => checked as { [K in keyof T]-?: Field<T[K]> };

const empty: Readonly<Record<Kind, () => unknown>> = {
  number: () => 0,
  string: () => '',
  boolean: () => false,
  list: () => [],
  object: () => ({}),
};

/** Does the record hold what the shape says? An optional field that holds something else counts as missing. */
export function fits(record: Record<string, unknown>, shape: Shape = {}): boolean {
  return Object.entries(shape).every(([name, field]) => {
    if (field.isEmptyWhenMissing) record[name] ??= empty[field.kind]();
    if (field.isNumeric) record[name] = inNumbers(record[name]);
    if (kindOf(record[name]) === field.kind) return true;
    delete record[name];
    return 'isOptional' in field;
  });
}

function inNumbers(value: unknown): unknown {
  if (typeof value === 'string') return Number(value);
  if (Array.isArray(value)) return value.map(Number);
  if (kindOf(value) !== 'object') return value;
  return Object.fromEntries(Object.entries(value as object).map(([key, one]) => [key, Number(one)]));
}

function kindOf(value: unknown): string {
  if (value === null) return 'null';
  return Array.isArray(value) ? 'list' : typeof value;
}

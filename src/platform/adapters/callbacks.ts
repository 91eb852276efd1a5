import { guarded } from '#engine';

export type Tell = (word: string, ...values: unknown[]) => void;

/** Of these a request hears one. */
const outcomes = [
  ['loadsuccess', 'loadfail'],
  ['reward', 'skip', 'error'],
];

/** Calls each callback of a request at most once. One that fails doesn't keep the others from coming. */
export function teller(request: object): Tell {
  const told = new Set<string>();
  return (word, ...values) => {
    const contrary = outcomes.find((group) => group.includes(word)) ?? [word];
    if (contrary.some((other) => told.has(other))) return;
    told.add(word);
    const callback = (request as Readonly<Record<string, unknown>>)[word];
    if (typeof callback === 'function') guarded(`${word} of a request`, () => callback.apply(request, values));
  };
}

/** The same for a video, of which nothing more is heard after an error. */
export function videoTeller(request: object): Tell {
  const tell = teller(request);
  let isOver = false;
  return (word, ...values) => {
    if (isOver) return;
    isOver = word === 'error';
    tell(word, ...values);
  };
}

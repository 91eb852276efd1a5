import { guarded } from '#engine';

export type Tell = (word: string, value?: unknown) => void;

/** Of each of these groups, only one callback of a request is called. */
const outcomes = ['success', 'fail'];
const loads = ['loadsuccess', 'loadfail'];
const endings = ['reward', 'skip', 'error'];

/** Calls each callback of a request at most once. One that fails doesn't keep the others from coming. */
export function teller(request: object): Tell {
  const told = new Set<string>();
  return (word, value) => {
    const contrary = [outcomes, loads, endings].find((group) => group.includes(word)) ?? [word];
    if (contrary.some((other) => told.has(other))) return;
    told.add(word);
    const callback = (request as Readonly<Record<string, unknown>>)[word];
    const values = value === undefined ? [] : [value];
    if (typeof callback === 'function') guarded(`${word} of a request`, () => callback.apply(request, values));
  };
}

/** Like `teller`, for a video: after an error no callback is called any more. */
export function videoTeller(request: object): Tell {
  const tell = teller(request);
  let ending = '';
  return (word, value) => {
    if (ending === 'error') return;
    if (endings.includes(word)) ending ||= word;
    tell(word, value);
  };
}

import { guarded, once } from '#engine';

const globals = globalThis as Record<string, unknown>;

/** Sets the global function that the app around the game calls to answer, with one text. */
export function listen(name: string, answered: (answer: string) => void): void {
  globals[name] = (answer: unknown) => guarded(name, () => answered(textOf(answer)));
}

export function unlisten(...names: string[]): void {
  for (const name of names) delete globals[name];
}

/** Several ways to answer one question: the first one counts. */
export function listenOnce(answers: Readonly<Record<string, (answer: string) => void>>): void {
  const hear = once((answered: (answer: string) => void, answer: string) => answered(answer));
  for (const [name, answered] of Object.entries(answers)) listen(name, (answer) => hear(answered, answer));
}

/** What a JSON text holds; undefined when it is none. */
export function readJson(text: unknown): unknown {
  if (typeof text !== 'string') return text ?? undefined;
  try {
    return JSON.parse(text) ?? undefined;
  } catch {
    return undefined;
  }
}

/** The record that a JSON text holds; an empty one when it holds none. */
export const readFields = (text: unknown): Readonly<Record<string, unknown>> => Object(readJson(text));

// some apps hand over the record itself
const textOf = (answer: unknown) =>
  answer && typeof answer === 'object' ? JSON.stringify(answer) : String(answer ?? '');

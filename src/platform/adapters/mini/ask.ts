import { once } from '#engine';
import { reasonOf } from '../reasonOf';
import type { Answers } from './Runtime';

type Question<O> = NonNullable<O> extends (question: infer Q) => unknown ? Q : never;
type Answer<O> = Question<O> extends Answers<infer A> ? A : never;

/** The runtime said no, or can't do it. */
export class Refusal extends Error {
  constructor(
    operation: string,
    readonly reason?: unknown,
    readonly code?: unknown,
  ) {
    const words = [reason, code].filter((word) => word !== undefined).map(reasonOf);
    super([operation, 'refused', ...words].join(' '));
  }
}

/** Asks a part of the runtime something. The first answer counts; a runtime without the operation refuses. */
export function ask<R extends object, N extends string & keyof R>(
  runtime: R,
  name: N,
  question: Omit<Question<R[N]>, keyof Answers>,
): Promise<Answer<R[N]>> {
  return new Promise((success, reject) => {
    const fail = (reason?: unknown, code?: unknown) => reject(new Refusal(name, reason, code));
    const operation = runtime[name] as ((question: object) => unknown) | undefined;
    if (!operation) fail();
    else operation.call(runtime, { ...question, success, fail });
  });
}

/** Resolves with true when the question succeeds, and with false when it is refused. */
export const agreed = (question: Promise<unknown>): Promise<boolean> =>
  question.then(
    () => true,
    () => false,
  );

/** A question whose own callbacks come once, and with one outcome, whatever the runtime does. */
export function answeredOnce<Q extends Answers>(question: Q): Q {
  const settle = once((run: () => void) => run());
  const answers: Answers = {};
  if (question.success) answers.success = (answer) => settle(() => question.success?.(answer));
  if (question.fail) answers.fail = (error) => settle(() => question.fail?.(error));
  if (question.complete) answers.complete = once(() => question.complete?.());
  return { ...question, ...answers };
}

import { fork } from 'node:child_process';

/** Runs a script in a process of its own, and returns the message that it sends to its parent. */
export const inProcess = <T>(script: string, ...args: string[]): Promise<T> =>
  new Promise((resolve, reject) => {
    const child = fork(script, args);
    child.once('message', (result) => resolve(result as T));
    // A process that was killed has no code.
    child.once('exit', (code, signal) => code !== 0 && reject(new Error(`${args} has ended with ${code ?? signal}`)));
  });

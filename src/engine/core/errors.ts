import type { Component } from './Component';

export type ErrorHandler = (error: unknown, source: string) => void;

const toConsole: ErrorHandler = (error, source) => console.error(`[${source}]`, error);

let handler = toConsole;

/** Sets what happens to errors; null writes them to the console. Headless tests collect them, so none goes unseen. */
export function setErrorHandler(next: ErrorHandler | null): void {
  handler = next ?? toConsole;
}

export function reportError(error: unknown, source: string): void {
  handler(error, source);
}

/** Runs one callback of the game; a failure is reported and the frame goes on. */
export function guarded<T>(source: string, run: () => T): T | undefined {
  try {
    return run();
  } catch (error) {
    handler(error, source);
    return undefined;
  }
}

/** Runs one hook of a component; its failure is told with the class and the node, and the rest goes on. */
export function runHook(
  component: Component,
  hook: '__preload' | 'onLoad' | 'onEnable' | 'start' | 'onDisable' | 'onDestroy',
): void {
  try {
    component[hook]();
  } catch (error) {
    reportError(error, `${component.constructor.name}.${hook} on ${component.node.name}`);
  }
}

const told = new Set<string>();

/** A warning about content, such as a missing clip, written once for each text. */
export function warnOnce(text: string): void {
  if (told.has(text)) return;
  told.add(text);
  console.warn(text);
}

import { methodOf } from '../core/Component';
import { guarded } from '../core/errors';
import type { Node } from '../core/Node';

/** A method that a prefab calls by name. `text`, if there is one, is its last argument. */
export interface Handler {
  target: Node;
  /** The registered class name of a component on `target`. */
  component: string;
  handler: string;
  text?: string;
}

/**
 * Calls all handlers in order and returns their results. One that destroys its panel or replaces the list doesn't keep
 * the later ones from running. Handlers whose target was destroyed before are left out.
 */
export function runHandlers(handlers: readonly Handler[], ...values: unknown[]): unknown[] {
  const living = handlers.filter(({ target }) => target?.isValid !== false);
  const calls = living.map(({ target, component: name, handler, text }) => {
    const method = methodOf(target?.getComponent(name), handler);
    const source = `${name}.${handler} on ${target?.name ?? 'no node'}`;
    return () =>
      guarded(source, () => {
        if (!method) throw new Error(`${source} doesn't exist`);
        return method(...values, ...(text ? [text] : []));
      });
  });
  return calls.map((call) => call());
}

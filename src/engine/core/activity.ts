import { type Component, switchOff, switchOn } from './Component';
import { runHook } from './errors';
import type { Node } from './Node';

/**
 * Brings a node and all below it in line with its place in the tree: components wake or rest, and what runs on them
 * goes on or pauses. `added` is a component that has just come to a node which may be active already.
 */
export function refreshActivity(node: Node, added?: Component): void {
  const on = node.active && (node.isRoot || (node.parent?.activeInTree ?? false));
  if (on !== node.activeInTree) {
    if (on) wake(node);
    else rest(node);
  } else if (on && added) {
    wakeComponents([added]);
  }
}

function wake(top: Node): void {
  const woken: Node[] = [];
  const visit = (node: Node): void => {
    if (node.activeInTree) return;
    node.activeInTree = true;
    for (const task of node.tasks) task.paused = false;
    for (const timer of node.timers) timer.paused = false;
    woken.push(node);
    for (const child of node.children) if (child.active) visit(child);
  };
  visit(top);
  wakeComponents(woken.flatMap((node) => node.components));
  // A hook may have switched some of these nodes off again; `rest` has already emitted the event for them.
  for (const node of woken) if (node.activeInTree) node.emit('activity', true);
}

/** Each hook runs for all of them before the next one; any of them may switch, add or destroy others meanwhile. */
function wakeComponents(components: readonly Component[]): void {
  for (const c of components) {
    if (c.life.preloaded || !c.isValid || !c.node.activeInTree) continue;
    c.life.preloaded = true;
    runHook(c, '__preload');
  }
  for (const c of components) {
    if (c.life.loaded || !c.isValid || !c.node.activeInTree) continue;
    c.life.loaded = true;
    runHook(c, 'onLoad');
  }
  for (const c of components) {
    // Only now: a component that is enabled in its own `onLoad` hasn't set itself up by then.
    c.life.ready = c.life.loaded;
    switchOn(c);
  }
}

function rest(top: Node): void {
  const rested: Node[] = [];
  const visit = (node: Node): void => {
    if (!node.activeInTree) return;
    node.activeInTree = false;
    for (const task of node.tasks) task.paused = true;
    for (const timer of node.timers) timer.paused = true;
    rested.push(node);
    for (const child of node.children) visit(child);
  };
  visit(top);
  for (const node of rested) {
    for (const component of [...node.components]) if (!node.activeInTree) switchOff(component);
  }
  for (const node of rested) if (!node.activeInTree) node.emit('activity', false);
}

import { beforeEach, expect, test } from 'vitest';
import { Component, copyNode, director, LAST, Node } from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { headless } from '#tests/kit/headless';

const log: string[] = [];
let game: Headless;

class Probe extends Component {
  static override readonly className: string = 'Probe';
  static override readonly settings = ['tag', 'friend', 'list'];
  tag = '';
  friend: Node | null = null;
  list: { node: Node | null; text: string }[] = [];
  secret = 0;
  override __preload(): void {
    log.push(`preload ${this.tag}`);
  }
  override onLoad(): void {
    log.push(`load ${this.tag}`);
  }
  override onEnable(): void {
    log.push(`enable ${this.tag}`);
  }
  override start(): void {
    log.push(`start ${this.tag}`);
  }
  override onDisable(): void {
    log.push(`disable ${this.tag}`);
  }
  override onDestroy(): void {
    log.push(`destroy ${this.tag} of ${this.node.name} valid=${this.isValid}`);
  }
}

class Ticker extends Probe {
  static override readonly className: string = 'Ticker';
  override update(dt: number): void {
    log.push(`update ${this.tag} ${dt}`);
  }
}

const take = () => log.splice(0);

function tree() {
  const { root } = game;
  const parent = new Node('parent');
  const child = new Node('child');
  const a = parent.addComponent(Probe, { tag: 'a' });
  const b = parent.addComponent(Ticker, { tag: 'b' });
  parent.addChild(child);
  const c = child.addComponent(Probe, { tag: 'c' });
  return { root, parent, child, a, b, c };
}

beforeEach(() => {
  game = headless();
  log.length = 0;
});

test('hooks run phase by phase when a tree wakes, start and update in the next frame', () => {
  const { root, parent } = tree();
  expect(take()).toEqual([]);
  root.addChild(parent);
  expect(take()).toEqual(
    ['preload', 'load', 'enable'].flatMap((hook) => ['a', 'b', 'c'].map((tag) => `${hook} ${tag}`)),
  );
  director.step(0.5);
  expect(take()).toEqual(['start a', 'start b', 'start c', 'update b 0.5']);
  parent.active = false;
  expect(take()).toEqual(['disable a', 'disable b', 'disable c']);
  director.step(0.5);
  parent.active = true;
  director.step(0.5);
  expect(take()).toEqual(['enable a', 'enable b', 'enable c', 'update b 0.5']);
});

test('moving between active parents wakes nothing; an added component is ready at once', () => {
  const { root, parent, child } = tree();
  root.addChild(parent);
  take();
  root.addChild(child);
  expect(take()).toEqual([]);
  child.addComponent(Probe, { tag: 'd' });
  expect(take()).toEqual(['preload d', 'load d', 'enable d']);
});

test('a hook may switch off its siblings before they woke', () => {
  const { root, parent, child, a } = tree();
  a.onLoad = () => {
    child.active = false;
  };
  root.addChild(parent);
  expect(take()).toEqual(['preload a', 'preload b', 'preload c', 'load b', 'enable a', 'enable b']);
  child.active = true;
  expect(take()).toEqual(['load c', 'enable c']);
});

test('a hook that switches its node again leaves everything below in the right state', () => {
  const { root, parent, a, c } = tree();
  const told: boolean[] = [];
  parent.on('activity', (on) => told.push(on));
  a.onEnable = () => {
    parent.active = false;
  };
  root.addChild(parent);
  expect([c.isOn, told]).toEqual([false, [false]]);
  a.onEnable = () => {};
  a.onDisable = () => {
    parent.active = true;
  };
  parent.active = true;
  parent.active = false;
  expect([parent.activeInTree, a.isOn, c.isOn, told.at(-1)]).toEqual([true, true, true, true]);
});

test('a component that switches or destroys itself in a hook wakes, rests and ends once', () => {
  const { root, parent, child, a, b, c } = tree();
  a.enabled = false;
  a.onLoad = () => {
    a.enabled = true;
    log.push('load a');
  };
  root.addChild(parent);
  expect(take().slice(3)).toEqual(['load a', 'load b', 'load c', 'enable a', 'enable b', 'enable c']);

  a.onDisable = () => {
    b.enabled = false;
    parent.active = true;
  };
  parent.active = false;
  expect([parent.activeInTree, a.isOn, b.isOn, take()]).toEqual([true, true, false, ['disable b', 'enable a']]);

  c.onDisable = () => child.destroy();
  c.destroy();
  expect(take()).toEqual(['destroy c of child valid=false']);
});

test('destroying ends everything at once, silently, with the node still readable', () => {
  const { root, parent, child, c } = tree();
  root.addChild(parent);
  const fired: string[] = [];
  c.scheduleOnce(() => fired.push('timer'), 0.1);
  child.on('moved', () => fired.push('moved'));
  take();
  parent.destroy();
  expect(root.children).toEqual([]);
  expect([parent.isValid, child.isValid, c.isValid]).toEqual([false, false, false]);
  expect(take()).toEqual([
    'disable a',
    'destroy a of parent valid=false',
    'disable b',
    'destroy b of parent valid=false',
    'disable c',
    'destroy c of child valid=false',
  ]);
  child.x = 5;
  child.active = false;
  director.step(1);
  expect(fired).toEqual([]);
  expect(game.errors).toEqual([]);
});

test('a failing hook is reported with its source, and the others still run', () => {
  const { root, parent, a } = tree();
  a.onLoad = () => {
    throw new Error('boom');
  };
  root.addChild(parent);
  expect(game.errors.splice(0)).toEqual([expect.stringContaining('[Probe.onLoad on parent] Error: boom')]);
  expect(take()).toContain('enable c');
});

test('the sibling index LAST puts a node behind any number of siblings', () => {
  const parent = new Node();
  const first = parent.addChild(new Node());
  for (let i = 0; i < 120; i++) parent.addChild(new Node());
  first.siblingIndex = LAST;
  expect(parent.children.at(-1)).toBe(first);
});

test('a copy of a live tree starts afresh, and its references point into the copy', () => {
  const { root, parent, child } = tree();
  root.addChild(parent);
  const probe = parent.getComponent(Probe)!;
  probe.friend = child;
  probe.list = [
    { node: child, text: 'in' },
    { node: root, text: 'out' },
  ];
  probe.secret = 7;
  child.data = 'slot';
  child.scaleX = -2;
  take();
  const copy = copyNode(parent);
  expect(take()).toEqual([]);
  const twin = copy.getComponent(Probe)!;
  expect(twin.friend).toBe(copy.child('child'));
  expect(twin.list.map((l) => l.node)).toEqual([copy.child('child'), root]);
  expect([twin.tag, twin.secret, copy.child('child')?.data, copy.child('child')?.scaleX]).toEqual([
    'a',
    0,
    undefined,
    -2,
  ]);
  root.addChild(copy);
  expect(take().slice(0, 3)).toEqual(['preload a', 'preload b', 'preload c']);
});

test('components are found by class, base class and name', () => {
  const { parent, child } = tree();
  child.active = false;
  expect(parent.getComponents(Probe)).toHaveLength(2);
  expect(parent.getComponent('Ticker')).toBe(parent.components[1]);
  expect(parent.getComponents('Probe')).toHaveLength(2);
  expect(parent.getComponentsInChildren(Probe)).toHaveLength(3);
});

import { beforeEach, expect, test } from 'vitest';
import {
  Box,
  Button,
  type ClickEvent,
  Component,
  checkPrefab,
  copyNode,
  director,
  type Handler,
  instantiate,
  Node,
  type NodeSpec,
  ref,
  Toggle,
  ToggleGroup,
  type Toggle as ToggleType,
  use,
} from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { headless } from '#tests/kit/headless';

let game: Headless;
const log: string[] = [];
const take = () => log.splice(0);

const end = { done: (): void => {}, fail: (_error: Error): void => {} };

class Panel extends Component {
  static override readonly className: string = 'TestPanel';
  onTap({ target }: ClickEvent, text?: string): void {
    log.push(`tap ${target.name} ${text ?? '-'}`);
  }
  onAsk(): Promise<void> {
    log.push('ask');
    return new Promise((done, fail) => Object.assign(end, { done, fail }));
  }
  onClose(): void {
    log.push('close');
    this.node.destroy();
  }
  onChosen(toggle: ToggleType, text?: string): void {
    log.push(`chosen ${toggle.node.name} ${toggle.checked} ${text ?? '-'}`);
  }
}

beforeEach(() => {
  game = headless();
  log.length = 0;
});

const call = (target: Node, handler: string, text?: string): Handler => ({
  target,
  component: 'TestPanel',
  handler,
  text,
});

function panelWithButton(): { panel: Node; button: Button } {
  const panel = new Node('panel');
  panel.setPosition(200, 200);
  panel.addComponent(Panel);
  const node = new Node('ok');
  node.setSize(100, 50);
  panel.addChild(node);
  const button = node.addComponent(Button, { handlers: [call(panel, 'onTap', '7'), call(panel, 'onTap')] });
  game.root.addChild(panel);
  return { panel, button };
}

test('a click runs the handlers in order, the last ones too when an earlier one destroyed the panel', () => {
  const { panel, button } = panelWithButton();
  button.node.on('click', () => log.push('event'));
  game.tap(button.node);
  expect(take()).toEqual(['tap ok 7', 'tap ok -', 'event']);
  button.handlers.unshift(call(panel, 'onClose'));
  game.tap(button.node);
  expect(take()).toEqual(['close', 'tap ok 7', 'tap ok -']);
});

test('a handler whose target was destroyed is skipped', () => {
  const { panel, button } = panelWithButton();
  game.root.addChild(button.node);
  panel.destroy();
  button.node.on('click', () => log.push('event'));
  game.tap(button.node);
  expect(take()).toEqual(['event']);
});

test('a handler that fails or doesn’t exist is reported, and the others still run', () => {
  const { panel, button } = panelWithButton();
  button.handlers.unshift(call(panel, 'onMissing'));
  game.tap(button.node);
  expect(take()).toEqual(['tap ok 7', 'tap ok -']);
  expect(game.errors.splice(0)).toHaveLength(1);
});

test('a button can’t be clicked again until its async handler has ended, well or badly', async () => {
  const { panel, button } = panelWithButton();
  button.handlers = [call(panel, 'onTap'), call(panel, 'onAsk')];
  const twice = (): string[] => {
    game.tap(button.node);
    game.tap(button.node);
    return take();
  };
  for (const answer of [() => end.done(), () => end.fail(new Error('refused'))]) {
    expect(twice()).toEqual(['tap ok -', 'ask']);
    // A finger that pressed while the work was still going on is lifted after it has ended.
    game.press(button.node);
    answer();
    await new Promise(setImmediate);
    game.release();
    expect(take()).toEqual([]);
  }
  expect(twice()).toEqual(['tap ok -', 'ask']);
  expect(game.errors.splice(0)).toHaveLength(1);
});

test('a button is clicked only if it is still on when the finger lifts; a disabled one lets touches through', () => {
  const { panel, button } = panelWithButton();
  panel.setSize(500, 500);
  panel.on('touchStart', () => log.push('below'));
  const cases: [string, () => void, () => void, string[]][] = [
    ['disabled before', () => (button.enabled = false), () => {}, ['below']],
    ['disabled meanwhile', () => {}, () => (button.enabled = false), []],
    ['not interactable', () => (button.interactable = false), () => {}, []],
    ['not interactable meanwhile', () => {}, () => (button.interactable = false), []],
    ['lifted elsewhere', () => {}, () => game.moveTo({ x: 0, y: 0 }), []],
    [
      'there and back',
      () => {},
      () => [game.moveTo({ x: 0, y: 0 }), game.moveTo(button.node)],
      ['tap ok 7', 'tap ok -'],
    ],
  ];
  for (const [name, before, meanwhile, heard] of cases) {
    button.enabled = button.interactable = true;
    before();
    game.press(button.node);
    meanwhile();
    game.release();
    expect([name, take()]).toEqual([name, heard]);
  }
});

test('a pressed button sinks by its lip or shrinks, and a copy made under the finger stands at rest', () => {
  const { button } = panelWithButton();
  const { node } = button;
  game.press(node);
  expect([node.scaleX, copyNode(node).scaleX]).toEqual([0.95, 1]);
  game.release();
  expect(node.scaleX).toBe(1);

  const box = node.addComponent(Box, { style: { lip: { color: 0, height: 6 } } });
  game.press(node);
  expect([node.y, box.isSunk, node.scaleX]).toEqual([-6, true, 1]);
  const copy = copyNode(node);
  expect([copy.y, copy.needComponent(Box).isSunk]).toEqual([0, false]);
  button.enabled = false;
  expect([node.y, box.isSunk]).toEqual([0, false]);
});

test('a tap on the very edge counts though the button shrinks away from under the finger', () => {
  const { button } = panelWithButton();
  game.tap({ x: 249, y: 200 });
  expect(take()).toHaveLength(2);
  expect(button.node.scaleX).toBe(1);
});

const tab = (name: string, x: number, checked = false): NodeSpec => ({
  name,
  at: [x, 0],
  size: [80, 40],
  components: [
    use(Toggle, {
      checked,
      mark: ref('mark'),
      plain: ref('plain'),
      handlers: [{ target: ref('/'), component: 'TestPanel', handler: 'onTap' }],
      checkHandlers: [{ target: ref('/'), component: 'TestPanel', handler: 'onChosen', text: 'own' }],
    }),
  ],
  children: [{ name: 'mark' }, { name: 'plain' }],
});

function tabs(allowNone = false): { node: Node; a: Toggle; b: Toggle; c: Toggle } {
  const node = instantiate({
    name: 'panel',
    at: [200, 200],
    components: [
      use(Panel),
      use(ToggleGroup, {
        allowNone,
        checkHandlers: [{ target: ref(''), component: 'TestPanel', handler: 'onChosen', text: 'group' }],
      }),
    ],
    children: [tab('a', 0, true), tab('b', 100), tab('c', 200)],
  });
  expect(checkPrefab(node)).toEqual([]);
  game.root.addChild(node);
  const toggles = node.getComponentsInChildren(Toggle);
  for (const toggle of toggles) {
    toggle.handlers = [call(node, 'onTap', 'click')];
    toggle.node.on('click', () => log.push(`was ${toggle.checked}`));
  }
  const [a, b, c] = toggles;
  return { node, a: a!, b: b!, c: c! };
}

test('a toggle changes after its click handlers and then reports it, and its group reports each choice once', () => {
  const { node, a, b } = tabs();
  expect(take()).toEqual([]);
  game.tap(b.node);
  expect(take()).toEqual(['tap b click', 'was false', 'chosen b true own', 'chosen b true group']);
  expect([a.checked, b.checked, a.node.need('mark').active, b.node.need('plain').active]).toEqual([
    false,
    true,
    false,
    false,
  ]);
  game.tap(b.node);
  expect(take()).toEqual(['tap b click', 'was true']);
  a.checked = true;
  a.checked = true;
  b.checked = false;
  a.checked = false;
  expect(take()).toEqual(['chosen a true own', 'chosen a true group']);
  expect(node.needComponent(ToggleGroup).chosen).toBe(a);
});

test('a toggle group may allow that nothing is chosen', () => {
  const { node, a } = tabs(true);
  game.tap(a.node);
  expect(take()).toEqual(['tap a click', 'was true', 'chosen a false own']);
  expect(node.needComponent(ToggleGroup).chosen).toBeNull();
});

test('a listener may choose another toggle while it is called, and the group reports only the last choice', () => {
  const { node, a, b, c } = tabs();
  b.node.on('checked', () => (c.checked = true));
  game.tap(b.node);
  expect(take().filter((line) => line.endsWith('group'))).toEqual(['chosen c true group']);
  expect([a.checked, b.checked, c.checked]).toEqual([false, false, true]);
  expect(node.needComponent(ToggleGroup).chosen).toBe(c);
  director.pause();
  game.tap(a.node);
  expect(a.checked).toBe(true);
});

test('a copy of a chosen tab isn’t chosen', () => {
  const { node, a } = tabs();
  const copy = copyNode(a.node);
  node.addChild(copy);
  expect([a.checked, copy.needComponent(Toggle).checked]).toEqual([true, false]);
  expect(take()).toEqual([]);
});

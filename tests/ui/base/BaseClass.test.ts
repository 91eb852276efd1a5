import { beforeEach, expect, test } from 'vitest';
import { Button, type ClickEvent, copyNode, instantiate, type Node, type NodeSpec, Toggle, use } from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { gg } from '#src/framework/gg';
import { buildRoot } from '#src/framework/root';
import { BaseClass, CLICK_SOUND } from '#src/ui/base/BaseClass';
import { headless } from '#tests/kit/headless';

class ShopPanel extends BaseClass {
  static override readonly className: string = 'ShopPanel';
  calls: string[] = [];
  _onBtBuy({ target }: ClickEvent, data?: string): void {
    this.calls.push(`buy ${data} ${String(this.getJs(target)?.getData() ?? '')}`.trim());
  }
  _onBtSelf({ target }: ClickEvent): void {
    this.calls.push('self');
    target.needComponent(Button).enabled = false;
  }
  _onBtTab(_event: ClickEvent, data: string): void {
    this.calls.push(`tab ${data}`);
  }
}

let game: Headless;
let sounds: string[];

beforeEach(() => {
  game = headless();
  buildRoot();
  sounds = [];
  gg.audioMgr = { playEffect: (path: string) => sounds.push(path) } as unknown as typeof gg.audioMgr;
});

const button = (name: string, x = 0): NodeSpec => ({ name, at: [x, 0], size: [50, 50], components: [use(Button)] });

function open(...children: NodeSpec[]): ShopPanel {
  const root = instantiate({ name: 'root', at: [400, 300], components: [use(ShopPanel)], children });
  game.root.addChild(root);
  return root.needComponent(ShopPanel);
}

test('a button calls the method of its name, sounds, and ignores a second click for a moment', async () => {
  const panel = open(button('_btBuy#1$'), button('_btself', 100), button('_btMissing$', 200));
  expect(panel.$('_btBuy#1$')).toBeNull();
  const buy = panel.$('_btBuy#1')!;

  game.tap(buy);
  game.tap(buy);
  expect(panel.calls.splice(0)).toEqual(['buy 1']);
  expect(sounds.splice(0)).toEqual([CLICK_SOUND]);
  await game.run(0.25);
  game.tap(buy);
  expect(panel.calls.splice(0)).toEqual(['buy 1']);

  // The guard also re-enables a button that switched itself off, and guards one without a method.
  const [self, missing] = [panel.$('_btself', Button)!, panel.$('_btMissing', Button)!];
  game.tap(self.node);
  game.tap(missing.node);
  expect([panel.calls, self.enabled, missing.enabled]).toEqual([['self'], false, false]);
  await game.run(0.25);
  expect([self.enabled, missing.enabled]).toEqual([true, true]);
});

test('a second tap on a button that rests doesn’t reach the one below it', async () => {
  const card = { ...button('_btBuy#card'), size: [200, 200] as const, children: [button('_btBuy#choice')] };
  const panel = open(card);
  const choice = panel.$('_btBuy#choice')!;
  game.tap(choice);
  game.tap(choice);
  expect(panel.calls.splice(0)).toEqual(['buy choice']);
  await game.run(0.25);
  game.tap(choice);
  expect(panel.calls).toEqual(['buy choice']);
});

test('a toggle is bound too, but never blocked', () => {
  const panel = open({ ...button('_btTab#2'), components: [use(Toggle)] });
  const tab = panel.$('_btTab#2')!;
  game.tap(tab);
  game.tap(tab);
  expect(panel.calls).toEqual(['tab 2', 'tab 2']);
});

test('of two nodes with one name the first in the tree counts', () => {
  const panel = open({ name: 'a', children: [{ name: '_icon', at: [1, 0] }] }, { name: '_icon', at: [2, 0] });
  expect(panel.$('_icon')?.x).toBe(1);
  expect(panel.$('_icon', Button)).toBeNull();
});

test("copies of a bound row call the panel with the row's data", () => {
  const row: NodeSpec = { name: 'row', components: [use(BaseClass)], children: [button('_btBuy$')] };
  const panel = open(row);
  const copy: Node = copyNode(panel.node.need('row'));
  copy.x = 100;
  panel.node.addChild(copy);
  const cell = copy.needComponent(BaseClass);
  cell.saveData('apple');
  game.tap(cell.$('_btBuy')!);
  expect(panel.calls).toEqual(['buy undefined apple']);
  panel.saveData(null, cell);
  expect(cell.getData()).toBeUndefined();
});

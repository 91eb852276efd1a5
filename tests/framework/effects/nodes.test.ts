import { expect, test } from 'vitest';
import {
  assets,
  Clip,
  ClipPlayer,
  instantiate,
  Label,
  Node,
  ScrollView,
  Skeleton,
  Sprite,
  use,
  VirtualList,
} from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { playNodeFlyAni } from '#src/framework/effects/flyingIcons';
import { growIn, playListToTopAni } from '#src/framework/effects/listEntrance';
import { setGrey } from '#src/framework/effects/looks';
import { BundleType } from '#src/framework/panels/BundleConfigs';
import { playAnimalForever, playAnimalLast, playAnimalOnce, playAnimOnce } from '#src/framework/spare/tzUtils/clips';
import { nodeToDarkContainChilds } from '#src/framework/spare/tzUtils/looks';
import { objTweenAni } from '#src/framework/spare/tzUtils/moves';
import { textEffect, timerShowStr } from '#src/framework/text/labels';
import { fitCount } from '#src/ui/kit/legible';
import { answer } from '#tests/kit/answer';
import { headless } from '#tests/kit/headless';

function chain(depth: number): Node[] {
  const nodes = [new Node()];
  while (nodes.length < depth) nodes.push(nodes.at(-1)!.addChild(new Node()));
  return nodes;
}

test('greying a node reaches all pictures below it, darkening only three generations', () => {
  const nodes = chain(4);
  const drawables = [nodes[0]!.addComponent(Sprite), nodes[3]!.addComponent(Skeleton)];
  setGrey(nodes[0], true);
  expect(drawables.map((d) => d.grey)).toEqual([true, true]);
  setGrey(nodes[0], false);
  expect(drawables.map((d) => d.grey)).toEqual([false, false]);
  nodeToDarkContainChilds(nodes[0]);
  expect(nodes.map((n) => n.tint)).toEqual([0x787878, 0x787878, 0x787878, 0xffffff]);
});

test('waiting for a clip ends also when it is stopped, replaced or missing', async () => {
  const game = headless();
  const node = game.root.addChild(new Node());
  const ended: string[] = [];
  const wait = (name: string, clip: Promise<void>) => clip.then(() => ended.push(name));
  wait('no player', playAnimOnce(node));
  const player = node.addComponent(ClipPlayer, { clips: [new Clip('open', 1), new Clip('close', 1)] });
  wait('no clip', playAnimOnce(player, 'other'));
  wait('replaced', playAnimOnce(node, 'open'));
  await game.run(0.1);
  expect(ended).toEqual(['no player', 'no clip']);
  wait('stopped', playAnimalOnce(node, 1, 1));
  await game.run(0.1);
  player.stop();
  await game.run(0.1);
  expect(ended.splice(0)).toEqual(['no player', 'no clip', 'replaced', 'stopped']);
  wait('held', playAnimalOnce(node));
  playAnimalLast(node);
  await game.run(0.1);
  wait('replaced by a loop', playAnimalOnce(node));
  playAnimalForever(node);
  await game.run(0.1);
  expect(ended).toEqual(['held', 'replaced by a loop']);
});

test('a node that jumps again in the air lands where it stood', async () => {
  const game = headless();
  const node = game.root.addChild(new Node());
  const landed: string[] = [];
  objTweenAni('jump', node, false, () => landed.push('first'));
  await game.run(0.2);
  expect(node.y).toBeCloseTo(50);
  objTweenAni('jump', node, false, () => landed.push('second'));
  await game.run(0.5);
  expect(node.y).toBeCloseTo(0);
  expect([node.scaleX, node.scaleY, landed]).toEqual([1, 1, ['first', 'second']]);
});

test.each([
  ['six icons', [{ num: 1 }], [0, 1, 2, 3, 4, 5]],
  ['one icon', [{ num: 1, flyNum: 1 }], [0]],
  ['nothing', [{ num: 0 }], []],
  ['two items, the second of which tells nobody,', [{ num: 1, flyNum: 2 }, { num: 1 }], [0, 1]],
])('a flight of %s arrives once, and leaves its target as it was', async (_, burst, expected) => {
  const game = headless();
  answer({ packages: { getBundleType: () => BundleType.none } });
  assets.setSource(async () => ({ list: () => [], load: async (path) => ({ path, width: 1, height: 1 }), free() {} }));
  const parent = game.root.addChild(new Node());
  const target = game.root.addChild(new Node());
  target.setPosition(300, 100);
  const arrivals: number[] = [];
  let ends = 0;
  const items = burst.map((item) => ({ ...item, iconUrl: 'resComm/gold' }));
  playNodeFlyAni(
    target,
    parent,
    items,
    () => ends++,
    true,
    null,
    (n) => arrivals.push(n),
  );
  await game.run(4);
  expect(arrivals).toEqual(expected);
  expect([ends, parent.children.length, target.scale]).toEqual([1, 0, 1]);
});

test('a label shows the last count and the last text that it was given', async () => {
  const game = headless();
  const label = game.root.addChild(new Node()).addComponent(Label);
  const done: string[] = [];
  textEffect(label, 0, 100, 0.01, () => done.push('long'));
  await game.run(0.1);
  textEffect(label, 0, 5, 0.01, () => done.push('short'));
  await game.run(2);
  expect([label.text, label.node.scale, done]).toEqual(['5', 1, ['short', 'long']]);
  textEffect(label, 0, 100, 0.01);
  await game.run(0.5);
  textEffect(label, 7, 7);
  await game.run(2);
  expect([label.text, label.node.scale]).toEqual(['7', 1]);
  timerShowStr(label, 'first text');
  await game.run(0.2);
  timerShowStr(label, '你好', () => done.push('typed'));
  await game.run(0.06);
  expect(label.text).toBe('你');
  await game.run(1);
  expect([label.text, done.at(-1)]).toEqual(['你好', 'typed']);
});

function threeRows(game: Headless): VirtualList {
  const size = [300, 200] as const;
  const row = { name: 'row', size: [300, 50] as const };
  const view = { name: 'view', size, children: [{ name: 'content', size, children: [row] }] };
  const list = game.root
    .addChild(instantiate({ name: 'list', size, components: [use(ScrollView), use(VirtualList)], children: [view] }))
    .needComponent(VirtualList);
  list.count = 3;
  return list;
}

test('the rows of a list slide in from below, one after the other, to their places', async () => {
  const game = headless();
  const list = threeRows(game);
  const content = list.node.need('view/content');
  const ways = () => [0, 1, 2].map((i) => Math.round(list.positionOf(i).y - list.rowAt(i)!.y));
  playListToTopAni(content);
  expect(content.opacity).toBe(0);
  await game.run(0.2);
  const [first, second, third] = ways();
  expect([first! < second!, second! < third!, third! <= 200]).toEqual([true, true, true]);
  await game.run(1);
  expect(ways()).toEqual([0, 0, 0]);
  expect([content, ...[0, 1, 2].map((i) => list.rowAt(i)!)].map((n) => n.opacity)).toEqual([255, 255, 255, 255]);
});

test('a count that is written while its row still grows gets its usual size', async () => {
  const game = headless();
  const list = threeRows(game);
  const count = list.rowAt(1)!.addChild(new Node()).addComponent(Label, { text: '100' });
  const sizes: number[] = [];
  const write = (): void => {
    fitCount(count);
    sizes.push(count.size);
  };
  write();
  growIn(list, { after: 0, step: 0, each: 1 });
  await game.run(0.1);
  write();
  await game.run(1);
  write();
  expect(new Set(sizes).size).toBe(1);
});

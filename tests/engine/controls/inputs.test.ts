import { beforeEach, expect, test } from 'vitest';
import { EditBox, instantiate, Label, Node, ProgressBar, ref, ScrollView, Slider, services, use } from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { headless } from '#tests/kit/headless';

/** The default text field, which is that of a machine without a keyboard. */
const noKeyboard = services.textField;

let game: Headless;
beforeEach(() => {
  game = headless();
});

test('a slider follows the finger, also beyond its ends and in a scroll view, and reports only such changes', () => {
  const scroll = instantiate({
    name: 'scroll',
    at: [500, 300],
    size: [400, 200],
    components: [use(ScrollView, { horizontal: true, vertical: false })],
    children: [
      {
        name: 'view',
        size: [400, 200],
        children: [
          {
            name: 'content',
            size: [900, 200],
            children: [
              {
                name: 'slider',
                at: [-300, 0],
                size: [200, 20],
                components: [use(Slider, { progress: 0.5, handle: ref('handle'), bar: ref('bar', ProgressBar) })],
                children: [{ name: 'handle' }, { name: 'bar', components: [use(ProgressBar)] }],
              },
            ],
          },
        ],
      },
    ],
  });
  game.root.addChild(scroll);
  const node = scroll.descendant('slider')!;
  const slider = node.needComponent(Slider);
  const told: number[] = [];
  node.on('slid', (progress) => told.push(progress));
  const state = () => [slider.progress, node.need('handle').x, node.need('bar').needComponent(ProgressBar).progress];
  expect(state()).toEqual([0.5, 0, 0.5]);
  // In a window that is about to spring up
  scroll.scale = 0;
  slider.progress = 0.25;
  scroll.scale = 1;
  expect(state()).toEqual([0.25, -50, 0.25]);
  game.press(node);
  game.moveTo({ x: 1200, y: 300 });
  game.release();
  expect(state()).toEqual([1, 100, 1]);
  expect(told).toEqual([0.5, 1]);
  expect(scroll.needComponent(ScrollView).offset.x).toBe(0);
});

test('a full slider can be taken by the half of its handle that stands beyond its end', () => {
  const node = instantiate({
    name: 'slider',
    at: [300, 300],
    size: [200, 20],
    components: [use(Slider, { progress: 1, handle: ref('handle') })],
    children: [{ name: 'handle', size: [40, 40] }],
  });
  game.root.addChild(node);
  game.press({ x: 415, y: 300 });
  game.moveTo({ x: 300, y: 300 });
  game.release();
  expect(node.needComponent(Slider).progress).toBe(0.5);
});

test('an edit box takes typed text up to its limit, and reports each change and the end of typing', () => {
  const node = instantiate({
    name: 'name',
    at: [300, 300],
    size: [200, 40],
    components: [
      use(EditBox, { placeholder: '请输入名字', limit: 3, label: ref('text', Label), hint: ref('hint', Label) }),
    ],
    children: [
      { name: 'text', components: [use(Label)] },
      { name: 'hint', components: [use(Label)] },
    ],
  });
  const button = new Node('elsewhere');
  game.root.addChild(node);
  game.root.addChild(button);
  const box = node.needComponent(EditBox);
  const told: string[] = [];
  node.on('textChanged', (text) => told.push(`changed ${text}`));
  node.on('textEnded', (text) => told.push(`ended ${text}`));
  const shown = () =>
    ['text', 'hint']
      .map((name) => node.need(name))
      .filter((n) => n.opacity > 0)
      .map((n) => n.needComponent(Label).text)
      .join('');
  expect(shown()).toBe('请输入名字');
  game.tap(node);
  expect(shown()).toBe('请输入名字');
  game.type('向');
  game.type('向日葵😀');
  game.type('向日葵😀!');
  expect(shown()).toBe('');
  game.tap(button);
  expect([shown(), box.text]).toEqual(['向日葵', '向日葵']);
  box.text = '😀豌豆射手';
  expect([box.text, told]).toEqual(['😀豌豆', ['changed 向', 'changed 向日葵', 'ended 向日葵']]);

  box.focus();
  node.active = false;
  expect(box.isFocused).toBe(false);
  expect(() => game.type('x')).toThrow();
  expect(told).toHaveLength(3);
});

test('without a keyboard an edit box shows its text again', () => {
  services.textField = noKeyboard;
  const node = game.root.addChild(new Node('name'));
  node
    .addComponent(EditBox, { label: game.root.addChild(new Node('text')).addComponent(Label), text: '向日葵' })
    .focus();
  expect(game.root.need('text').opacity).toBe(0);
  game.frames();
  expect([game.root.need('text').opacity, node.needComponent(EditBox).isFocused]).toEqual([255, false]);
});

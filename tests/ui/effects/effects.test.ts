import { expect, test } from 'vitest';
import { Label, Node, Skeleton, Sprite } from '#engine';
import { ImageCropping } from '#src/ui/effects/ImageCropping';
import { NumBeatAddCom } from '#src/ui/effects/NumBeatAddCom';
import { saoGuang } from '#src/ui/effects/saoGuang';
import { TouchEffect } from '#src/ui/effects/TouchEffect';
import { headless } from '#tests/kit/headless';

test.each([
  [12, 0, ['1', '2', '3', '4', '5', '6', '7', '8', '9', '10', '11', '12'], 1],
  [25, 20, ['22', '24', '25'], 3 / 13],
  [1234, 0, ['123', '246', '369', '492', '615', '738', '861', '984', '1107', '1230', '1234'], 13],
  // Steps grow with the target, not with the distance: 34 are left here, and a step adds 123.
  [1234, 1200, ['1234'], 13 / 11],
])('counting to %d from %d', async (target, start, steps, seconds) => {
  const game = headless();
  const label = game.root.addChild(new Node()).addComponent(Label);
  const counter = game.root.addComponent(NumBeatAddCom, { textLabel: label });
  counter.setNum(target, start);
  const seen: string[] = [];
  for (let frame = 0; frame < (seconds + 0.05) * 60; frame++) {
    game.frames();
    if (label.text !== (seen.at(-1) ?? String(start))) seen.push(label.text);
  }
  expect(seen).toEqual(steps);
  game.frames(30);
  expect(label.node.scale).toBeGreaterThan(1.2);
  await game.run(1);
  expect(label.node.scale).toBe(1);
});

test('a band of light runs across the picture again and again', () => {
  const game = headless();
  const node = game.root.addChild(new Node());
  const sprite = node.addComponent(Sprite);
  node.addComponent(saoGuang);
  const places: number[] = [];
  for (let i = 0; i < 150; i++) {
    game.frames();
    places.push(sprite.effect!.params.at!);
  }
  expect(Math.min(...places)).toBeLessThan(-0.3);
  expect(Math.max(...places)).toBeGreaterThan(1.3);
  expect(places[140]).toBeLessThan(places[110]!);
});

test('the visible part of a picture follows the picture’s size, not the node’s', () => {
  const game = headless();
  const node = game.root.addChild(new Node());
  node.scale = 2;
  const sprite = node.addComponent(Sprite, { keepSize: true, picture: { path: 'first', width: 200, height: 100 } });
  node.addComponent(ImageCropping, { maskWidth: 100, maskHeight: 100 });
  expect(sprite.effect).toEqual({ name: 'crop', params: { width: 0.25, height: 0.5 } });
  sprite.picture = { path: 'other', width: 100, height: 100 };
  expect(sprite.effect?.params).toEqual({ width: 0.5, height: 0.5 });
});

test('the mark of a touch shows where the finger is, and only for a moment', async () => {
  const game = headless();
  const layer = game.root.addChild(new Node());
  layer.setPosition(100, 100);
  const mark = layer.addChild(new Node());
  mark.active = false;
  layer.addComponent(TouchEffect, { armature: mark.addComponent(Skeleton) });
  game.tap({ x: 300, y: 250 });
  expect([mark.active, mark.x, mark.y]).toEqual([true, 200, 150]);
  await game.run(1.1);
  expect(mark.active).toBe(false);
});

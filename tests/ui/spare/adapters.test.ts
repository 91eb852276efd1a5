import { beforeEach, expect, test } from 'vitest';
import { EdgeAlign, instantiate, Sprite, services, use } from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { SafeAreaAdapterComponent } from '#src/ui/spare/SafeAreaAdapterComponent';
import { SafeAreaWidgetAdapterComponent } from '#src/ui/spare/SafeAreaWidgetAdapterComponent';
import { ScreenAreaAdapterComponent } from '#src/ui/spare/ScreenAreaAdapterComponent';
import {
  SpriteAlignType,
  SpriteScaleAdapterComponent,
  SpriteScaleType,
} from '#src/ui/spare/SpriteScaleAdapterComponent';
import { headless } from '#tests/kit/headless';

let game: Headless;
beforeEach(() => {
  game = headless();
});

test.each([
  { kind: SafeAreaAdapterComponent, at: [0, 0] },
  { kind: ScreenAreaAdapterComponent, at: [5, 6] },
])('$kind.className covers the screen, also after a change, until it is switched off', ({ kind, at }) => {
  const node = instantiate({
    name: 'area',
    at: [5, 6],
    components: [use<SafeAreaAdapterComponent | ScreenAreaAdapterComponent>(kind)],
  });
  game.root.addChild(node);
  services.screen.fit(2340, 1080);
  expect([node.width, node.height, node.x, node.y]).toEqual([1560, 720, ...at]);
  expect(SafeAreaAdapterComponent.screenPxToDesignPx(150)).toBe(100);
  expect(SafeAreaAdapterComponent.designPxToScreenPx(100)).toBe(150);
  node.getComponent(kind as typeof SafeAreaAdapterComponent)!.enabled = false;
  services.screen.fit(1024, 768);
  expect(node.width).toBe(1560);
});

test('only the sides that are aligned and asked for go to the edge of the screen', () => {
  const node = instantiate({
    name: 'bar',
    size: [100, 50],
    components: [
      use(EdgeAlign, { top: 20, left: 30 }),
      use(SafeAreaWidgetAdapterComponent, { withInsertTop: true, withInsertRight: true }),
    ],
  });
  game.root.addChild(node);
  const align = node.needComponent(EdgeAlign);
  expect([align.top, align.left, align.right]).toEqual([0, 30, null]);
  expect([node.width, node.height, node.y]).toEqual([100, 50, 695]);
});

test.each([
  { scaleType: SpriteScaleType.SUIT, alignType: SpriteAlignType.CENTER, scale: 0.75, at: [0, 0] },
  { scaleType: SpriteScaleType.SUIT, alignType: SpriteAlignType.TOP, scale: 0.75, at: [0, 75] },
  { scaleType: SpriteScaleType.FILL, alignType: SpriteAlignType.LEFT, scale: 1.5, at: [150, 0] },
])('a picture of 400 × 200 in a square of 300: $scale at $at', async ({ scaleType, alignType, scale, at }) => {
  const parent = instantiate({
    name: 'square',
    size: [300, 300],
    children: [
      {
        name: 'picture',
        components: [
          use(Sprite, { picture: { path: 'a', width: 400, height: 200 } }),
          use(SpriteScaleAdapterComponent, { scaleType, alignType }),
        ],
      },
    ],
  });
  game.root.addChild(parent);
  await game.run(0.05);
  const { scale: found, x, y, width } = parent.need('picture');
  expect([found, x, y, width]).toEqual([scale, ...at, 400]);
});

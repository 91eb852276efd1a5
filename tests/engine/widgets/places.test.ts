import { beforeEach, describe, expect, test } from 'vitest';
import { EdgeAlign, Label, Layout, Node, services } from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { headless } from '#tests/kit/headless';

let game: Headless;
beforeEach(() => {
  game = headless();
});

function box(width: number, height: number, parent: Node = game.root): Node {
  const node = new Node(`${width}x${height}`);
  node.setSize(width, height);
  return parent.addChild(node);
}

const placesOf = (parent: Node): number[][] => parent.children.map((child) => [child.x, child.y]);

describe('Layout', () => {
  test('a row leaves out hidden children and fits its node to the others', () => {
    const row = box(10, 50);
    row.setAnchor(0, 0.5);
    row.addComponent(Layout, { spacingX: 10, padding: { left: 5, right: 5 }, fit: true });
    const [a, hidden, b] = [box(20, 20, row), box(30, 20, row), box(40, 20, row)];
    hidden.active = false;
    b.setAnchor(0, 0);
    b.y = 7;
    game.frames();
    expect([a.x, b.x, b.y, row.width]).toEqual([15, 35, 7, 80]);
    hidden.active = true;
    game.frames();
    expect([hidden.x, b.x, row.width]).toEqual([50, 75, 120]);
    a.destroy();
    game.frames();
    expect([hidden.x, b.x]).toEqual([20, 45]);
  });

  test('a grid fills rows from the top, as many columns as fit', () => {
    const grid = box(100, 100);
    grid.addComponent(Layout, { kind: 'grid', spacingX: 10, spacingY: 5, align: 'center' });
    for (let i = 0; i < 3; i++) box(40, 20, grid);
    game.frames();
    expect(placesOf(grid)).toEqual([
      [-25, 40],
      [25, 40],
      [-25, 15],
    ]);
    grid.width = 140;
    game.frames();
    expect(placesOf(grid).map(([x]) => x)).toEqual([-50, 0, 50]);
    grid.setAnchor(0, 1);
    game.frames();
    expect(placesOf(grid)[0]).toEqual([20, -10]);
  });

  test('inner layouts settle first, within one frame, also for a text that grows', () => {
    const column = box(100, 0);
    column.setAnchor(0.5, 1);
    column.addComponent(Layout, { kind: 'column', fit: true });
    const inner = box(100, 0, column);
    inner.addComponent(Layout, { kind: 'column', fit: true });
    const label = box(100, 10, inner).addComponent(Label, { grow: 'height', size: 20, text: '一' });
    const below = box(100, 10, column);
    game.frames();
    expect([below.y, column.height]).toEqual([-30, 35]);
    label.text = '一\n二';
    game.frames();
    expect([below.y, column.height]).toEqual([-55, 60]);
  });

  test('places only when something changed, at once when asked, never when off', () => {
    const row = box(100, 20);
    const layout = row.addComponent(Layout);
    const a = box(20, 20, row);
    layout.updateNow();
    expect(a.x).toBe(-40);
    game.frames();
    a.x = 30;
    a.scale = 1.2;
    game.frames(3);
    expect(a.x).toBe(30);
    layout.enabled = false;
    box(20, 20, row);
    game.frames();
    expect(a.x).toBe(30);
    layout.enabled = true;
    game.frames();
    expect(placesOf(row).map(([x]) => x)).toEqual([-40, -20]);
  });
});

describe('EdgeAlign', () => {
  test('keeps to the edges of the screen and of any parent, through every resize', () => {
    const corner = box(100, 50);
    corner.addComponent(EdgeAlign, { right: 20, top: '10%' });
    const panel = box(0, 0);
    panel.addComponent(EdgeAlign, { left: 0, right: '50%', top: 10, bottom: 30 });
    const middle = box(40, 40, panel);
    middle.scaleX = -0.5;
    middle.setAnchor(0, 0.5);
    middle.addComponent(EdgeAlign, { centerX: 0, bottom: 0 });
    expect([corner.position, panel.size, panel.position]).toEqual([
      { x: 1210, y: 623 },
      { width: 640, height: 680 },
      { x: 320, y: 370 },
    ]);
    expect(middle.position).toEqual({ x: 10, y: -320 });
    services.screen.fit(2000, 1000);
    expect([corner.x, panel.width, middle.x]).toEqual([1370, 720, 10]);
  });

  test('follows its own size and a new parent; switched off it leaves the node alone', () => {
    const [first, second] = [box(200, 100), box(400, 100)];
    const node = box(20, 20, first);
    const align = node.addComponent(EdgeAlign, { right: 0 });
    node.width = 40;
    expect(node.x).toBe(80);
    second.addChild(node);
    expect(node.x).toBe(180);
    second.width = 300;
    first.width = 1000;
    expect(node.x).toBe(130);
    second.setAnchor(1, 0.5);
    expect(node.x).toBe(-20);
    node.setAnchor(1, 0.5);
    expect(node.x).toBe(0);
    second.setAnchor(0.5, 0.5);
    node.setAnchor(0.5, 0.5);
    align.enabled = false;
    second.width = 100;
    expect(node.x).toBe(130);
  });

  test('a text that is stretched narrower grows higher and still keeps to the top', () => {
    const parent = box(200, 200);
    const node = box(200, 25, parent);
    node.addComponent(Label, { grow: 'height', size: 20, text: '一二三四五六七八' });
    node.addComponent(EdgeAlign, { left: 0, right: 0, top: 0 });
    parent.width = 100;
    expect([node.height, node.y]).toEqual([50, 75]);
  });
});

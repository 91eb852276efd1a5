import { expect, test } from 'vitest';
import { Label, Sprite } from '#engine';
import { IRewadItemType } from '#src/enums/rewards';
import { type MallAwardData, MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { awardItem } from '#src/ui/kit/awards';
import { textSize } from '#src/ui/kit/look';
import { cardWorld } from '../cardWorld';

const { prop, plant, chooseCard, fightProp } = IRewadItemType;

function cellWorld(late = false) {
  const world = cardWorld({ late });
  const cell = world.put(awardItem('award')).needComponent(MallAwardItem);
  const pictures = () =>
    cell.node.getComponentsInChildren(Sprite).flatMap(({ picture }) => picture?.path.split('/').at(-1) ?? []);
  return { ...world, cell, pictures };
}

test('the last of several rewards wins, whichever picture arrives first', async () => {
  const { cell, arrive, pictures } = cellWorld(true);
  cell.init({ type: plant, rewardID: 1, num: 1 });
  cell.init({ type: prop, rewardID: 2, num: 500 });
  await arrive('itemaward2');
  await arrive('tx_tj_1');
  expect(pictures()).toEqual(['itemaward2']);
  expect(cell.$('_labNum', Label)?.text).toBe('x500');
});

test('a cell that is used again starts clean', () => {
  const { cell } = cellWorld();
  const name = cell.$('_labName', Label)!;
  const plain = name.color;
  cell.init({ type: prop, rewardID: 1, num: 3 });
  expect([name.text, name.color]).toEqual(['钻石', 0xd0a730]);
  cell.init({ type: fightProp, rewardID: 7, num: 3 });
  expect([name.text, name.color, name.outline, cell.$('_labNum', Label)?.text]).toEqual(['', plain, null, '']);
  cell.init({ type: prop, rewardID: 1, num: 3 });
  cell.init({ type: chooseCard, rewardID: 2, num: 3 });
  expect([name.text, cell.$('_labNum', Label)?.text]).toEqual(['', '']);
});

test('a golden name keeps its edge when a page writes another one', () => {
  const { cell } = cellWorld();
  cell.init({ type: prop, rewardID: 1, num: 3 });
  const { color, outline } = cell.$('_labName', Label)!;
  cell.title('自选超稀有精灵');
  expect(outline).not.toBeNull();
  expect(cell.$('_labName', Label)).toMatchObject({ text: '自选超稀有精灵', color, outline });
});

test.each([
  ['钻石', 0.66, 1],
  ['自选超稀有精灵', 1, 1],
  ['自选超稀有已有精灵', 1, 2],
  ['自选稀有精灵', 0.66, 2],
])('the name %s can be read on a cell of size %s', (text, scale, lines) => {
  const { cell } = cellWorld();
  cell.node.scale = scale;
  cell.title(text);
  const name = cell.$('_labName', Label)!;
  expect(name.block.lines.map(({ pieces }) => pieces.map((piece) => piece.text).join('')).join('')).toBe(text);
  expect(name.block.lines).toHaveLength(lines);
  expect(name.size * scale).toBeGreaterThanOrEqual(textSize.tiny);
  expect(name.node.width).toBeLessThanOrEqual(cell.node.width);
});

test('a tap on a reward with a choice of plants tells the panel and opens the choice', async () => {
  const { cell, game, opened, pictures } = cellWorld();
  const told: unknown[] = [];
  const data: MallAwardData = { type: chooseCard, rewardID: 2, num: 4 };
  cell.init(data);
  cell.clickChoose = (clicked) => told.push(clicked);
  cell.selCallback = (id) => told.push(id);
  game.tap(cell.$('_labName')!);
  const choice = opened[0]!.data as { plantNum: number; callback(id?: number): void };
  expect(choice.plantNum).toBe(4);
  choice.callback();
  choice.callback(8);
  await game.run(0.1);
  expect(told).toEqual([data, 8]);
  expect(pictures()).toEqual(['tx_tj_8']);
});

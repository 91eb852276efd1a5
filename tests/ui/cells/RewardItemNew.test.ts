import { expect, test, vi } from 'vitest';
import prefab from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { rankedScoreSteps } from '#content/modes/rankedRooms';
import { instantiate, Node, Sprite, worldMatrix } from '#engine';
import { settled } from '#src/engine/headless/Headless';
import { ERewardTypes as Kind } from '#src/enums/rewards';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import type { RuneRow } from '#src/tables/rows/runes';
import { type RewardItemData, RewardItemNew } from '#src/ui/cells/RewardItemNew';
import { undrawn } from '#tests/kit/undrawn';
import { cardWorld } from '../cardWorld';

const rune = { id: 5, name: '', quality: 3 } as RuneRow;

function cellWorld(late = false) {
  const world = cardWorld({ late });
  vi.spyOn(RuneMgr.INST, 'getRuneConfigs').mockImplementation((done) => done([rune]));
  const node = world.put(prefab);
  node.setPosition(200, 200);
  const cell = node.needComponent(RewardItemNew);
  return { ...world, node, cell };
}

/** What of a cell can be seen. */
function look({ background, labNum, shineNode, node }: RewardItemNew) {
  const sprites = node.getComponentsInChildren(Sprite).filter((sprite) => sprite.picture && sprite.node !== shineNode);
  return {
    plate: background.node.active ? background.index : null,
    count: labNum.node.active ? labNum.text : null,
    shines: shineNode.active,
    pictures: sprites.filter((sprite) => sprite.isOn).map((sprite) => sprite.picture!.path.split('/').at(-1)),
  };
}

test.each<[string, RewardItemData, ReturnType<typeof look>]>([
  [
    'item',
    { type: Kind.props, rewardID: 2, num: 1234567 },
    { plate: 0, count: '1234567', shines: false, pictures: ['itemaward2'] },
  ],
  [
    'item with a colour and a picture of its own',
    { type: Kind.props, rewardID: 2, num: 5, rarity: 3, picture: 'resIconPic/sign_icon/signIcon_12' },
    { plate: 2, count: '5', shines: true, pictures: ['signIcon_12'] },
  ],
  [
    'item without a count',
    { type: Kind.props, rewardID: 1, num: 0 },
    { plate: 2, count: null, shines: true, pictures: ['itemaward1'] },
  ],
  [
    'box with a random plant',
    { type: Kind.props, rewardID: 22, num: 1 },
    { plate: 4, count: '1', shines: false, pictures: ['optional2', 'leftTitle2', 'randomImg2'] },
  ],
  ['plant', { type: Kind.card, rewardID: 1, num: 3 }, { plate: 3, count: null, shines: false, pictures: ['tx_tj_1'] }],
  [
    'plant with its count',
    { type: Kind.card, rewardID: 1, num: 3, isPlantShowNum: true },
    { plate: 3, count: '3', shines: false, pictures: ['tx_tj_1'] },
  ],
  [
    'ordinary plant to choose',
    { type: Kind.optionalCard, rewardID: 1, num: 2 },
    { plate: 3, count: '2', shines: false, pictures: ['optional1', 'add1'] },
  ],
  [
    'random count',
    { type: Kind.randomCardNumRare, rewardID: 2, num: 4 },
    { plate: 0, count: '2~4', shines: false, pictures: ['radomCardNum2'] },
  ],
  [
    'food',
    { type: Kind.battleProps, rewardID: 7, num: 1 },
    { plate: 2, count: '1', shines: true, pictures: ['tj2_7'] },
  ],
  ['rune', { type: Kind.rune, rewardID: 5, num: 1 }, { plate: 2, count: '1', shines: true, pictures: ['5'] }],
  ['talent', { type: Kind.talent, rewardID: 5, num: 1 }, { plate: 0, count: '1', shines: false, pictures: ['5'] }],
  [
    'head box',
    { type: Kind.headBox, rewardID: 0, num: 9 },
    { plate: 2, count: null, shines: true, pictures: ['default'] },
  ],
  [
    'missing item',
    { type: Kind.props, rewardID: 99999, num: 1 },
    { plate: null, count: null, shines: false, pictures: [] },
  ],
])('%s', async (_, data, expected) => {
  const { cell } = cellWorld();
  // What an earlier reward left behind mustn't show.
  for (const type of [Kind.headBox, Kind.randomCardNumRare, Kind.runeChoose, Kind.optionalSuperRareCard]) {
    cell.setRewardItemData({ type, rewardID: 1, num: 5, frameIndex: 1 });
  }
  cell.setRewardItemData(data);
  await settled();
  expect(look(cell)).toEqual(expected);
  expect(cell.itemFrame.node.active).toBe(false);
});

test('a picture that comes late belongs to the reward that it was asked for', async () => {
  const { cell, game, node, opened, arrive } = cellWorld(true);
  cell.setRewardItemData({ type: Kind.card, rewardID: 1, num: 1 });
  cell.setRewardItemData({ type: Kind.card, rewardID: 3, num: 1, scale: 0.5 });
  await arrive('tx_tj_3');
  await arrive('tx_tj_1');
  expect(look(cell).pictures).toEqual(['tx_tj_3']);
  expect(node.scale).toBe(0.5);
  game.tap(node);
  expect(opened.map(({ data }) => data)).toEqual([{ cardId: 3 }]);
});

test('a cell shrinks under the finger and finds back to its size, also when tapped in a hurry', async () => {
  const { cell, game, node, opened } = cellWorld();
  cell.setRewardItemData({ type: Kind.optionalCard, rewardID: 1, num: 1, scale: 1.3 });
  expect([cell.labNum.size, cell.labNum.lineHeight]).toEqual([26, 28]);
  game.press(node);
  await game.run(0.1);
  expect(node.scale).toBeCloseTo(1.17);
  game.release();
  game.frames(1);
  game.tap(node);
  await game.run(0.1);
  expect(node.scale).toBeCloseTo(1.3);
  expect(opened).toHaveLength(2);

  cell.setRewardItemData({ type: Kind.optionalCard, rewardID: 1, num: 1, isClick: false });
  game.tap(node);
  expect(opened).toHaveLength(2);
});

test('the chosen plant takes the place of the box, unless the cell shows something else by then', async () => {
  const { cell, game, node, opened } = cellWorld();
  const chosen: number[] = [];
  const data = { type: Kind.optionalCard, rewardID: 3, num: 1, chooseCardCallback: (id: number) => chosen.push(id) };
  const choose = (id: number) => (opened.at(-1)!.data as { callback(id: number): void }).callback(id);
  cell.setRewardItemData(data);
  game.tap(node);
  choose(8);
  await settled();
  expect(look(cell).pictures).toEqual(['tx_tj_8']);

  cell.setRewardItemData(data);
  game.tap(node);
  cell.setRewardItemData({ type: Kind.props, rewardID: 2, num: 1 });
  choose(5);
  await settled();
  expect(look(cell).pictures).toEqual(['itemaward2']);
  expect(chosen).toEqual([8, 5]);
});

test('a reward cell that is destroyed while its picture loads causes no fault', async () => {
  const { cell, node, game, arrive } = cellWorld(true);
  const parent = game.root.addChild(instantiate({ name: 'list' }));
  cell.setRewardItemData({ type: Kind.props, rewardID: 2, num: 1, parent });
  node.destroy();
  await arrive('itemaward2');
  expect(parent.children).toEqual([]);
});

test.each([
  ['in a small list', 0.5, { scale: 1 }],
  ['small itself', 1, { scale: 0.5 }],
])('the count of a reward cell can be read on a phone: %s', (_name, list, { scale }) => {
  const { node, cell } = cellWorld();
  const parent = new Node();
  node.parent!.addChild(parent);
  parent.scale = list;
  cell.setRewardItemData({ type: Kind.randomCardNumRare, rewardID: 100, num: 400, scale, parent });
  const { labNum } = cell;
  expect(labNum.block.lines[0]!.pieces[0]!.run.size * worldMatrix(labNum.node).a).toBeGreaterThanOrEqual(17);
});

test('every ground that the ranked rooms bring has a picture, since those that nobody takes come by mail', async () => {
  const { cell, node } = cellWorld();
  const won = rankedScoreSteps(1).flatMap(({ mapId }) => mapId || []);
  const missing: string[] = [];
  for (const rewardID of won) {
    cell.setRewardItemData({ type: Kind.mapSkin, rewardID, num: 1 });
    await settled();
    missing.push(...undrawn(node));
  }
  expect([won.length, missing]).toEqual([3, []]);
});

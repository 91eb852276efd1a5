import { expect, test, vi } from 'vitest';
import { boundingRect, convertPoint, type Node, services, touches, toWorld } from '#engine';
import { FlyingThings } from '#src/battle/screen/FlyingThings';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EnoughType } from '#src/enums/GameConfigs';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { FoodType } from '#src/enums/skill';
import { Tutorial } from '#src/features/tutorial/Tutorial';
import { findCanvas } from '#src/framework/feedback/canvas';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { plug } from '#src/upper/index';
import { canvasPointer } from '#tests/kit/canvasPointer';
import { owned } from '#tests/player/fixture';
import { preparation } from './fixture';

type Made = Awaited<ReturnType<typeof preparation>>;

const server = owned({ [ActionPlant.apple]: 1, [ActionPlant.hg]: 1, [ActionPlant.nut]: 1 });

/** A nut on the board; an apple, an hg and another nut in the shop, with a brush to feed. */
async function stall(run: Record<string, unknown> = {}) {
  const made = await preparation({ row: ['nut'], run, server });
  const { battle, panel } = made;
  for (const [place, name] of (['apple', 'hg', 'nut'] as const).entries()) {
    battle.left._putOffer(place, ActionPlant[name]);
    panel.onShopUIRefresh(place);
  }
  battle.left.shopFoods[0] = { suo: false, food: battle.createFood({ name: 'shuazi' }) };
  panel.refreshShop();
  const cellOf = (row: Node) => (place: number) => row.need(`cell${place}`);
  return {
    ...made,
    card: cellOf(panel.shopNode),
    food: cellOf(panel.shopFoodNode),
    place: cellOf(panel.buyedNode),
    row: () => battle.getAllPlants().map((unit) => unit && `${unit.name}+${unit.getAllEatNum()}`),
  };
}

/** For each place, whether its unit is shown in the place's cell. */
const shown = ({ battle, panel }: Made): boolean[] =>
  battle
    .getAllPlants()
    .map((unit, i) => (unit ? panel.buyedNode.need(`cell${i}/plant`).children.includes(unit.node) : true));

test('cards are dragged or tapped onto the board, and join a unit of their own kind wherever they are put', async () => {
  const made = await stall();
  const { battle, card, drag, place, row, run, tap } = made;
  drag(card(0), place(3));
  expect(row()).toEqual(['nut+0', null, null, 'apple+0', null]);
  tap(card(1));
  expect([card(1).need('choose').active, place(0).need('flag').active, place(1).need('flag').active]).toEqual([
    true,
    false,
    true,
  ]);
  tap(place(1));
  expect(row()).toEqual(['nut+0', 'hg+0', null, 'apple+0', null]);
  drag(card(2), place(4));
  expect([row()[0], row()[4], gg.gameMgr.getJBNum()]).toEqual(['nut+1', null, 1]);
  await run(1);
  expect([shown(made).every(Boolean), battle.left.shopPlants.slice(0, 3).map(({ plantData }) => plantData)]).toEqual([
    true,
    [null, null, null],
  ]);
});

test('a tap on a unit of another kind selects that unit, also while a card is chosen', async () => {
  const { card, panel, place, row, tap } = await stall();
  tap(card(0));
  tap(place(1));
  tap(card(2));
  tap(place(1));
  expect([row().slice(0, 2), panel._chosen?.unit?.name]).toEqual([['nut+0', 'apple+0'], 'apple']);
  tap(card(2));
  tap(place(3));
  expect([row()[0], panel._chosen]).toEqual(['nut+1', null]);
});

test('a unit that takes in a tapped card is chosen then', async () => {
  const { card, panel, place, row, tap } = await stall();
  tap(card(2));
  tap(place(0));
  expect([row()[0], panel._chosen?.unit?.name]).toEqual(['nut+1', 'nut']);
});

test('a parasitic grass joins the unit that is tapped, or the grass of the row if it is dragged', async () => {
  const { battle, card, drag, panel, place, run, tap } = await stall();
  const grass = battle.createUnit({ name: 'parasiticgrass' }, true);
  const nut = battle.getAllPlants()[0]!;
  battle.left.buyedPlants.splice(0, 2, grass, nut);
  panel.screen.drawRow();
  for (const at of [0, 1]) battle.left._putOffer(at, ActionPlant.parasiticgrass);
  panel.refreshShop();
  tap(card(0));
  tap(place(1));
  await run(2);
  expect([nut.parasiticTimes, grass!.getAllEatNum()]).toEqual([1, 0]);
  drag(card(1), place(1), { holds: true });
  expect(place(0).need('flag').active).toBe(false);
  touches.up(toWorld(place(1)));
  await run(2);
  expect([nut.parasiticTimes, grass!.getAllEatNum()]).toEqual([1, 1]);
});

test('a card is framed while it is touched, and a free place takes one when the finger is lifted', async () => {
  const { card, drag, place, row, tap } = await stall();
  const framed = () => [card(0), card(1)].map((cell) => cell.need('choose').active);
  tap(card(0));
  touches.down(toWorld(card(1)));
  expect(framed()).toEqual([false, true]);
  touches.interrupt();
  expect(framed()).toEqual([false, false]);
  drag(card(1), card(0));
  expect(framed()).toEqual([false, true]);
  touches.down(toWorld(place(2)));
  expect(row()[2]).toBeNull();
  touches.up(toWorld(place(2)));
  expect([row()[2], ...framed()]).toEqual(['hg+0', false, false]);
});

test('dragging another card unselects the card that was chosen before', async () => {
  const { card, drag, place, row, tap } = await stall();
  tap(card(0));
  drag(card(1), place(0));
  tap(place(1));
  expect([card(0).need('choose').active, row()]).toEqual([false, ['nut+0', null, null, null, null]]);
});

test('the player can buy the next card without waiting for an animation', async () => {
  const { card, drag, place, row } = await stall();
  drag(card(0), place(1));
  drag(card(1), place(2));
  drag(card(2), place(3));
  expect([row(), gg.gameMgr.getJBNum()]).toEqual([['nut+1', 'apple+0', 'hg+0', null, null], 1]);
});

test('a plant that comes with poison flashes where it has been put', async () => {
  const { battle, card, drag, panel, place } = await stall();
  battle.left._putOffer(0, ActionPlant.pepper);
  drag(card(0), place(3));
  const layer = panel.screen.node.need('tempNode');
  const flashes = layer.children.filter(({ name }) => name === 'ljtxEff').map(({ x, y }) => ({ x, y }));
  expect(flashes).toEqual([convertPoint(battle.getAllPlants()[3]!.node.need('shotNode'), layer)]);
});

test('a purchase that is too dear leaves everything as it was; its price and a message say why', async () => {
  const { card, drag, place, row, toasts, run } = await stall({ jbNum: 2 });
  drag(card(0), place(1));
  await run(0.5);
  expect([row()[1], gg.gameMgr.getJBNum(), toasts]).toEqual([null, 2, ['阳光不足']]);
  expect([card(0).need('plant').opacity, card(0).need('price').x]).toEqual([255, 0]);
});

test('the price of a refresh shakes when sunshine is missing, and comes to rest in its place', async () => {
  const { node, run, tap } = await stall({ jbNum: 0 });
  const button = node.descendant('refreshBtn')!;
  const place = () => convertPoint(button.descendant('num')!, button);
  const before = place();
  tap(button);
  await run(1);
  expect(place()).toEqual(before);
});

test('more sunshine is offered as soon as a purchase has failed', async () => {
  const { card, drag, isOpen, place, run } = await stall({ jbNum: 2 });
  await gg.panelRouter.loadAsync(PanelConfigs.enoughView);
  drag(card(0), place(1));
  await run(0.1);
  expect(isOpen(PanelConfigs.enoughView)).toBe(true);
});

test('a food that help has paid for is eaten, but doesn’t count as bought', async () => {
  const { battle, panel } = await stall({ jbNum: 2 });
  panel._help(EnoughType.ToFood, 0, 0);
  const { shopFoods } = battle.left;
  expect([shopFoods[0]!.food, gg.gameMgr.getJBNum(), gg.gameMgr.buyPropCount]).toEqual([null, 2, 0]);
});

test('operators hear by name which foods were fed, and which are frozen', async () => {
  const { battle, drag, food, panel, place, run } = await stall();
  drag(food(0), place(0));
  battle.left.shopFoods[0] = { suo: true, food: battle.createFood({ name: 'mifeng' }) };
  panel.onStartClick(false);
  await run(1);
  const { battle_bought_items_list: fed, frozen_for_next_round: frozen } = gg.gameMgr.getTDData();
  expect([fed, frozen]).toEqual([
    [{ hero_id: FoodType.shuazi, hero_name: '刷子' }],
    [{ id: FoodType.mifeng, name: '蜜蜂', category: '道具' }],
  ]);
});

test('a unit shines once the last copy has landed and burst, and is crowned later', async () => {
  const { battle, card, drag, place, run } = await stall();
  const [unit] = battle.getAlivePlants();
  unit!.eatLSJToLevelUp();
  unit!.eatLSJToLevelUp();
  await run(1);
  const isSeen = () =>
    ['levelUpEff', 'ske/superPlant', 'zw_top/progress']
      .map((path) => unit!.node.need(path))
      .map(({ active, opacity }) => active && opacity > 0);
  drag(card(2), place(0));
  await run(0.3);
  expect([unit!.isSuperPlant(), ...isSeen()]).toEqual([true, false, false, true]);
  await run(0.8);
  expect(isSeen()).toEqual([true, false, true]);
  await run(2);
  expect(isSeen()).toEqual([true, true, true]);
});

test('the player can’t take offers until a new super bao cai has chosen one to swallow', async () => {
  const { battle, run } = await preparation({ row: ['baoCai'], server });
  const isBlocked = (): boolean => findCanvas()?.child('_bkNode_block')?.active ?? false;
  const [unit] = battle.getAlivePlants();
  for (let copies = 0; copies < 3; copies++) unit!.eatLSJToLevelUp();
  await run(0.4);
  expect(isBlocked()).toBe(true);
  await run(0.5);
  expect(isBlocked()).toBe(false);
});

test('a unit dragged on the board changes its place, and one dropped on the shop is sold', async () => {
  const made = await stall();
  const { card, drag, panel, place, row, run } = made;
  drag(place(0), place(2));
  expect([row()[2], shown(made).every(Boolean)]).toEqual(['nut+0', true]);
  drag(place(2), card(1));
  expect([row()[2], gg.gameMgr.getJBNum()]).toEqual([null, 11]);
  await run(1.5);
  expect([place(2).need('plant').children, panel.mainNode.need('shanchu').active]).toEqual([[], false]);
});

test('operators read what sunshine was gained by and spent on', async () => {
  const { card, drag, food, node, place, tap } = await stall();
  drag(card(0), place(1));
  drag(food(0), place(1));
  drag(place(1), card(1));
  tap(node.descendant('refreshBtn')!);
  const changes = gg.gameMgr.getTDData('sunshine_change_info') as readonly Record<string, unknown>[];
  expect(changes.map((change) => [change.change_type, change.change_num, change.change_reason])).toEqual([
    [2, 3, '购买精灵'],
    [2, 3, '购买道具'],
    [1, 1, '售卖精灵'],
    [2, 1, '刷新'],
  ]);
});

test('the buttons to sell and to freeze are for what is touched, and a unit that is dragged has none', async () => {
  const { card, drag, node, place, tap } = await stall();
  const buttons = () => ['sellBtn', 'suoBtn'].map((name) => node.descendant(name)!.active);
  tap(card(0));
  touches.down(toWorld(place(0)));
  expect(buttons()).toEqual([true, false]);
  touches.up(toWorld(place(0)));
  touches.down(toWorld(card(1)));
  expect(buttons()).toEqual([false, true]);
  touches.interrupt();
  drag(place(0), place(2), { holds: true });
  expect(buttons()).toEqual([false, false]);
});

test('the sell button sells the chosen unit, wherever a skill has put it meanwhile', async () => {
  const { battle, node, place, row, tap } = await stall();
  battle.left.buyPlant(0, 1);
  tap(place(0));
  battle.left.changePlantPos(0, 1);
  tap(node.descendant('sellBtn')!);
  expect(row()).toEqual(['apple+0', null, null, null, null]);
});

test('a double tap on a unit’s head doesn’t sell it, though the button for that comes under the finger', async () => {
  const { node, place, row, run } = await stall();
  vi.spyOn(performance, 'now').mockImplementation(() => services.wall.now());
  const does = canvasPointer('touch');
  const { x, y, width, height } = boundingRect(place(0));
  const tap = async (at: number, pause: number) => {
    for (const type of ['pointerdown', 'pointerup']) does(type, { x: x + width / 2, y: at }, services.wall.now());
    await run(pause);
    return row()[0];
  };
  const head = y + height - 5;
  await tap(head, 0.3);
  const button = boundingRect(node.descendant('sellBtn')!).y + 5;
  expect([button - head < 30, await tap(button, 0.5), await tap(button, 0)]).toEqual([true, 'nut+0', null]);
});

test('foods are fed by hand, and stay when there is nobody to eat them or the player only taps', async () => {
  const { battle, drag, food, panel, place, tap } = await stall();
  tap(food(0));
  tap(place(0));
  expect(panel._chosen?.kind).toBe('unit');
  drag(food(0), place(3));
  expect(battle.left.shopFoods[0]!.food?.getFoodType()).toBe(FoodType.shuazi);
  drag(food(0), place(0));
  expect([battle.left.shopFoods[0]!.food, gg.gameMgr.getJBNum()]).toEqual([null, 7]);
});

test('what a broccoli throws at a unit bursts where that unit stands', async () => {
  const { battle, panel, run } = await preparation({
    row: ['tomato', 'broccoli'],
    run: { guanTouData: [{ name: 'guantou_tomato' }] },
  });
  const bursts = vi.spyOn(FlyingThings.prototype, 'effect');
  panel.plantEatGT(0, 1);
  await run(1);
  const burst = bursts.mock.calls.find(([name]) => name === 'broccoliEff');
  expect(burst?.[1].x).toBeCloseTo(convertPoint(battle.getAllPlants()[0]!.node, panel.screen.node.need('tempNode')).x);
});

test('the cans of a run that goes on come out of smoke', async () => {
  const { panel, run } = await stall({ guanTouData: [null, { name: 'guantou_tomato' }] });
  await run(0.5);
  const smoke = panel.screen.node.need('tempNode').children.filter(({ name }) => name === 'GTSmokeEff');
  const cans = panel.guanTouContent.children.map((cell) => cell.active);
  expect([smoke.length, cans]).toEqual([1, [false, true, false, false, false]]);
});

test('a can from a talent of the arena shows its tier, as foods do', async () => {
  const { panel } = await stall({ guanTouData: [{ name: 'guantou_yhms', gtlv: 1 }, { name: 'guantou_tomato' }] });
  const badges = [0, 1].map((place) => panel.cellOf(panel.guanTouContent, place).need('food').child('rank') !== null);
  expect(badges).toEqual([true, false]);
});

test('a player without enough sunshine for a food is told so, wherever they drop it', async () => {
  const { drag, food, place, toasts } = await stall({ jbNum: 2 });
  drag(food(0), place(3));
  drag(food(0), place(0));
  expect(toasts).toEqual(['阳光不足', '阳光不足']);
});

test('a card that is being dragged can’t be touched otherwise, and is back when the drag is interrupted', async () => {
  const { battle, card, drag, place, run } = await stall();
  drag(card(0), place(1), { holds: true });
  await run(0.2);
  expect([battle.left.shopPlants[0]!.muteTouch, card(0).need('plant').opacity]).toEqual([true, 100]);
  touches.interrupt();
  await run(0.3);
  expect([battle.left.shopPlants[0]!.muteTouch, card(0).need('plant').opacity, battle.getAllPlants()[1]]).toEqual([
    false,
    255,
    null,
  ]);
});

test('what is dragged can be read about until it is put down, except for a card on its way up', async () => {
  const { card, drag, food, panel, place, tap } = await stall();
  tap(card(1));
  const isTold = [card(0), food(0), place(0)].map((thing) => {
    drag(thing, place(2), { holds: true });
    const isShown = panel.getChoosePlnatInfoNode().active;
    touches.interrupt();
    return [isShown, panel.getChoosePlnatInfoNode().active];
  });
  expect(isTold).toEqual([
    [false, false],
    [true, false],
    [true, false],
  ]);
});

test('a card in the hand gets smaller on its way to the board, and larger on a way down', async () => {
  const { card, drag, panel } = await stall();
  const { x, y } = toWorld(card(0));
  const sizes = [240, 120, -240].map((way) => {
    drag(card(0), { x, y: y + way }, { holds: true });
    return panel.hand.copy!.scaleX;
  });
  expect(sizes.map((size) => size.toFixed(2))).toEqual(['0.70', '0.95', '1.70']);
});

test('a card held over a unit of its own kind glows, and previews the copy that it would add', async () => {
  const { battle, card, drag, panel, place, run } = await stall();
  const copies = battle.getAllPlants()[0]!.node.need('zw_top/progress').children;
  const fading = () => copies.map(({ opacity }) => opacity < 255);
  for (const [from, isSeen] of [
    [2, true],
    [0, false],
  ] as const) {
    drag(card(from), place(0), { holds: true });
    await run(0.3);
    const glows = panel.hand.copy!.child('guang')?.active ?? false;
    expect([...fading(), place(0).need('flag').active, glows]).toEqual([isSeen, false, false, isSeen, isSeen]);
    touches.interrupt();
    expect(fading()).toEqual([false, false, false]);
  }
});

test('frozen cards stay when the shop is refreshed, and the screen can be used again right after it', async () => {
  const { battle, card, node, panel, run, tap } = await stall();
  tap(card(1));
  tap(node.descendant('suoBtn')!);
  expect([battle.left.shopPlants[1]!.suo, panel._chosen]).toEqual([true, null]);
  await run(0.3);
  tap(node.descendant('refreshBtn')!);
  expect([gg.gameMgr.getJBNum(), battle.left.shopPlants[1]!.plantData?.action]).toEqual([9, ActionPlant.hg]);
  await run(1);
  tap(card(1));
  expect(panel._chosen?.place).toBe(1);
});

test('a refresh during the tutorial brings the offers of that step, and the tutorial goes on', async () => {
  const { battle, node, open, run, tap } = await preparation({ runs: 0, save: { guide: [], guideStepN: 23 } });
  plug({ guide: new Tutorial() });
  const parmData = { hasSeenBonds: true };
  await open(PanelConfigs.GuideNew, { g_Type: GUIDETYPE.NEWUSER, g_step: 23, isTemp: false, parmData });
  await run(0.5);
  tap(node.descendant('refreshBtn')!);
  const { apple, blueberry, pugongying } = ActionPlant;
  const offers = battle.left.shopPlants.slice(0, 3).map(({ plantData }) => plantData?.action);
  // The new cards are seen first.
  expect([offers, gg.userMgr.getGuideStepNew()]).toEqual([[blueberry, pugongying, apple], 23]);
  await run(0.6);
  expect(gg.userMgr.getGuideStepNew()).toBe(24);
});

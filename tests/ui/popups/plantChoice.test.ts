import { expect, test, vi } from 'vitest';
import { Label, Toggle } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { GAMEMODE } from '#src/enums/run';
import { ERewardState } from '#src/enums/states';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { CardConfigRow } from '#src/tables/server/index';
import { CommonChosePlantPopup } from '#src/ui/popups/CommonChosePlantPopup/CommonChosePlantPopup';
import { OptionalPlant, type OptionalPlantData } from '#src/ui/popups/optionalPlant/OptionalPlant';
import { panelWorld } from '#tests/kit/panelWorld';
import { owned } from '#tests/player/fixture';

const choice = PanelConfigs.CommonChosePlantPopup;

const plant = (id: number, quality: number, type: number, ...wayArray: number[]) =>
  ({ id, name: `植物${id}`, quality, type, wayArray }) as unknown as CardConfigRow;

const cardConfig = [plant(1, 2, 1, 1), plant(2, 2, 2, 1), plant(3, 2, 2, 1, 10), plant(4, 3, 2, 1), plant(5, 2, 2, 1)];

async function choose(itemType: ERewardTypes, itemId: number, titleName?: string) {
  const upper = { market: { plantIsBorrow: (id: number) => id === 1 } };
  const world = await panelWorld({ server: owned({ 5: 2 }), tables: { cardConfig }, mode: GAMEMODE.chanllenge, upper });
  const callback = vi.fn();
  const node = await world.open(choice, { callback, titleName, itemData: { itemType, itemId, itemNum: 5 } });
  const popup = node.needComponent(CommonChosePlantPopup);
  const rows = popup.list.node.children.filter((row) => row.active);
  const names = rows.map((row) => row.descendant('_labName')!.needComponent(Label).text);
  return { ...world, callback, popup, rows, names };
}

test.each([
  ['自选稀有精灵', ERewardTypes.optionalCard, 2, ['植物5', '植物1', '植物2']],
  ['自选花系稀有精灵', ERewardTypes.optionalRareCard, 2, ['植物5', '植物2']],
  ['自选花系超稀有精灵', ERewardTypes.optionalSuperRareCard, 2, ['植物4']],
  ['自选已有超稀有精灵', ERewardTypes.optionalHaveCard, 3, ['植物4']],
] as const)('%s offers the right plants, owned ones first and none from events', async (title, type, id, plants) => {
  const { popup, names } = await choose(type, id);
  expect([popup.titleName.text, names]).toEqual([title, plants]);
});

test('the chosen plant goes to the opener, once; without a choice the popup stays', async () => {
  const { popup, rows, callback, toasts, run, isOpen } = await choose(ERewardTypes.optionalCard, 2, '赛季精灵');
  expect(popup.titleName.text).toBe('赛季精灵');
  popup._onBtConfirm();
  expect([toasts, callback.mock.calls]).toEqual([['至少选择一个'], []]);
  rows[0]!.needComponent(Toggle).checked = true;
  rows[2]!.needComponent(Toggle).checked = true;
  popup._onBtConfirm();
  popup._onBtConfirm();
  await run(0.3);
  expect([callback.mock.calls, isOpen(choice)]).toEqual([[[2]], false]);
});

test('in a choice among owned plants, the others can only be looked at, also a rented one', async () => {
  const { popup, rows, callback, tap, toasts } = await choose(ERewardTypes.optionalHaveCard, 2);
  const canChoose = rows.map((row) => row.needComponent(Toggle).enabled);
  expect(canChoose).toEqual([true, false, false]);
  tap(rows[1]!.descendant('_labName')!);
  rows[1]!.needComponent(Toggle).checked = true;
  popup._onBtConfirm();
  expect([toasts, callback.mock.calls]).toEqual([['未拥有该卡牌', '未拥有该卡牌'], []]);
});

test('the player can read what a plant does before choosing it, also if it can’t be chosen', async () => {
  const { rows, catchOpenings, tap } = await choose(ERewardTypes.optionalHaveCard, 2);
  const asked = catchOpenings();
  for (const row of rows.slice(0, 2)) tap(row.descendant('_btAwardItem#info')!);
  expect(asked.map(({ data }) => (data as { cardId: number }).cardId)).toEqual([5, 1]);
  expect(rows.some((row) => row.needComponent(Toggle).checked)).toBe(false);
});

async function list(data: Partial<OptionalPlantData>) {
  const world = await panelWorld({ server: owned({ 5: 3 }), tables: { cardConfig } });
  const callback = vi.fn();
  const node = await world.open(PanelConfigs.optionalPlant, { plantListIds: [1, 5, 2], callback, ...data });
  const popup = node.needComponent(OptionalPlant);
  const rows = popup.list.node.children.filter((row) => row.active);
  const press = (i: number) => {
    for (const row of rows) row.needComponent(Toggle).checked = row === rows[i];
    return popup._onBtConfirm();
  };
  return { ...world, callback, popup, rows, press, isThere: () => world.isOpen(PanelConfigs.optionalPlant) };
}

test('a list of plants shows the owned ones first, and the others covered', async () => {
  const { popup, rows, press, callback, run, isThere } = await list({ isSetMaskForNotMyPlant: true });
  expect(popup.titleName.text).toBe('赛季精灵');
  expect(rows.map((row) => row.needComponent(Toggle).enabled)).toEqual([true, false, false]);
  rows[0]!.needComponent(Toggle).checked = true;
  popup._onBtItem();
  void popup._onBtConfirm();
  expect(callback).not.toHaveBeenCalled();
  press(0);
  await run(0.3);
  expect([callback.mock.calls, isThere()]).toEqual([[[5]], false]);
});

test('an activity’s plant is chosen only after the player has confirmed what they give up', async () => {
  const { press, callback, run, isThere, catchOpenings } = await list({ isDuanwu: true });
  const asked = catchOpenings();
  const answers = () => asked.at(-1)!.data as { text: { content: string }; fn(): void; fnNo(): void };
  const first = press(1);
  expect(answers().text.content).toContain('已到达2星');
  answers().fnNo();
  await first;
  expect([callback.mock.calls, isThere()]).toEqual([[], true]);
  const second = press(0);
  expect(answers().text.content).toContain('未拥有');
  answers().fn();
  await second;
  await run(0.3);
  expect([callback.mock.calls, isThere()]).toEqual([[[1]], false]);
});

test.each([
  [ERewardState.unmet, [], true],
  [ERewardState.canGet, [[2]], false],
  [ERewardState.alreadyGet, [], true],
])('a reward of state %i is claimed with the plant that was chosen before', async (state, claimed, staysOpen) => {
  const func = vi.fn();
  const { popup, run, isThere } = await list({ receiveObject: { state, func, selectPlantID: 2 } });
  void popup._onBtGet();
  await run(0.3);
  expect([func.mock.calls, isThere()]).toEqual([claimed, staysOpen]);
});

test.each([
  ['one line', 5, 356],
  ['two lines', 10, 524],
  ['more, which scroll', 40, 560],
])('the window is as high as the plants that it offers: %s', async (_, count, height) => {
  const plants = Array.from({ length: count }, (_, i) => plant(i + 1, 2, 1, 1));
  const { open } = await panelWorld({ tables: { cardConfig: plants } });
  const itemData = { itemType: ERewardTypes.optionalCard, itemId: 2, itemNum: 1 };
  const popup = (await open(choice, { callback() {}, itemData })).needComponent(CommonChosePlantPopup);
  expect(popup.content.height).toBe(height);
});

import { expect, test, vi } from 'vitest';
import { Label, Toggle } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { CardConfigRow } from '#src/tables/server/index';
import { CommonChosePlantPopup } from '#src/ui/popups/CommonChosePlantPopup/CommonChosePlantPopup';
import { panelWorld } from '#tests/kit/panelWorld';
import { owned } from '#tests/player/fixture';

const choice = PanelConfigs.CommonChosePlantPopup;

const plant = (id: number, quality: number, type: number, ...wayArray: number[]) =>
  ({ id, name: `植物${id}`, quality, type, wayArray }) as unknown as CardConfigRow;

const cardConfig = [plant(1, 2, 1, 1), plant(2, 2, 2, 1), plant(3, 2, 2, 1, 10), plant(4, 3, 2, 1), plant(5, 2, 2, 1)];

async function choose(itemType: ERewardTypes, itemId: number, titleName?: string) {
  const world = await panelWorld({ server: owned({ 5: 2 }), tables: { cardConfig } });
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
] as const)(
  '%s offers the right plants, the own ones first and none of the events',
  async (title, type, id, plants) => {
    const { popup, names } = await choose(type, id);
    expect([popup.titleName.text, names]).toEqual([title, plants]);
  },
);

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

test('among the own plants, others can only be looked at', async () => {
  const { popup, rows, callback, toasts } = await choose(ERewardTypes.optionalHaveCard, 2);
  const canChoose = rows.map((row) => row.needComponent(Toggle).enabled);
  expect(canChoose).toEqual([true, false, false]);
  rows[1]!.needComponent(Toggle).checked = true;
  popup._onBtConfirm();
  expect([toasts, callback.mock.calls]).toEqual([['未拥有该卡牌'], []]);
});

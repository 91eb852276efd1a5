import { expect, test } from 'vitest';
import type { Node } from '#engine';
import type { Account } from '#localserver/accounts/Account';
import { EAwardType } from '#src/enums/EAwardType';
import { ERechargeActivityType } from '#src/enums/recharge';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { servedWorld } from '#tests/kit/servedWorld';
import { regular } from '#tools/regular';

const { CommonChosePlantPopup, RechargeDiscount, RuneActivity, RuneLucky, commonGotTips } = PanelConfigs;
const DRAW = 'activity/luckyDrawV1';

test('the prize board for runes takes its own kind of tickets, and names it to the server', async () => {
  const own = (account: Account) => Object.assign(account, { runeLuckyScroll: 3 });
  const { isOpen, open, panelOf, run, server, tap, user } = await servedWorld({ save: regular, own });
  // Modules take real time to load.
  for (const panel of [CommonChosePlantPopup, RechargeDiscount, RuneLucky, commonGotTips] as PanelRecord[])
    await gg.panelRouter.loadAsync(panel);
  const panel = await open(RuneActivity, { toggleIndex: ERechargeActivityType.lucky });
  await run(1);
  const press = async (node: Node): Promise<void> => {
    tap(node);
    await run(1);
  };

  await press(panel.descendant('_btOne')!);
  const choice = panelOf(CommonChosePlantPopup);
  await press(choice.descendant('plants')!.need('view/content').children[0]!);
  expect(server.to(DRAW)).toEqual([]);
  // The draw goes on by itself, also when the first reply is lost.
  server.spoil(DRAW, 'lose');
  await press(choice.descendant('_btConfirm')!);
  await run(30);
  expect(isOpen(commonGotTips)).toBe(true);
  expect(server.to(DRAW).at(-1)!.body).toMatchObject({ drawCount: 1, ticket: EAwardType.RuneLuckyScroll });
  expect([user.getRuneLotteryNum(), panel.descendant('_block')!.active]).toEqual([2, false]);

  gg.panelRouter.hide({ panel: commonGotTips });
  await press(panel.descendant('purse')!.need('plus'));
  expect(panel.descendant('_week')?.activeInTree).toBe(true);
});

import { expect, test } from 'vitest';
import { Label } from '#engine';
import { WelfareCenterMgr } from '#src/features/rewards/welfare/WelfareCenterMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { RewardItemNew } from '#src/ui/cells/RewardItemNew';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { panelWorld } from '#tests/kit/panelWorld';

const home = (wins: number, track = 1, taken: Record<string, string> = {}) => ({
  flRaffleTicketActivityType: track,
  flRaffleTicketActivityRewardMap: taken,
  flRaffleTicketActivityProgress: wins,
  flRaffleTicketActivityPayState: 0,
});

test('the client counts victories on from the server’s number, and shows them during a run', async () => {
  const { server } = await panelWorld();
  const raffle = WelfareCenterMgr.Inst;
  gg.userMgr.data.roundAllNum = 3;
  server.answer('commercialActivity/flRaffleTicketHomePageV1', home(9));
  expect(raffle.raffleGoal).toBeNull();
  await raffle.getFlRaffleTicketHomePage();
  expect([raffle.raffleGoal, raffle.getTenwinRedPoint()]).toMatchObject([{ done: 9, need: 10 }, false]);
  raffle.addTenWinProgress();
  expect(raffle.getTenwinRedPoint()).toBe(true);

  server.answer('commercialActivity/flRaffleTicketHomePageV1', home(100, 2));
  await raffle.getFlRaffleTicketHomePage();
  expect([raffle.isRaffleLocked, raffle.getTenwinRedPoint()]).toEqual([true, false]);
});

test('a server may leave out zeros, and a claim that names no track leaves the player on theirs', async () => {
  const { server } = await panelWorld();
  const raffle = WelfareCenterMgr.Inst;
  server.answer('commercialActivity/flRaffleTicketHomePageV1', {});
  expect([await raffle.getFlRaffleTicketHomePage(), raffle.getTenWinActivityType()]).toEqual([true, 1]);
  server.answer('commercialActivity/flRaffleTicketHomePageV1', home(100, 2));
  await raffle.getFlRaffleTicketHomePage();
  const reward = { rewardType: 1, detailRewardType: 30, rewardNum: 1 };
  server.answer('commercialActivity/getFlRaffleTicketRewardV1', { flRaffleTicketActivityType: 0, reward });
  expect([await raffle.getTenWinReward(11), raffle.getTenWinActivityType()]).toEqual([reward, 2]);
});

test('an empty page loads again at a tap, and then pays out', async () => {
  const { isOpen, open, run, server, tap } = await panelWorld();
  gg.userMgr.data.roundAllNum = 3;
  server.answer('commercialActivity/flRaffleTicketHomePageV1', { error: 1 });
  for (const page of [PanelConfigs.TenWin, PanelConfigs.commonGotTips]) await gg.panelRouter.loadAsync(page);
  const panel = await open(PanelConfigs.welfareCenter);
  await run(1);
  const again = panel.descendant('_btAgain')!;
  expect([again.activeInTree, panel.descendant('_tenWin')!.active]).toEqual([true, false]);
  server.answer('commercialActivity/flRaffleTicketHomePageV1', home(10));
  tap(again);
  await run(1);
  const button = panel.descendant('_steps')!.descendant('_btGet')!;
  expect([again.active, button.needComponent(PriceButton).offer]).toEqual([false, 'claim']);
  const counts = panel
    .descendant('_steps')!
    .getComponentsInChildren(RewardItemNew)
    .map(({ labNum }) => labNum.text);
  expect(counts.slice(0, 2)).toEqual(['', '3']);

  server.answer('commercialActivity/getFlRaffleTicketRewardV1', {
    flRaffleTicketActivityRewardMap: { 1: '1' },
    reward: { rewardType: 1, detailRewardType: 30, rewardNum: 1 },
  });
  tap(button);
  await run(1);
  expect(isOpen(PanelConfigs.commonGotTips)).toBe(true);
  expect(gg.userMgr.getDiamondTenDrawTicket()).toBe(1);
  expect([button.active, panel.descendant('_steps')!.descendant('_got')!.active]).toEqual([false, true]);
});

test('rewards that are shown aren’t covered when the server doesn’t answer on a new day', async () => {
  const { open, run, server } = await panelWorld();
  gg.userMgr.data.roundAllNum = 3;
  server.answer('commercialActivity/flRaffleTicketHomePageV1', home(9));
  await gg.panelRouter.loadAsync(PanelConfigs.TenWin);
  const panel = await open(PanelConfigs.welfareCenter);
  await run(1);
  server.answer('commercialActivity/flRaffleTicketHomePageV1', { error: 1 });
  gg.eventManager.emit('TransskyUpdate');
  await run(1);
  expect(panel.descendant('_btAgain')!.active).toBe(false);
  server.answer('commercialActivity/flRaffleTicketHomePageV1', home(10));
  gg.eventManager.emit('ServerIsBack');
  await run(1);
  expect(panel.descendant('_wins')!.needComponent(Label).text).toBe('胜10');
});

test('rewards that need a purchase first show no red point, and say so', async () => {
  const { open, run, server, tap, toasts } = await panelWorld();
  gg.userMgr.data.roundAllNum = 3;
  server.answer('commercialActivity/flRaffleTicketHomePageV1', home(100, 2));
  await gg.panelRouter.loadAsync(PanelConfigs.TenWin);
  const panel = await open(PanelConfigs.welfareCenter);
  await run(1);
  const button = panel.descendant('_steps')!.descendant('_btGet')!;
  tap(button);
  expect([button.need('red').active, toasts.at(-1)]).toEqual([false, '该奖励需要进阶付费后才能领取']);
});

test('with the last reward of the first track, the second one comes once the reward popup has closed', async () => {
  const { catchOpenings, open, run, server, tap } = await panelWorld();
  gg.userMgr.data.roundAllNum = 3;
  const taken = { 1: '1', 2: '1', 3: '1', 4: '1', 5: '1' };
  server.answer('commercialActivity/flRaffleTicketHomePageV1', home(100, 1, taken));
  await gg.panelRouter.loadAsync(PanelConfigs.TenWin);
  const panel = await open(PanelConfigs.welfareCenter);
  await run(1);
  const title = panel.descendant('_title')!.needComponent(Label);
  const last = panel.descendant('_steps')!.descendant('content')!.children[5]!;
  catchOpenings();
  server.answer('commercialActivity/getFlRaffleTicketRewardV1', {
    flRaffleTicketActivityRewardMap: { ...taken, 6: '1' },
    flRaffleTicketActivityType: 2,
    flRaffleTicketActivityProgress: 0,
    reward: { rewardType: 1, detailRewardType: 30, rewardNum: 1 },
  });
  tap(last.descendant('_btGet')!);
  await run(1);
  expect(title.text).toBe('十胜奖励');
  gg.eventManager.emit('CloseCommonGotTips');
  await run(1);
  expect([title.text, panel.descendant('_btBuy')!.active]).toEqual(['十胜进阶奖励', true]);
});

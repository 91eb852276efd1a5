import { expect, test } from 'vitest';
import { WelfareCenterMgr } from '#src/features/rewards/welfare/WelfareCenterMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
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

  server.answer('commercialActivity/getFlRaffleTicketRewardV1', {
    flRaffleTicketActivityRewardMap: { 1: '1' },
    reward: { rewardType: 1, detailRewardType: 30, rewardNum: 1 },
  });
  tap(button);
  await run(1);
  expect(isOpen(PanelConfigs.commonGotTips)).toBe(true);
  expect(gg.userMgr.getDiamondTenDrawTicket()).toBe(1);
  expect(button.needComponent(PriceButton).offer).toBe('taken');
});

test('rewards that need a purchase first show no red point', async () => {
  const { open, run, server } = await panelWorld();
  gg.userMgr.data.roundAllNum = 3;
  server.answer('commercialActivity/flRaffleTicketHomePageV1', home(100, 2));
  await gg.panelRouter.loadAsync(PanelConfigs.TenWin);
  const panel = await open(PanelConfigs.welfareCenter);
  await run(1);
  const button = panel.descendant('_steps')!.descendant('_btGet')!;
  expect([button.needComponent(PriceButton).offer, button.need('red').active]).toEqual([{ locked: '领取' }, false]);
});

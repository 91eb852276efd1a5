import { expect, test, vi } from 'vitest';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { GAMEMODE } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { startedGame, TestPanel } from '#tests/start/fixture';

const {
  commonGotTips: rewards,
  gongGao: notice,
  invite,
  commonDialog: dialog,
  mail,
  adventure,
  ShopEntrance: page,
} = PanelConfigs;
const MISSING = '网络差或资源加载失败';
const gold = [{ rewardType: ERewardTypes.props, detailRewardType: EAwardType.GOLD, rewardNum: 5 }];

test('every reward popup is shown in its turn, whether it asked for order or not', async () => {
  const { pass, close } = startedGame({ panels: [rewards] });
  const log: string[] = [];
  const ask = (name: string, useOrder: boolean) =>
    ViewMgr.Inst.showResViewWindow(
      rewards,
      () => log.push(`${name} shown`),
      { source: name, data: [] },
      useOrder,
      () => log.push(`${name} closed`),
    );
  ask('a', false);
  ask('b', true);
  ask('c', false);
  await pass(200);
  expect(log).toEqual(['a shown']);
  ask('d', true);
  for (let i = 0; i < 4; i++) await close(rewards);
  expect(TestPanel.shown).toEqual(['a', 'b', 'c', 'd'].map((source) => ({ source, data: [] })));
  expect(log).toEqual(['a', 'b', 'c', 'd'].flatMap((name) => [`${name} shown`, `${name} closed`]));
});

test('rewards are still shown if their popup fails to load at first', async () => {
  const { pass, toasts, add } = startedGame();
  ViewMgr.Inst.getRewardWin(gold, 'mail');
  await pass(100);
  expect(toasts).toEqual([MISSING]);
  add(rewards);
  await pass(1000);
  expect(TestPanel.shown).toEqual([{ data: gold, source: 'mail', isNewData: true }]);
});

test('each newcomer on a device is offered the free plant until the offer was seen, and then never again', async () => {
  const player = { getAllRoundNum: () => 1, getOwnPlant: () => null, newUserReport() {} };
  const { add, close, pass } = startedGame({ player });
  vi.spyOn(vq_common.config, 'getUms_PayOpen').mockReturnValue(true);
  vi.spyOn(gg.gameMgr, 'isPlaying').mockReturnValue({ playing: false } as never);
  const arrive = async (): Promise<void> => {
    ViewMgr.Inst.authPopFormOver();
    await pass(200);
  };
  await arrive();
  add(PanelConfigs.OnePricePack);
  await arrive();
  await close(PanelConfigs.OnePricePack);
  await arrive();
  const offer = { plantID: ActionPlant.juzi };
  expect(TestPanel.shown).toEqual([offer]);
  vi.spyOn(vq_common.mpsdk, 'openid', 'get').mockReturnValue('another newcomer');
  await arrive();
  expect(TestPanel.shown).toEqual([offer, offer]);
});

/** A player whose first run is over. */
function newcomer(panels: PanelRecord[]) {
  const player = { getAllRoundNum: () => 1, getOwnPlant: () => null, newUserReport() {} };
  const game = startedGame({ player, panels });
  vi.spyOn(vq_common.config, 'getUms_PayOpen').mockReturnValue(true);
  vi.spyOn(gg.gameMgr, 'isPlaying').mockReturnValue({ playing: false } as never);
  const arrive = async (goOn?: () => void): Promise<void> => {
    ViewMgr.Inst.oweStarterPack();
    ViewMgr.Inst.authPopFormOver(goOn);
    await game.pass(200);
  };
  return { ...game, player, arrive };
}

test('a newcomer who went on to the next run before the offer could be seen gets it after that', async () => {
  const { GameView, OnePricePack } = PanelConfigs;
  const { arrive, close, pass, player } = newcomer([adventure, GameView, OnePricePack]);
  gg.gameMgr.setGameMode(GAMEMODE.nomal);
  await arrive();
  for (const next of [adventure, GameView]) {
    ViewMgr.Inst.showResViewWindow(next);
    await pass(300);
  }
  await close(GameView);
  player.getAllRoundNum = () => 2;
  for (let i = 0; i < 3; i++) {
    await arrive();
    await close(OnePricePack);
  }
  const offers = TestPanel.shown.filter((data) => data !== undefined);
  expect(offers).toEqual([ActionPlant.juzi, ActionPlant.juzi, ActionPlant.mht].map((plantID) => ({ plantID })));
});

test('a newcomer who couldn’t pay for anything after the first run isn’t offered its plant later', async () => {
  const { arrive, player } = newcomer([PanelConfigs.OnePricePack]);
  const { getUms_PayOpen } = vq_common.config;
  vi.mocked(getUms_PayOpen).mockReturnValue(false);
  await arrive();
  vi.mocked(getUms_PayOpen).mockReturnValue(true);
  player.getAllRoundNum = () => 3;
  await arrive();
  expect(TestPanel.shown).toEqual([]);
});

test('an offer for newcomers that can’t be loaded doesn’t keep the lessons away after later runs', async () => {
  const { arrive, player } = newcomer([]);
  await arrive();
  player.getAllRoundNum = () => 3;
  const teach = vi.fn();
  await arrive(teach);
  expect(teach).toHaveBeenCalledOnce();
});

test('popups follow each other; one that is waiting already is not shown twice', async () => {
  const { pass, isOpen, close } = startedGame({ panels: [notice, invite, dialog] });
  for (const panel of [notice, invite, dialog, invite]) ViewMgr.Inst.showResViewWindow(panel);
  const open = () => [notice, invite, dialog].map(isOpen);
  await pass(200);
  expect(open()).toEqual([true, false, false]);
  await close(notice);
  expect(open()).toEqual([false, true, false]);
  await close(invite);
  await close(dialog);
  expect([open(), TestPanel.shown.length]).toEqual([[false, false, false], 3]);
});

test('a popup that a page covers makes room for the next one, and its caller goes on', async () => {
  const { pass, isOpen } = startedGame({ panels: [dialog, page] });
  const log: string[] = [];
  const ask = (content: string) =>
    ViewMgr.Inst.showResViewWindow(dialog, null, { title: '', content }, true, () => log.push(`${content} closed`));
  ask('钻石不足');
  await pass(200);
  ViewMgr.Inst.showResViewWindow(page);
  await pass(200);
  ask('是否保存');
  await pass(200);
  expect([TestPanel.shown.at(-1), isOpen(dialog), log]).toEqual([
    { title: '', content: '是否保存' },
    true,
    ['钻石不足 closed'],
  ]);
});

test('rewards don’t wait for a popup that a page covers', async () => {
  const { pass, close, isOpen } = startedGame({ panels: [invite, rewards, page] });
  const source = () => (TestPanel.shown.at(-1) as { source?: string } | undefined)?.source;
  ViewMgr.Inst.showResViewWindow(invite);
  await pass(200);
  ViewMgr.Inst.showResViewWindow(page);
  await pass(200);
  ViewMgr.Inst.getRewardWin(gold, 'pack');
  await pass(200);
  expect(source()).toBe('pack');
  gg.panelRouter.lift({ panel: page });
  ViewMgr.Inst.getRewardWin(gold, 'chest');
  ViewMgr.Inst.getRewardWin(gold, 'task');
  await pass(200);
  expect([source(), gg.panelRouter.isSeen({ panel: rewards })]).toEqual(['pack', true]);
  await close(rewards);
  gg.panelRouter.lift({ panel: page });
  expect([source(), gg.panelRouter.isSeen({ panel: rewards })]).toEqual(['chest', true]);
  await close(rewards);
  expect([source(), isOpen(invite)]).toEqual(['task', true]);
});

test('rewards don’t wait for a popup that breaks as it opens', async () => {
  const { pass } = startedGame({ panels: [rewards] });
  vi.spyOn(TestPanel.prototype, 'show').mockImplementationOnce(({ onShowed }) => {
    onShowed();
    throw new Error('a picture is missing');
  });
  for (const source of ['pack', 'chest']) ViewMgr.Inst.getRewardWin(gold, source);
  await pass(200);
  expect(TestPanel.shown).toEqual([expect.objectContaining({ source: 'chest' })]);
});

test('a popup that is closed while it still opens leaves no overlay, and only the next one follows it', async () => {
  const { pass, isOpen, close, state } = startedGame({ panels: [notice, invite, dialog] });
  vi.spyOn(TestPanel.prototype, 'show').mockImplementationOnce(() => {});
  for (const panel of [notice, invite, dialog]) ViewMgr.Inst.showResViewWindow(panel);
  await pass(700);
  expect(state.isOverlaid).toBe(true);
  await close(notice);
  await pass(200);
  expect([notice, invite, dialog].map(isOpen)).toEqual([false, true, false]);
  expect(state.isOverlaid).toBe(false);
});

test('a popup that isn’t built yet says so to the player, lets the next one open, and opens once it is there', async () => {
  const { pass, isOpen, toasts, add, state } = startedGame({ panels: [notice] });
  const ends: string[] = [];
  const ask = () =>
    ViewMgr.Inst.showResViewWindow(
      invite,
      () => ends.push('shown'),
      null,
      true,
      () => ends.push('closed'),
    );
  ask();
  ViewMgr.Inst.showResViewWindow(notice);
  await pass(200);
  expect([isOpen(notice), toasts, ends, state.isOverlaid]).toEqual([true, ['敬请期待'], ['shown', 'closed'], false]);
  add(invite);
  ViewMgr.Inst.showResViewWindow(invite, null, null, false);
  await pass(200);
  expect(isOpen(invite)).toBe(true);
});

test.each([
  ['a page', adventure, 1000],
  ['a popup', mail, 600],
])('%s that loads slowly raises the overlay after a while', async (_name, panel, patience) => {
  const { pass, isOpen, state } = startedGame({ panels: [panel] });
  state.isOffline = true;
  ViewMgr.Inst.showResViewWindow(panel);
  await pass(patience - 100);
  expect(state.isOverlaid).toBe(false);
  await pass(100);
  expect(state.isOverlaid).toBe(true);
  state.isOffline = false;
  await pass(1000);
  expect([isOpen(panel), state.isOverlaid]).toEqual([true, false]);
});

test('every 15 seconds without a panel the player is asked whether to clear the downloads', async () => {
  const tip = PanelConfigs.nomalTipWIndow;
  const { pass, isOpen, close, state } = startedGame({ panels: [tip, mail] });
  ViewMgr.Inst.showResViewWindow(tip);
  await pass(100);
  await close(tip);
  state.isOffline = true;
  ViewMgr.Inst.showResViewWindow(mail);
  await pass(14_900);
  expect(isOpen(tip)).toBe(false);
  await pass(200);
  const { fnClose } = TestPanel.shown.at(-1) as { fnClose: () => void };
  fnClose();
  await close(tip);
  await pass(15_000);
  expect(isOpen(tip)).toBe(true);
  const { until } = TestPanel.shown.at(-1) as { until: Promise<void> };
  let isAsked = true;
  void until.then(() => {
    isAsked = false;
  });
  await pass(100);
  expect(isAsked).toBe(true);
  state.isOffline = false;
  await pass(1000);
  expect([isOpen(mail), isAsked]).toEqual([true, false]);
});

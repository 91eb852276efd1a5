import { expect, test, vi } from 'vitest';
import { Label, type Node, RichText } from '#engine';
import { Sidebar } from '#src/features/lobby/Sidebar';
import { ClubPage, GameClubMgr } from '#src/features/menu/community/GameClubMgr';
import { inLines } from '#src/features/menu/notices/gongGao';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { single } from '#src/framework/single';
import { vq_common } from '#src/platform/vq_common';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { panelWorld } from '#tests/kit/panelWorld';
import { FakeRuntime } from '#tests/platform/mini/FakeRuntime';
import { hosts } from '#tests/platform/mini/fixture';

const reward = { rewardType: 1, detailRewardType: 2, rewardNum: 9 };

async function onRuntime(name: 'wx' | 'tt') {
  const fake = new FakeRuntime();
  const server = { friendsRewardMap: {}, rewardDiamondsByActivityNum: 0 };
  const world = await panelWorld({ host: { ...hosts[name](fake.runtime), os: 'android' }, server });
  vq_common.platform._init();
  vi.spyOn(vq_common.platform, 'getCurrentSessionKey').mockResolvedValue('secret key');
  const press = async (panel: Node, button: string) => {
    world.tap(panel.descendant(button)!);
    await world.run(0.5);
    await vi.dynamicImportSettled();
    await world.run(0.5);
  };
  const asked = (operation: string) => fake.asked.filter((question) => question.name === operation);
  return { ...world, asked, fake, press };
}

test('a player who comes back from the sidebar is rewarded once', async () => {
  const { asked, fake, isOpen, open, press, run, server } = await onRuntime('tt');
  const panel = await open(PanelConfigs.ttRewardWindow);
  await press(panel, '_btJump');
  expect(asked('navigateToScene')).toHaveLength(1);
  fake.say('show', { launch_from: 'homepage', location: 'elsewhere' });
  expect(panel.descendant('_btGet')!.active).toBe(false);
  fake.say('show', { launch_from: 'homepage', location: 'sidebar_card' });
  expect(panel.descendant('_btGet')!.active).toBe(true);

  server.answer('item/rewardDiamondsByActivityV1', { rewards: [{ type: 2, cardid: null, num: 9 }] });
  await press(panel, '_btGet');
  await run(1);
  expect([isOpen(PanelConfigs.commonGotTips), isOpen(PanelConfigs.ttRewardWindow)]).toEqual([true, false]);
  expect(gg.userMgr.isRewardTT()).toBe(true);
});

test('the settings lay the feedback button of WeChat over their panel, but not over the agreement', async () => {
  const { open, press, run } = await onRuntime('wx');
  const show = vi.spyOn(vq_common.platform, 'showGameFeedbackButton');
  const hide = vi.spyOn(vq_common.platform, 'hideGameFeedbackButton');
  const panel = await open(PanelConfigs.gameSettingPanel);
  await run(0.5);
  const style = expect.objectContaining({ width: 80, color: '#102B57', fontSize: 16 });
  expect(show).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ text: '意见反馈', style }));

  await press(panel, '_btProtocol#0');
  expect(hide).toHaveBeenCalledOnce();
  gg.panelRouter.hide({ panel: PanelConfigs.ProtocolPanel });
  expect(show).toHaveBeenCalledTimes(2);
});

test('the player is told once that the app has no sidebar, however often the lobby looks for it', async () => {
  const { run, toasts } = await onRuntime('tt');
  vi.spyOn(vq_common.platform, 'checkScene').mockRejectedValue(new Error('checkScene is missing'));
  for (let i = 0; i < 3; i++) {
    single(Sidebar).look(() => {});
    await run(0.1);
  }
  expect(toasts).toEqual(['跳转失败']);
});

test('the game club counts likes and days, and pays each reward once', async () => {
  const { open, press, server } = await onRuntime('wx');
  server.answer('gameCircle/homePageV1', {
    newReward: false,
    signInDay: 5,
    signInReward: ['1'],
    taskRewardState: { 1: 0, 2: 1, 3: 2 },
    likeNum: 9,
    shareNum: 1,
    shareVideoNum: 1,
    totalLikeNum: 3,
  });
  const panel = await open(PanelConfigs.GameClub);
  const offers = (list: string, button: string) =>
    panel.descendant(list)!.children.map((row) => row.descendant(button)!.needComponent(PriceButton).offer);
  expect(offers('_days', '_btSign')).toEqual(['taken', 'claim', { locked: '5/7' }]);
  const days = panel.descendant('_days')!.children;
  expect(days.map((row) => row.descendant('_btSign#row')!.getComponent(BoxSwitch)!.index)).toEqual([0, 1, 0]);
  expect(days.map((row) => row.descendant('_mask')!.active)).toEqual([true, false, false]);
  expect(offers('_tasks', '_btTask').slice(1)).toEqual(['claim', 'taken']);
  expect(panel.descendant('_noviceLabel')!.getComponent(RichText)!.text).toContain('<color=#13C348>(2/2)</color>');
  expect(server.to('gameCircle/homePageV1')[0]!.body).toMatchObject({ sessionKey: 'secret key', iv: 'start' });

  server.answer('gameCircle/getSignInRewardV1', { rewards: [reward] });
  await press(panel, 'sign');
  await press(panel, '_days');
  const second = panel.descendant('_days')!.children[1]!;
  expect(second.descendant('_reward')!.descendant('labNum')!.getComponent(Label)!.text).toBe('x30');
  await press(second, '_reward');
  expect(offers('_days', '_btSign')).toEqual(['taken', 'taken', { locked: '5/7' }]);
  expect(GameClubMgr.inst.isRed(ClubPage.sign)).toBe(false);
});

test('invited friends count for all open tiers, and a claimed tier makes room for the next one', async () => {
  const { asked, isOpen, open, press, server, toasts, fake } = await onRuntime('wx');
  const userFriends = Array.from({ length: 9 }, (_, i) => ({ openId: `friend${i}` }));
  server.answer('friends/homePageV1', { userFriends, friendsRewardMap: { 1: 1 } });
  server.answer('friends/getInviteFriendsRewardV1', { rewards: [reward] });
  const panel = await open(PanelConfigs.invite);
  const offers = () =>
    panel.descendant('_tiers')!.children.map((row) => row.descendant('_btAward')!.needComponent(PriceButton).offer);
  expect(offers()).toEqual(['taken', 'claim', 'claim']);
  server.answer('friends/homePageV1', { userFriends, friendsRewardMap: { 1: 1, 3: 1 } });
  await press(panel.descendant('_tiers')!.children[2]!, '_btAward');
  expect(server.to('friends/getInviteFriendsRewardV1')[0]!.body).toMatchObject({ id: 3 });
  expect([offers(), isOpen(PanelConfigs.commonGotTips)]).toEqual([['taken', 'claim', { locked: '9/14' }], true]);
  gg.panelRouter.hide({ panel: PanelConfigs.commonGotTips });

  await press(panel, '_btInvite#1');
  fake.say('show');
  expect([asked('shareAppMessage').length, toasts.at(-1)]).toEqual([1, expect.stringContaining('邀请成功')]);
});

test('an invitation shows what the friend helps to win: a chest, or the plant', async () => {
  const { asked, open, press, server } = await onRuntime('wx');
  server.answer('friends/homePageV1', { userFriends: [{ openId: 'friend' }], friendsRewardMap: {} });
  const panel = await open(PanelConfigs.invite);
  for (const tier of [1, 2]) await press(panel.descendant('_tiers')!.children[tier]!.descendant('_slots')!, '_btSlot');
  const [chest, plant] = ['wxPic/share2.png', 'wxPic/share3.png'].map((imageUrl) => ({ question: { imageUrl } }));
  expect(asked('shareAppMessage')).toMatchObject([chest, plant]);
});

test.each([
  ['第一行n第二行', '第一行\n第二行'],
  ['第一行\\n第二行', '第一行\n第二行'],
  ['Sorvane online', 'Sorvane online'],
])('the lines of the notice "%s" break where its writer meant it', (text, lines) => {
  expect(inLines(text)).toBe(lines);
});

test('WeChat asks the player to subscribe to news after the notice, once per version', async () => {
  const { asked, open, run } = await onRuntime('wx');
  for (let i = 0; i < 2; i++) {
    await open(PanelConfigs.gongGao, { isGongGao: true });
    gg.panelRouter.hide({ panel: PanelConfigs.gongGao });
    await run(1);
  }
  expect(asked('requestSubscribeSystemMessage')).toHaveLength(1);
});

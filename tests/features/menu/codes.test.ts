import { expect, test, vi } from 'vitest';
import { EditBox } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { panelWorld } from '#tests/kit/panelWorld';

test.each([
  ['', {}, '请输入礼包码', 0],
  ['AB CD', {}, '请输入正确礼包码', 0],
  ['礼包', {}, '请输入正确礼包码', 0],
  ['USED1', { error: 12, msg: '该礼包码已经使用过了' }, '该礼包码已经使用过了', 1],
  ['WRONG', { error: 1, msg: 'none of your business' }, '请输入正确礼包码', 1],
])('the code "%s" is refused', async (code, reply, toast, asked) => {
  const { isOpen, open, run, server, tap, toasts } = await panelWorld();
  server.answer('giftCode/getGiftCodeRewardV1', reply);
  const panel = await open(PanelConfigs.GiftCode);
  const field = panel.descendant('_code')!.needComponent(EditBox);
  field.text = code;
  tap(panel.descendant('_btSubmit')!);
  await run(0.5);
  expect([toasts, server.to('giftCode/getGiftCodeRewardV1').length]).toEqual([[toast], asked]);
  expect(field.text).toBe(asked ? '' : code);
  expect(isOpen(PanelConfigs.commonGotTips)).toBe(false);
});

test('a good code with spaces around it brings its gift once, also when the window is closed before the answer', async () => {
  const { open, run, server, tap, isOpen } = await panelWorld({ server: { diamonds: 30 } });
  const [ground, rune] = [3, { incrementId: 7, id: 4 }];
  const rewards = [
    { rewardType: ERewardTypes.props, detailRewardType: EAwardType.JEWEL, rewardNum: 50 },
    { rewardType: ERewardTypes.mapSkin, detailRewardType: ground, rewardNum: 1 },
    { rewardType: ERewardTypes.rune, detailRewardType: rune.id, rewardNum: 1 },
  ];
  server.answer('giftCode/getGiftCodeRewardV1', { rewardType: 0, rewards, runeList: [rune] });
  const panel = await open(PanelConfigs.GiftCode);
  await gg.panelRouter.loadAsync(PanelConfigs.commonGotTips);
  panel.descendant('_code')!.needComponent(EditBox).text = ' GOOD1 ';
  tap(panel.descendant('_btSubmit')!);
  gg.panelRouter.hide({ panel: PanelConfigs.GiftCode });
  await run(1);
  expect(isOpen(PanelConfigs.commonGotTips)).toBe(true);
  expect(gg.userMgr.getServerData().diamonds).toBe(80);
  expect([gg.userMgr.getPlayerMap(), RuneMgr.INST.owned]).toEqual([expect.arrayContaining([ground]), [rune]]);
  expect(server.to('giftCode/getGiftCodeRewardV1')[0]!.body).toMatchObject({ code: 'GOOD1' });
});

test('a gift in a blind box comes without the box if that can’t be loaded', async () => {
  const { open, run, server, tap, isOpen, user } = await panelWorld({ server: { diamonds: 30 } });
  const rewards = [{ rewardType: 1, detailRewardType: 1, rewardNum: 50 }];
  server.answer('giftCode/getGiftCodeRewardV1', { rewardType: 1, rewards });
  const panel = await open(PanelConfigs.GiftCode);
  await gg.panelRouter.loadAsync(PanelConfigs.commonGotTips);
  vi.spyOn(gg.panelRouter, 'loadAsync').mockRejectedValueOnce(new Error('no network'));
  panel.descendant('_code')!.needComponent(EditBox).text = 'BOX1';
  tap(panel.descendant('_btSubmit')!);
  await run(1);
  expect([isOpen(PanelConfigs.BlindBox), user.getServerData().diamonds]).toEqual([false, 80]);
});

import { expect, test, vi } from 'vitest';
import { EditBox, Label, ScrollView, services } from '#engine';
import { EventMgr } from '#src/framework/events/EventMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { deployment } from '#src/platform/records/deployment';
import { vq_common } from '#src/platform/vq_common';
import { spendingLimit } from '#src/start/legal/GameRechargeTips';
import { isIdentityNumber, isRealName } from '#src/start/legal/identity';
import { showForSure } from '#src/start/login/showForSure';
import { bootWorld } from '#tests/start/boot/fixture';

test('names and identity numbers are checked for their form', () => {
  const names = { 小明: true, Ann小明: true, 明: false, Ann: false, 买买提·吐尔逊: true };
  const numbers = {
    '110101199001011234': true,
    '11010119900101123x': true,
    '110101210001011234': false,
    '11010119901301123X': false,
    '110101199001321234': false,
    '110101199002311234': true,
    '11010119900101123': false,
    '110101900101123': true,
  };
  expect(Object.fromEntries(Object.keys(names).map((name) => [name, isRealName(name)]))).toEqual(names);
  expect(Object.fromEntries(Object.keys(numbers).map((n) => [n, isIdentityNumber(n)]))).toEqual(numbers);
});

test('the spending limit of a minor depends on their age', () => {
  expect([-1, 8, 9, 16, 17].map((age) => spendingLimit(age).slice(0, 3))).toEqual([
    '8岁以',
    '8岁以',
    '8~1',
    '8~1',
    '16~',
  ]);
});

test('a malformed name is cleared, so it isn’t sent the second time; the server checks the others', async () => {
  const game = bootWorld();
  game.start();
  await game.reach('MainUI');
  const toast = vi.spyOn(gg.tzUtils, 'showToast').mockReturnValue();
  void showForSure(PanelConfigs.RealNameAuth);
  await game.reach('RealNameAuth');
  const write = (name: string, text: string) => {
    game.node(name).needComponent(EditBox).text = text;
  };
  const submit = async () => {
    game.tap('_btAuth');
    await game.pass(1);
  };
  write('_nameEditBox', 'x');
  write('_idCardEditBox', '110101199001011234');
  await submit();
  await submit();
  expect(toast.mock.calls.flat()).toEqual(['请输入正确的名字', '请输入名字']);
  expect(game.server.to('idCard/checkUserIdCardV1')).toEqual([]);

  write('_nameEditBox', '小明');
  game.server.answer('idCard/checkUserIdCardV1', { error: 0 });
  await submit();
  await game.reach('GameHealthAlerts');
  expect(services.store.getItem('isRealNameAuth')).toBeNull();
  gg.panelRouter.hide({ panel: PanelConfigs.GameHealthAlerts });
  await game.pass(1);

  const passed = vi.fn();
  EventMgr.Inst.once('REAL_NAME_AUTH_SUCCESS', {}, passed);
  game.server.answer('idCard/checkUserIdCardV1', { error: 0, canPlayGame: true });
  await submit();
  expect(passed).toHaveBeenCalledTimes(1);
  expect([services.store.getItem('isRealNameAuth'), game.shown()]).toEqual(['true', ['MainUI']]);
});

test('the agreement switches between its texts; refusing it ends the game only when it is asked before the game', async () => {
  const game = bootWorld();
  game.start();
  await game.reach('MainUI');
  const exit = vi.spyOn(vq_common.platform, 'exit').mockReturnValue();
  const open = async (data: object) => {
    void showForSure(PanelConfigs.ProtocolPanel, data);
    await game.reach('ProtocolPrefab');
  };
  const title = () => game.node('_titleLabel').needComponent(Label).text;
  const lines = () =>
    game
      .node('_scrollView')
      .getComponentsInChildren(Label)
      .map((label) => label.text);
  await open({ showIndex: 7 });
  expect([title(), lines()[0]]).toEqual(['隐私政策', '《Sorvane》隐私政策']);
  expect(lines().join('')).toContain(deployment.operator.name);
  game.tap('_btPrivacy');
  game.node('_scrollView').needComponent(ScrollView).scrollToBottom();
  await game.pass(1);
  expect(lines().join('')).toContain(deployment.operator.email);
  game.tap('_btPrivacy');
  await game.pass(1);
  expect(lines().join('')).toContain(deployment.operator.email);
  game.tap('_btAgreement');
  await game.pass(1);
  expect([title(), lines()[0]]).toEqual(['用户协议', '《Sorvane》用户协议']);
  game.tap('_btRefuse');
  await game.pass(1);
  expect([game.shown(), exit.mock.calls.length]).toEqual([['MainUI'], 0]);
  await open({ isFirst: true });
  game.tap('_btRefuse');
  expect([game.shown().includes('ProtocolPrefab'), exit.mock.calls.length]).toEqual([true, 1]);
});

import { expect, test, vi } from 'vitest';
import { DeviceCheck } from '#src/battle/run/DeviceCheck';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { platformWorld } from '#tests/platform/fixture';

const PATH = 'userInfo/getSessionKey';

function device({ loginServerOver = true, reply = {} as object } = {}) {
  const showPanel = vi.fn();
  const world = platformWorld({
    upper: { login: { getAtk: () => 'KEY', loginServerOver }, navigation: { showResViewWindow: showPanel } },
  });
  world.server.answer(PATH, reply);
  const check = new DeviceCheck();
  const heard: string[] = [];
  const ask = async (): Promise<void> => {
    check.check(
      () => heard.push('go on'),
      () => heard.push('later'),
    );
    await world.pass(100);
  };
  return { ...world, check, heard, ask, showPanel };
}

test('before the login is complete nobody is asked', async () => {
  const { ask, heard, server } = device({ loginServerOver: false });
  await ask();
  expect([heard, server.to(PATH).length]).toEqual([['go on'], 0]);
});

test.each([
  ['the same session', { session_key: 'KEY' }, ['go on', 'go on'], null],
  ['another device', { session_key: 'OTHER' }, [], PanelConfigs.nomalTipWIndow],
  ['no session at all', {}, [], PanelConfigs.nomalTipWIndow],
  ['a barred player', { session_key: 'KEY', canPlayGame: false }, [], PanelConfigs.GameHealthAlerts],
])('%s', async (_what, reply, expected, panel) => {
  const { ask, heard, showPanel, check } = device({ reply: { error: 0, ...reply } });
  await ask();
  await ask();
  expect([heard, check.isRefused]).toEqual([expected, panel !== null]);
  expect(showPanel.mock.calls[0]?.[0] ?? null).toBe(panel);
});

test('five failures in a row are forgiven, and a good answer starts the count anew', async () => {
  const { ask, heard, server, showPanel } = device({ reply: { error: 0, session_key: 'KEY' } });
  for (const failures of [4, 5]) {
    server.spoil(PATH, ...Array(failures).fill('error'));
    for (let i = 0; i <= failures; i++) await ask();
  }
  expect(heard.filter((word) => word === 'later')).toHaveLength(9);
  expect(showPanel).not.toHaveBeenCalled();
  server.spoil(PATH, ...Array(6).fill('garble'));
  for (let i = 0; i < 6; i++) await ask();
  expect(showPanel).toHaveBeenCalledTimes(1);
});

test('an outage that meets many requests at once is one failure', async () => {
  const { check, server, pass, showPanel } = device();
  server.spoil(PATH, ...Array(8).fill('refuse'));
  const later = vi.fn();
  for (let i = 0; i < 8; i++) check.check(undefined, later);
  await pass(100);
  expect(later).toHaveBeenCalledTimes(8);
  expect(showPanel).not.toHaveBeenCalled();
});

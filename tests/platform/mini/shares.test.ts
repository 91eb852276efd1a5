import { expect, test, vi } from 'vitest';
import { services } from '#engine';
import { mpsdk } from '#src/platform/sdk/current';
import { vq_common } from '#src/platform/vq_common';
import { request } from '../native/fixture';
import { miniWorld, type Name } from './fixture';

const sharing: Name[] = ['wx', 'tt', 'qq'];

function share() {
  const { heard, callbacks } = request('success', 'fail');
  vq_common.platform.shareAppMessage({ serial: 2, ...callbacks });
  return heard;
}

/** Calls the callbacks that the platform's own share function was given. */
const toldOf = () => {
  const commonShare = vi.spyOn(mpsdk.Share, 'commonShare');
  return (call: number, what: 'sent' | 'refused') =>
    (commonShare.mock.calls[call]![what === 'sent' ? 1 : 2] as () => void)();
};

test.each(sharing)('on %s an answer ends only the share that it belongs to', async (name) => {
  const { fake, pass } = await miniWorld(name);
  const tell = toldOf();
  const [first, second] = [share(), share()];
  tell(0, 'refused');
  await pass(5000);
  fake.say('show');
  await pass(200);
  tell(0, 'refused');
  tell(1, 'refused');
  expect([first, second]).toEqual([['fail'], ['success']]);
});

test('ByteDance may report a share as sent at once, and the player’s return then changes nothing', async () => {
  const { fake, pass } = await miniWorld('tt');
  const tell = toldOf();
  const heard = share();
  tell(0, 'sent');
  tell(0, 'refused');
  fake.say('show');
  await pass(1000);
  expect(heard).toEqual(['success']);
});

test.each([
  ['wx', '7'],
  ['tt', undefined],
] as const)('on %s the platform is told the number of the picture: %s', async (name, imageId) => {
  await miniWorld(name);
  const commonShare = vi.spyOn(mpsdk.Share, 'commonShare');
  vq_common.platform.shareAppMessage({ serial: 2, imageUrlId: '7' });
  expect(commonShare.mock.lastCall?.[0]).toMatchObject({ serial: 2, imageId });
});

test('a slow check of one share doesn’t decide about the share that was begun meanwhile', async () => {
  const { fake, pass } = await miniWorld('wx');
  share();
  await pass(5000);
  fake.mood = 'is late';
  fake.say('show');
  await pass(1000);
  const next = share();
  await pass(20_000);
  expect(next).toEqual([]);
});

test.each([
  // milliseconds away, chance of a failure, the platform's verdict, number drawn: whether the share counts, kind of
  // failure
  [2999, '0.3', true, 0.9, false, 2],
  [3000, '0.3', true, 0.9, true, null],
  [3000, '0.3', true, 0.3, false, 2],
  [9000, '0.3', false, 0.9, false, 1],
  [9000, '0.3', null, 0.2, false, 0],
  [9000, '0.3', null, 0.9, true, null],
])(
  'a share after %d ms away, with failure chance %s, check %s and draw %d counts: %s',
  async (away, chance, valid, drawn, counts, kind) => {
    const { fake, pass } = await miniWorld('wx', { operations: { sharefail_chance: chance } });
    const check = vi.spyOn(mpsdk.Share, 'checkValidShare');
    if (valid === null) check.mockRejectedValue(new Error('no answer'));
    else check.mockResolvedValue(valid);
    services.random = () => drawn;
    const types = vi.spyOn(vq_common.rule_shareorvideo, 'shareFailType', 'set');
    const heard = share();
    await pass(away);
    fake.say('show');
    await pass(100);
    expect([heard, types.mock.lastCall?.[0] ?? null]).toEqual([[counts ? 'success' : 'fail'], kind]);
  },
);

test('the first share after a start fails if the operators have set that', async () => {
  const { fake, pass } = await miniWorld('qq', { operations: { first_sharefail: '1' } });
  const heard = [];
  for (let i = 0; i < 2; i++) {
    const outcome = share();
    await pass(5000);
    fake.say('show');
    await pass(200);
    heard.push(...outcome);
  }
  expect(heard).toEqual(['fail', 'success']);
});

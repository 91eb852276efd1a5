import { expect, test } from 'vitest';
import { vq_common } from '#src/platform/vq_common';
import { request } from '../native/fixture';
import type { Mood } from './FakeRuntime';
import { miniWorld, type Name, names } from './fixture';

type Game = Awaited<ReturnType<typeof miniWorld>>;

const goods = { price: 6, productId: '105', productName: '礼包', customId: 'order' };

/** What the game does, and of what it hears. */
const deeds: Record<string, (callbacks: Record<string, () => void>, game: Game) => void | Promise<void>> = {
  login: (callbacks) => void vq_common.platform.login(callbacks),
  payment: (callbacks) => void vq_common.platform.requestGamePayment({ ...goods, ...callbacks }),
  async video(callbacks, { fake, pass }) {
    vq_common.platform.showRewardedVideoAd({ code: 'unit', serial: 2, ...callbacks });
    await pass(20_000);
    if (fake.questions('video').length) {
      fake.say('videoClosed', { isEnded: true });
      fake.say('videoClosed', { isEnded: true });
    }
  },
  async share(callbacks, { fake, pass }) {
    vq_common.platform.shareAppMessage(callbacks);
    await pass(5000);
    fake.say('show');
    fake.say('show');
  },
  async recording({ start, close }, { pass }) {
    vq_common.platform.startRecordVideo({ startCb: start });
    await pass(10_000);
    vq_common.platform.stopRecordVideo(close);
  },
  async update({ end }, { fake, pass }) {
    fake.say('ready');
    fake.say('ready');
    await pass(10_000);
    for (const update of fake.updates.splice(0)) if (update === 'update') end!();
  },
};

const video = 'start reward end close';
const nothing = '';

/** What is heard of each deed, and where it differs. */
const table: [deed: string, mood: Mood | 'speaks', heard: string, except?: Partial<Record<Name, string>>][] = [
  ['login', 'speaks', 'success'],
  ['login', 'refuses', 'fail'],
  ['login', 'is silent', 'fail', { huawei: nothing }],
  ['payment', 'speaks', 'success'],
  ['payment', 'refuses', 'fail'],
  ['payment', 'is silent', nothing],
  ['video', 'speaks', video, { huawei: 'reward end close' }],
  ['video', 'refuses', 'error'],
  ['video', 'is silent', 'error'],
  ['share', 'speaks', 'success', { huawei: nothing }],
  ['share', 'refuses', 'success', { huawei: nothing }],
  ['share', 'is silent', nothing],
  ['recording', 'speaks', 'start close', { qq: nothing, huawei: nothing }],
  ['recording', 'refuses', nothing],
  ['recording', 'is silent', nothing],
  ['update', 'speaks', 'end', { qq: nothing, huawei: nothing }],
  ['update', 'refuses', 'end', { qq: nothing, huawei: nothing }],
];

test.each(names)('what comes of everything on %s, however it answers', async (name) => {
  for (const [deed, mood, usual, except] of table) {
    const moods: Mood[] = mood === 'speaks' ? ['answers', 'is late', 'answers twice'] : [mood];
    for (const each of moods) {
      const game = await miniWorld(name);
      // a video has to be there before quick games show it
      vq_common.platform.loadRewardVideoAd({ code: 'unit' });
      await game.pass(100);
      game.fake.mood = each;
      const words = ['success', 'fail', 'start', 'reward', 'end', 'skip', 'error', 'close'] as const;
      const { heard, callbacks } = request(...words);
      await deeds[deed]!(callbacks, game);
      await game.pass(100_000);
      const told = heard.map((word) => [word].flat()[0]).join(' ');
      expect([deed, each, told]).toEqual([deed, each, except?.[name] ?? usual]);
    }
  }
});

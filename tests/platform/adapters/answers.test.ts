import { expect, test } from 'vitest';
import { vq_common } from '#src/platform/vq_common';
import { request } from '../native/fixture';
import type { Mood } from './moods';
import { type Adapter, adapters, adapterWorld } from './world';

type Game = Awaited<ReturnType<typeof adapterWorld>>;

const goods = { price: 6, productId: '105', productName: '礼包', customId: 'order' };

/** What the game asks of a platform, with the callbacks that tell what came of it. */
const deeds: Record<string, (callbacks: Record<string, () => void>, game: Game) => void | Promise<void>> = {
  login: (callbacks) => void vq_common.platform.login(callbacks),
  payment: (callbacks) => void vq_common.platform.requestGamePayment({ ...goods, ...callbacks }),
  async video({ start, ...callbacks }, { fake, pass }) {
    let isShown = false;
    const begun = () => {
      isShown = true;
      start!();
    };
    vq_common.platform.showRewardedVideoAd({ code: 'unit', serial: 2, start: begun, ...callbacks });
    await pass(20_000);
    // quick games don’t tell the beginning
    if (!isShown && !/answers|late/.test(fake.mood)) return;
    for (let i = 0; i < 2; i++) fake.say('videoClosed', { isEnded: true });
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
    for (const update of fake.updates?.splice(0) ?? []) if (update === 'update') end!();
  },
};

type Heard = Partial<Record<Adapter, string>>;

const nothing = '';
const browserVideo = 'start reward close';
const video = { huawei: 'reward end close', web: browserVideo };
/** Expects nothing to be heard on all other adapters, since they lack the operation. */
const onlyOn = (...names: Adapter[]): Heard =>
  Object.fromEntries(adapters.filter((name) => !names.includes(name)).map((name) => [name, nothing]));
const sharing = onlyOn('wx', 'tt', 'qq');
const complete = onlyOn('wx', 'tt');

/** What is heard of each deed, and where it differs. */
const table: [deed: string, mood: Mood | 'speaks' | 'speaks once', heard: string, except?: Heard][] = [
  ['login', 'speaks', 'success'],
  ['login', 'refuses', 'fail', { web: 'success' }],
  // these ask the player, who may take a while
  ['login', 'is silent', 'fail', { huawei: nothing, android: nothing, ios: nothing, web: 'success' }],
  ['payment', 'speaks', 'success'],
  ['payment', 'refuses', 'fail', { web: 'success' }],
  ['payment', 'is silent', nothing, { web: 'success' }],
  ['video', 'speaks once', 'start reward end close', video],
  // apps may tell that a video broke off
  ['video', 'answers twice', 'start reward end close', { ...video, android: 'start error', ios: 'start error' }],
  ['video', 'refuses', 'error', { web: browserVideo }],
  ['video', 'is silent', 'error', { web: browserVideo }],
  ['share', 'speaks', 'success', sharing],
  ['share', 'refuses', 'success', sharing],
  ['share', 'is silent', 'success', sharing],
  ['recording', 'speaks', 'start close', complete],
  ['recording', 'refuses', nothing],
  ['recording', 'is silent', nothing],
  ['update', 'speaks', 'end', complete],
  ['update', 'refuses', 'end', complete],
];

const moodsOf = (mood: (typeof table)[number][1]): Mood[] => {
  if (mood === 'speaks') return ['answers', 'is late', 'answers twice'];
  return mood === 'speaks once' ? ['answers', 'is late'] : [mood];
};

test.each(adapters)('every operation on %s calls back as expected, however the runtime answers', async (name) => {
  for (const [deed, mood, usual, except] of table) {
    for (const each of moodsOf(mood)) {
      const game = await adapterWorld(name);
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

import { expect, test } from 'vitest';
import { gg } from '#src/framework/gg';
import type { vq_platform_interface } from '#src/platform/adapters/vq_platform_interface';
import { vq_common } from '#src/platform/vq_common';
import { request } from '../native/fixture';
import type { Mood } from './moods';
import { adapters, adapterWorld } from './world';

type Operation = keyof vq_platform_interface & keyof typeof vq_common.platform;
type Callbacks = ReturnType<typeof request<string>>['callbacks'];

/** Values for the operations that take more than a record of callbacks. */
const values: Partial<Record<Operation, (callbacks: Callbacks) => unknown[]>> = {
  delHistoryRes: ({ success }) => [success],
  setClipboardData: ({ success, fail, complete }) => ['text', success, fail, complete],
  saveImageToPhotosAlbum: ({ success, fail, complete }) => ['path', success, fail, complete],
  requestSubscribeMessage: ({ success, fail, complete }) => [['id'], success, fail, complete],
  requestSubscribeSystemMessage: ({ success, fail }) => [['new', 'old'], success, fail],
  stopRecordVideo: ({ success }) => [success],
  pauseRecordVideo: ({ success }) => [success],
  resumeRecordVideo: ({ success }) => [success],
  showToast: () => ['text'],
  retopBannerAd: () => ['unit', 1],
  reOffXBannerAd: () => ['unit', 1],
  refreshBannerAd: () => ['unit'],
  finishOrder: () => ['new'],
  getGameClubData: () => [[1]],
  openPage: () => ['link'],
  checkScene: () => ['sidebar'],
  navigateToScene: () => ['sidebar'],
};

/** Groups of callbacks: a request gets one of each group at most. */
const outcomes = [
  ['success', 'fail'],
  ['reward', 'skip', 'error'],
  ['loadsuccess', 'loadfail'],
];

const words = [...outcomes.flat(), 'complete', 'start', 'end', 'close', 'click', 'sucess', 'startCb', 'errorCb'];
const happenings = ['videoClosed', 'adLoaded', 'adClosed', 'adError', 'bannerLoaded', 'bannerError', 'tap', 'show'];

/** Every operation that the game can call. */
function operations(): Operation[] {
  const found = new Set<string>();
  for (let level = vq_common.platform as object; level !== Object.prototype; level = Object.getPrototypeOf(level)) {
    for (const [name, { value }] of Object.entries(Object.getOwnPropertyDescriptors(level))) {
      if (typeof value === 'function' && !/^(_|constructor|setServer|playRewarded|refreshRound)/.test(name))
        found.add(name);
    }
  }
  return [...found] as Operation[];
}

const moods: (Mood | 'is old')[] = ['answers', 'answers twice', 'refuses', 'is silent', 'is old'];

test.each(adapters)('no operation of %s answers twice or leaves anything locked', async (name) => {
  for (const mood of moods) {
    // a share in place of a failed video would reward after the error
    const { fake, pass } = await adapterWorld(name, { isOld: mood === 'is old', operations: { share_amount: '0' } });
    if (mood !== 'is old') fake.mood = mood;
    const locks = new Set<string>();
    Object.assign(gg.tzUtils, {
      isHaveBlock: () => true,
      showBlock: async (_tag: number, _at: null, seconds: number) => void (seconds || locks.add('block')),
      hideBlock: () => void locks.delete('block'),
      showWindowLoading: () => void locks.add('loading'),
      hideWindowLoading: () => void locks.delete('loading'),
    });
    const all = operations();
    expect(all.length).toBeGreaterThan(80);
    for (const operation of all) {
      const { heard, callbacks } = request(...words);
      const goods = { customId: 'order', productId: '105' };
      const record = { code: 'unit', serial: 2, sources: [], pkgname: 'a', pkgnamelist: ['a'], ...goods, ...callbacks };
      const run = vq_common.platform[operation] as (...values: unknown[]) => unknown;
      const answer = run.apply(vq_common.platform, values[operation]?.(callbacks) ?? [record]);
      if (answer instanceof Promise) answer.catch(() => {});
      await pass(20_000);
      for (const happening of [...happenings, ...happenings]) fake.say(happening);
      await pass(1000);
      const told = heard.map((word) => String([word].flat()[0]));
      const doubled = told.filter((word, i) => told.indexOf(word) !== i);
      const contrary = outcomes.filter((group) => group.filter((word) => told.includes(word)).length > 1);
      expect([operation, mood, doubled, contrary]).toEqual([operation, mood, [], []]);
    }
    await pass(60_000);
    expect([...locks]).toEqual([]);
  }
});

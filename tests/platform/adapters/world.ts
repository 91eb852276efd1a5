import { vq_common } from '#src/platform/vq_common';
import { platformWorld } from '../fixture';
import { miniWorld, type Name, names } from '../mini/fixture';
import { FakeApp } from '../native/FakeApp';
import { nativeWorld, type Os } from '../native/fixture';
import type { Mood } from './moods';

export type Adapter = Name | Os | 'web';
export const adapters: Adapter[] = [...names, 'android', 'ios', 'web'];

export interface Fake {
  mood: Mood;
  /** Tells the game of an event that it hasn't asked for. */
  say(event: string, value?: object): void;
  /** What the player would see of updates. */
  readonly updates?: string[];
}

interface World {
  /** Whether the runtime lacks everything that an old one may lack. */
  isOld?: boolean;
  operations?: Record<string, string>;
}

/** The game on any of its runtimes, started but not logged in. */
export async function adapterWorld(name: Adapter, { isOld, operations }: World = {}) {
  switch (name) {
    case 'web': {
      const game = platformWorld();
      vq_common.init('7', '7');
      await game.pass(100);
      // browsers do everything by themselves
      return { ...game, fake: { mood: 'answers', say() {} } as Fake };
    }
    case 'android':
    case 'ios': {
      const app = new FakeApp();
      const game = await nativeWorld(name, { app, alone: isOld, operations });
      game.server.answer('shop/receiptVerifyAppIosV1', {});
      return { ...game, fake: app as Fake };
    }
    default: {
      const game = await miniWorld(name, { isOld, operations });
      return { ...game, fake: game.fake as Fake };
    }
  }
}

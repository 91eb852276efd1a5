import { expect, vi } from 'vitest';
import { settled } from '#src/engine/headless/Headless';
import { gg } from '#src/framework/gg';
import type { NativeBridge } from '#src/platform/host';
import type { Platform } from '#src/platform/records/Platform';
import { mpsdk } from '#src/platform/sdk/current';
import { vq_common } from '#src/platform/vq_common';
import type { Answers } from '#tests/kit/answer';
import { platformWorld } from '../fixture';
import type { FakeApp } from './FakeApp';

export type Os = 'android' | 'ios';

interface World {
  platform?: Partial<Platform>;
  upper?: Answers;
  operations?: Record<string, string>;
  /** Whether the game runs outside of the app. */
  alone?: boolean;
  app?: FakeApp;
}

const TEXT = '(Ljava/lang/String;)';

type Heard = (method: string, values: unknown[]) => string | undefined;

/** The bridge into an app. `heard` gets the method's name without the prefix that all share. */
export const bridgeTo = (os: Os, heard: Heard): NativeBridge => ({
  callStaticMethod(className, name, ...values) {
    expect(className).toBe(os === 'ios' ? 'NativeBridge' : 'core/JSBridge');
    const method = name.replace('vq_jsbridge_', '').replace(/:.*/, '');
    const isSigned = String(values[0]).startsWith('(');
    // whether a text follows has to fit the signature
    if (isSigned) expect(values.length).toBe(String(values[0]).startsWith(TEXT) ? 2 : 1);
    return heard(method, isSigned ? values.slice(1) : values);
  },
});

/** The game inside an app; without `app` the test answers by hand. */
export async function nativeWorld(os: Os, { operations, alone, app, ...world }: World = {}) {
  const calls: { method: string; values: unknown[] }[] = [];
  const immediate: Record<string, string> = {};
  const bridge = bridgeTo(os, (method, values) => {
    calls.push({ method, values });
    app?.hear(method, values[0]);
    return immediate[method];
  });
  const game = platformWorld({
    ...world,
    host: { runtime: 'native', os, bridge: alone ? undefined : bridge },
    platform: { isWeb: false, isNative: true, ...world.platform },
  });
  const window = { isUp: false };
  Object.assign(gg.tzUtils, {
    showWindowLoading: () => Object.assign(window, { isUp: true }),
    hideWindowLoading: () => Object.assign(window, { isUp: false }),
  });
  if (operations) game.server.operations = operations;
  game.server.answer('userInfo/getOpenIdV1', {});
  const reports = vi.spyOn(mpsdk.Report, 'reportEvent');
  vq_common.init('7', 'path');
  await game.pass(100);

  /** The app answers on one of the game's entries. */
  async function answer(entry: string, value: unknown = '') {
    const answered = (globalThis as Record<string, unknown>)[`vq_jsbridge_${entry}`];
    if (typeof answered !== 'function') throw new Error(`nobody waits on ${entry}`);
    answered(typeof value === 'string' ? value : JSON.stringify(value));
    await settled();
  }
  const sent = (method: string) =>
    calls.filter((call) => call.method === method).map(({ values }) => readable(values[0]));
  return { ...game, calls, sent, answer, immediate, window, reports };
}

function readable(value: unknown): unknown {
  try {
    return JSON.parse(String(value));
  } catch {
    return value;
  }
}

/** A request that keeps the order of its answers. */
export function request<N extends string>(...names: N[]) {
  const heard: unknown[] = [];
  const callbacks = Object.fromEntries(
    names.map((name) => [name, (...values: unknown[]) => void heard.push(values.length ? [name, ...values] : name)]),
  ) as Record<N, (...values: unknown[]) => void>;
  return { heard, callbacks };
}

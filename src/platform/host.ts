import { services } from '#engine';
import { leavePage, restartPage } from '#src/engine/browser/restart';
import type { MiniGameRuntime, SystemInfo } from './adapters/mini/Runtime';
import { deployment } from './records/deployment';

export type { MiniGameRuntime, SystemInfo };

/** The engine's way into a native host app. */
export interface NativeBridge {
  callStaticMethod(className: string, method: string, ...values: unknown[]): unknown;
}

/**
 * The machine and the runtime that the game runs on. The values are read at each use; tests set a host of their own.
 */
export interface Host {
  readonly runtime: 'browser' | 'wxgame' | 'ttgame' | 'huaweigame' | 'native';
  readonly os: 'ios' | 'android' | 'windows' | 'macos' | 'linux' | 'unknown';
  readonly pageAddress: string;
  readonly wx?: MiniGameRuntime;
  readonly qq?: MiniGameRuntime;
  readonly tt?: MiniGameRuntime;
  /** The Huawei quick games' global. */
  readonly qg?: MiniGameRuntime;
  readonly bridge?: NativeBridge;
  /** The visible stage in design units. */
  readonly stageWidth: number;
  readonly stageHeight: number;
  /** Starts the game afresh, with nothing left in memory. */
  reload(): void;
  /** Ends the game but leaves a way back. Only in browsers, where there is nothing behind the game to return to. */
  rest?(): void;
}

const systems: [Host['os'], RegExp][] = [
  ['ios', /iPhone|iPad|iPod/],
  ['android', /Android/],
  ['windows', /Windows/],
  ['macos', /Mac OS/],
  ['linux', /Linux|X11/],
];

const global = (name: string) => (globalThis as Record<string, unknown>)[name] as object | undefined;

/** Returns the runtime in a global variable; undefined when the variable only happens to have the name. */
function runtimeAt(name: string): MiniGameRuntime | undefined {
  const runtime: MiniGameRuntime | undefined = global(name);
  return runtime?.getSystemInfo ? runtime : undefined;
}

const running: Host = {
  get runtime() {
    if (this.tt) return 'ttgame';
    if (this.qq) return 'wxgame';
    if (this.qg) return 'huaweigame';
    if (this.wx) return 'wxgame';
    return this.bridge ? 'native' : 'browser';
  },
  get wx() {
    return runtimeAt('wx');
  },
  get qq() {
    return runtimeAt('qq');
  },
  get tt() {
    return runtimeAt('tt');
  },
  get qg() {
    return runtimeAt('qg');
  },
  get os() {
    const device = miniGame()?.getSystemInfoSync?.().platform?.toLowerCase();
    if (device) return systems.find(([name]) => name.startsWith(device))?.[0] ?? 'unknown';
    const agent = globalThis.navigator?.userAgent ?? '';
    const os = systems.find(([, words]) => words.test(agent))?.[0] ?? 'unknown';
    // tablets may report a desktop system, but the apps run only on Android and iOS
    return this.bridge && os !== 'android' ? 'ios' : os;
  },
  get bridge() {
    return global(deployment.nativeBridge) as NativeBridge | undefined;
  },
  get pageAddress() {
    return globalThis.location?.href ?? '';
  },
  get stageWidth() {
    return services.screen.width;
  },
  get stageHeight() {
    return services.screen.height;
  },
  /** Mini-games have no page to load again: they end, and the player opens them again. */
  reload() {
    const runtime = miniGame();
    if (runtime) (runtime.exitMiniProgram ?? runtime.exitApplication)?.call(runtime, {});
    else void restartPage();
  },
  get rest() {
    return this.runtime === 'browser' ? leavePage : undefined;
  },
};

const miniGame = () => running.tt ?? running.qq ?? running.qg ?? running.wx;

export let host: Host = running;

/** Without an argument, goes back to the real host. */
export function setHost(next: Host = running): void {
  host = next;
}

/** The value of the page address's nth parameter, whatever its name; "" when there is none. */
export function pageValue(index: number): string {
  const query = host.pageAddress.split('#')[0]!.split('?')[1];
  return [...new URLSearchParams(query).values()][index] ?? '';
}

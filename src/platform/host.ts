import { services } from '#engine';
import { leavePage, restartPage } from '#src/engine/browser/restart';
import type { SocketTask } from '#src/network/socket/transports/SocketTask';
import { deployment } from './records/deployment';
import type { InnerAudioContext } from './sound/InnerAudio';

export interface SystemInfo {
  platform?: string;
  model?: string;
  SDKVersion?: string;
  screenWidth: number;
  screenHeight: number;
  windowHeight?: number;
  pixelRatio?: number;
}

/** The global object of a mini-game runtime, as far as the layer itself uses it. */
export interface RuntimeGlobal {
  getSystemInfo?: unknown;
  getSystemInfoSync?(): SystemInfo;
  getLaunchOptionsSync?(): object;
  env?: { USER_DATA_PATH?: string };
  createInnerAudioContext?(): InnerAudioContext;
  setInnerAudioOption?(option: { mixWithOther: boolean; obeyMuteSwitch: boolean }): void;
  connectSocket?(options: { url: string }): SocketTask;
}

/** The engine's way into a native host app. */
export interface NativeBridge {
  callStaticMethod(className: string, method: string, ...values: unknown[]): unknown;
}

/** What the machine is that the game runs on. Read afresh at every question; a test hands in its own. */
export interface Host {
  readonly runtime: 'browser' | 'wxgame' | 'ttgame' | 'huaweigame' | 'native';
  readonly os: 'ios' | 'android' | 'windows' | 'macos' | 'linux' | 'unknown';
  readonly pageAddress: string;
  readonly wx?: RuntimeGlobal;
  readonly qq?: RuntimeGlobal;
  readonly tt?: RuntimeGlobal;
  /** The Huawei quick games' global. */
  readonly qg?: RuntimeGlobal;
  readonly bridge?: NativeBridge;
  /** The visible stage in design units. */
  readonly stageWidth: number;
  readonly stageHeight: number;
  /** Starts the game afresh, with nothing left in memory. */
  reload(): void;
  /** Ends the game but leaves a way back; only where nothing else is behind the game. */
  rest?(): void;
}

const systems: [Host['os'], RegExp][] = [
  ['ios', /iPhone|iPad|iPod/],
  ['android', /Android/],
  ['windows', /Windows/],
  ['macos', /Mac OS/],
  ['linux', /Linux|X11/],
];

/** Where the game runs by itself: in a browser, or inside one of the apps. */
const running: Host = {
  get runtime() {
    return this.bridge ? 'native' : 'browser';
  },
  get os() {
    const agent = globalThis.navigator?.userAgent ?? '';
    const os = systems.find(([, words]) => words.test(agent))?.[0] ?? 'unknown';
    // tablets like to pass for desktops, but there are only two apps
    return this.bridge && os !== 'android' ? 'ios' : os;
  },
  get bridge() {
    return (globalThis as Record<string, unknown>)[deployment.nativeBridge] as NativeBridge | undefined;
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
  reload: () => void restartPage(),
  get rest() {
    return this.bridge ? undefined : leavePage;
  },
};

export let host: Host = running;

/** Without an argument, where the game really runs. */
export function setHost(next: Host = running): void {
  host = next;
}

/** The value of the page address's nth parameter, whatever its name; "" when there is none. */
export function pageValue(index: number): string {
  const query = host.pageAddress.split('#')[0]!.split('?')[1];
  return [...new URLSearchParams(query).values()][index] ?? '';
}

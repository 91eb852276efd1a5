import { services, wait } from '../core/services';
import { fetchData } from './fetchData';
import { showPageNotice } from './pageNotice';

/** In the address, since browsers load pages again by themselves: such a page must stay quiet as well. */
const AWAY = '#away';
const PATIENCE_MS = 5000;
const RETRY_MS = 1000;
const MOST_DOUBLINGS = 4;
const VAIN_STARTS = 'vainStarts';

let isRestarting = false;

/** Loads the page anew as soon as the server answers; the browser's own error page would be a dead end. */
export async function restartPage(): Promise<void> {
  if (isRestarting) return;
  isRestarting = true;
  while (!(await isServerThere())) {
    showPageNotice('连接不上服务器，恢复后会自动重新开始');
    await wait(RETRY_MS);
  }
  await forgetLosses();
  location.reload();
}

/**
 * For what no game can start without. Browsers remember a module that couldn't be had until the page is loaded again, so
 * asking for it once more would be in vain.
 */
export async function loadCode<T>(load: () => Promise<T>): Promise<T> {
  try {
    const code = await load();
    services.store.removeItem(VAIN_STARTS);
    return code;
  } catch (error) {
    console.error(error);
    showPageNotice();
    // Before the pause, since many load the page anew themselves.
    void forgetLosses();
    const starts = Number(services.store.getItem(VAIN_STARTS));
    services.store.setItem(VAIN_STARTS, String(starts + 1));
    // A file that is missing on the server is missing for all players, who would ask for it together.
    await wait(RETRY_MS * 2 ** Math.min(starts, MOST_DOUBLINGS));
    await restartPage();
    return new Promise(() => {});
  }
}

/** Code that can't be had. Many can do without it; whoever has to tell the player of it calls `told`. */
export class LostCode extends Error {
  constructor(
    cause: unknown,
    readonly told: () => void,
  ) {
    super(String(cause), { cause });
  }
}

/**
 * The same for code that comes later: a player who is told once more that he can't have it gets a new page. If that one can't
 * have it either, it may never come: then he has to be told twice as often until the next.
 */
export function renewing<T>(name: string, load: () => Promise<T>): () => Promise<T> {
  const key = `newPagesFor ${name}`;
  let times = 0;
  const told = async (): Promise<void> => {
    const pages = Number(services.store.getItem(key));
    times++;
    // While the server is away, the page that is open is worth more.
    if (times < 2 ** Math.min(pages + 1, MOST_DOUBLINGS) || !(await isServerThere())) return;
    services.store.setItem(key, String(pages + 1));
    await restartPage();
  };
  return async () => {
    try {
      const code = await load();
      services.store.removeItem(key);
      return code;
    } catch (error) {
      throw new LostCode(error, () => void told());
    }
  };
}

/** Puts a quiet page in the game's place, from which the player may come back. */
export function leavePage(): void {
  location.replace(AWAY);
  void restartPage();
}

/** Never resolves on a page that was left: there the player reads why, and starts the game again if he likes. */
export function wantedPage(): Promise<void> {
  if (location.hash !== AWAY) return Promise.resolve();
  showPageNotice('账号已在其他窗口或其他设备登录，点击这里回到游戏', () => {
    history.replaceState(null, '', location.pathname + location.search);
    void restartPage();
  });
  return new Promise(() => {});
}

/**
 * What Safari has fetched ahead in vain fails in the new page, too, unless it lies in the cache by then. Everything else
 * does already.
 */
async function forgetLosses(): Promise<void> {
  const ahead = document.querySelectorAll<HTMLLinkElement>('link[rel=modulepreload]');
  // Whole files: what is cut off by the new page doesn't stay in the cache.
  await Promise.allSettled([...ahead].map(({ href }) => fetchData(href)));
}

async function isServerThere(): Promise<boolean> {
  try {
    const { ok } = await fetch(location.href, { cache: 'no-store', signal: AbortSignal.timeout(PATIENCE_MS) });
    return ok;
  } catch {
    return false;
  }
}

import { services, wait } from '../core/services';
import { fetchData } from './fetchData';
import { showPageNotice } from './pageNotice';

/**
 * Marks a page that was left because the account is used elsewhere. It is a part of the address, as browsers reload
 * pages by themselves, and a reloaded page must stay quiet as well.
 */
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
 * Loads code without which the game can't start, and reloads the page if that fails. Importing the code again would be
 * in vain: until a reload, browsers remember that a module couldn't be loaded.
 */
export async function loadCode<T>(load: () => Promise<T>): Promise<T> {
  try {
    const code = await load();
    services.store.removeItem(VAIN_STARTS);
    return code;
  } catch (error) {
    console.error(error);
    showPageNotice();
    // Before the pause, since many players reload the page themselves.
    void forgetLosses();
    const starts = Number(services.store.getItem(VAIN_STARTS));
    services.store.setItem(VAIN_STARTS, String(starts + 1));
    // A file that is missing on the server is missing for all players, who would ask for it together.
    await wait(RETRY_MS * 2 ** Math.min(starts, MOST_DOUBLINGS));
    await restartPage();
    return new Promise(() => {});
  }
}

/**
 * Thrown when code can't be loaded. Many callers can do without it; a caller that has to tell the player calls `told`.
 */
export class LostCode extends Error {
  constructor(
    cause: unknown,
    readonly told: () => void,
  ) {
    super(String(cause), { cause });
  }
}

/**
 * Like `loadCode`, for code that is loaded later. The page is reloaded when the player is told for the second time that
 * the code is missing. If the new page can't load it either, it may never come: then each reload takes twice as many
 * messages as the one before.
 */
export function renewing<T>(name: string, load: () => Promise<T>): () => Promise<T> {
  const key = `newPagesFor ${name}`;
  let times = 0;
  const told = async (): Promise<void> => {
    const pages = Number(services.store.getItem(key));
    times++;
    // While the server doesn't answer, the open page is worth more than a new one.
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

/** Replaces the game by a quiet page, from which the player can come back to it. */
export function leavePage(): void {
  location.replace(AWAY);
  void restartPage();
}

/**
 * Resolves at once, except on a page that was left (see `leavePage`): there the player reads why, and can start the
 * game again.
 */
export function wantedPage(): Promise<void> {
  if (location.hash !== AWAY) return Promise.resolve();
  showPageNotice('账号已在其他窗口或其他设备登录，点击这里回到游戏', () => {
    history.replaceState(null, '', location.pathname + location.search);
    void restartPage();
  });
  return new Promise(() => {});
}

/**
 * Fetches the preloaded modules again: those that failed in Safari also fail in the new page, unless they lie in the
 * cache by then. Everything else is cached already.
 */
async function forgetLosses(): Promise<void> {
  const ahead = document.querySelectorAll<HTMLLinkElement>('link[rel=modulepreload]');
  // Waits for whole files: a download that the reload cuts off isn't cached.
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

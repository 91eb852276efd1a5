import { deployment } from '#src/platform/records/deployment';
import type { Account } from './Account';

const LONGEST_NICK = 32;
const LONGEST_ADDRESS = 500;
const HEAD = /^\d+\.png$/;

/** One of the game's own pictures, or one on a host that is trusted: all who meet the player fetch it. */
export function mayBeShown(avatar: string): boolean {
  const { avatarHosts, platform } = deployment;
  const heads = platform.cdnHeadIconUrl ?? '';
  if (avatar.startsWith(heads) && HEAD.test(avatar.slice(heads.length))) return true;
  if (avatar.length > LONGEST_ADDRESS || !URL.canParse(avatar)) return false;
  const { hostname, protocol } = new URL(avatar);
  return protocol === 'https:' && avatarHosts.some((host) => `.${hostname}`.endsWith(`.${host}`));
}

/** What others see of the player. Empty or unfit parts stay as they are. */
export function changeProfile(account: Account, nick: string, avatar: string): void {
  // not in the middle of a character
  if (nick) account.nick = nick.slice(0, LONGEST_NICK).replace(/[\ud800-\udbff]$/, '');
  if (mayBeShown(avatar)) account.avatar = avatar;
}

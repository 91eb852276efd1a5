import { deployment } from '#src/platform/records/deployment';
import type { Account } from './Account';

const LONGEST_NICK = 32;
const LONGEST_ADDRESS = 500;
const HEAD = /^\d+\.png$/;

/** Whether a picture is one of the game's own or on a trusted host: the clients of all who meet the player fetch it. */
export function mayBeShown(avatar: string): boolean {
  const { avatarHosts, platform } = deployment;
  const heads = platform.cdnHeadIconUrl ?? '';
  if (avatar.startsWith(heads) && HEAD.test(avatar.slice(heads.length))) return true;
  if (avatar.length > LONGEST_ADDRESS || !URL.canParse(avatar)) return false;
  const { hostname, protocol } = new URL(avatar);
  return protocol === 'https:' && avatarHosts.some((host) => `.${hostname}`.endsWith(`.${host}`));
}

/** Changes the name and the picture that others see. An empty name or an unfit picture changes nothing. */
export function changeProfile(account: Account, nick: string, avatar: string): void {
  // don't cut a character in half
  if (nick) account.nick = nick.slice(0, LONGEST_NICK).replace(/[\ud800-\udbff]$/, '');
  if (mayBeShown(avatar)) account.avatar = avatar;
}

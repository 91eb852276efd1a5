import { BlockList, isIP } from 'node:net';
import { deployment } from '#src/platform/records/deployment';

const ownMachine = new BlockList();
ownMachine.addSubnet('127.0.0.0', 8);
ownMachine.addAddress('::1', 'ipv6');

/** Whether only this machine itself can reach the address. */
export function isPrivate(host: string): boolean {
  const kind = isIP(host);
  return kind ? ownMachine.check(host, kind === 4 ? 'ipv4' : 'ipv6') : host.toLowerCase() === 'localhost';
}

/**
 * The open ids of testers, who may change their own records at will: players who open the page with `?player=tester`.
 * That takes no password, so a server for others has no testers, whether it is reached directly or by one of `names`
 * through a proxy.
 */
export const testersAt = (host: string, names: readonly string[] = []): readonly string[] =>
  isPrivate(host) && names.length === 0 ? [`${deployment.debugOpenId}tester`] : [];

const tools: readonly string[] = ['rune/addRunes', 'setPlantBasicInfo', 'fight'];

/** Whether only testers may send this path. For all other players it doesn't exist. */
export const isForTesters = (path: string): boolean => path.startsWith('gm/') || tools.includes(path);

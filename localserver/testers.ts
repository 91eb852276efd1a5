import { BlockList, isIP } from 'node:net';
import { deployment } from '#src/platform/records/deployment';

const ownMachine = new BlockList();
ownMachine.addSubnet('127.0.0.0', 8);
ownMachine.addAddress('::1', 'ipv6');

/** Does this address answer no other machine? */
export function isPrivate(host: string): boolean {
  const kind = isIP(host);
  return kind ? ownMachine.check(host, kind === 4 ? 'ipv4' : 'ipv6') : host.toLowerCase() === 'localhost';
}

/**
 * The open ids of those who may change their own records at will: who opens the page with `?player=tester`. That takes no
 * password, so a server for others has none: neither one that they reach, nor one that a proxy shows them under a name.
 */
export const testersAt = (host: string, names: readonly string[] = []): readonly string[] =>
  isPrivate(host) && names.length === 0 ? [`${deployment.debugOpenId}tester`] : [];

const tools: readonly string[] = ['rune/addRunes', 'setPlantBasicInfo', 'fight'];

/** For everybody else these paths don't exist. */
export const isForTesters = (path: string): boolean => path.startsWith('gm/') || tools.includes(path);

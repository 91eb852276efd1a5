import { BlockList, isIP } from 'node:net';
import { deployment } from '#src/platform/records/deployment';

const ownMachine = new BlockList();
ownMachine.addSubnet('127.0.0.0', 8);
ownMachine.addAddress('::1', 'ipv6');

/** Can a server with this `HOST` be reached from no other machine? */
function isPrivate(host: string): boolean {
  const kind = isIP(host);
  return kind ? ownMachine.check(host, kind === 4 ? 'ipv4' : 'ipv6') : host.toLowerCase() === 'localhost';
}

/**
 * The open ids of those who may change their own records at will: who opens the page with `?player=tester`. That takes no
 * password, so a server for others has none.
 */
export const testersAt = (host: string): readonly string[] =>
  isPrivate(host) ? [`${deployment.debugOpenId}tester`] : [];

const tools: readonly string[] = ['rune/addRunes', 'setPlantBasicInfo', 'fight'];

/** For everybody else these paths don't exist. */
export const isForTesters = (path: string): boolean => path.startsWith('gm/') || tools.includes(path);

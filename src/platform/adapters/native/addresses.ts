import type { OperationsMap } from '#src/network/messages/http';
import { platform } from '../../records/current';
import { mpsdk } from '../../sdk/current';

/**
 * Takes the servers' addresses from the operations configuration, since installed apps may know old ones. They take the
 * place of the test server that the login has chosen, too.
 */
export function useServersOf(map: OperationsMap): void {
  mpsdk.Hack.switchGFDomain(Number(map.defense_type || 1));
  const { socketUrl, serverURL, outTestServerUrl } = map;
  if (socketUrl) platform.socketUrl = socketUrl;
  if (serverURL) Object.assign(platform, { serverURL: `${serverURL}data/`, serverURL1: `${serverURL}data2/` });
  if (!outTestServerUrl) return;
  platform.outTestServerUrl = `${outTestServerUrl}data/`;
  platform.outTestServerUrl1 = `${outTestServerUrl}data2/`;
}

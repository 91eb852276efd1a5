import type { Platform } from './Platform';

/** The bases of a game-server context; the hosts before them come from the deployment. */
export function useGameServer(record: Platform, context: string): void {
  record.serverURL = record.localServerUrl = record.outTestServerUrl = `${context}/data/`;
  record.serverURL1 = record.localServerUrl1 = record.outTestServerUrl1 = `${context}/data2/`;
}

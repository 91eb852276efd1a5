import type { Platform } from './Platform';

/**
 * Sets the record's server addresses to paths of a game-server context, without a host. The deployment's settings may
 * replace them.
 */
export function useGameServer(record: Platform, context: string): void {
  record.serverURL = record.localServerUrl = record.outTestServerUrl = `${context}/data/`;
  record.serverURL1 = record.localServerUrl1 = record.outTestServerUrl1 = `${context}/data2/`;
}

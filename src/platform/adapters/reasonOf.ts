import { loggable } from '#src/network/requests/replies';

/** Why something failed, for the log: the runtimes and the platform's own object say it in plain records. */
export function reasonOf(error: unknown): string {
  if (error instanceof Error || typeof error !== 'object' || !error) return String(error);
  try {
    return loggable(error);
  } catch {
    return String(error);
  }
}

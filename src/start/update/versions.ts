/**
 * Compares two versions: below 0, the remote one is newer. A remote version with more parts is newer than the same one
 * with fewer.
 */
export function compareVersions(local: string, remote: string): number {
  const [ours, theirs] = [local.split('.'), remote.split('.')];
  for (const [i, part] of ours.entries()) {
    const by = Number.parseInt(part, 10) - Number.parseInt(theirs[i] ?? '0', 10);
    if (by) return by;
  }
  return theirs.length > ours.length ? -1 : 0;
}

export const megabytes = (bytes: number): string => `${(bytes / 1024 / 1024).toFixed(1)}M`;

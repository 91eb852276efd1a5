import { mpsdk } from '#src/platform/sdk/current';
import type { RunSave } from '#src/player/record/RunSave';

/** What decides whether a stored run can go on. Runs of old versions lack some of it. */
type KeptRun = Partial<RunSave> & {
  jbNum?: number;
  version?: string;
};

/** The oldest version whose stored runs can go on. */
const OLDEST = '1.0.19';

export function canGoOn({ roundData, jbNum, lifeNum, version }: KeptRun): boolean {
  const isWhole = roundData != null && jbNum != null && lifeNum != null;
  return isWhole && !!version && mpsdk.utils.compareVersionTx(version, OLDEST) >= 0;
}

import type { PanelRecord } from '../contracts';
import { PanelView } from '../panels/BundleConfigs';

export interface SplitPath {
  bundle: string;
  /** The path inside the bundle. */
  panel: string;
}

/** Splits `[cache prefix] bundle / inner path`. */
export function getPanelBundleNameByPath(path: string): SplitPath {
  const prefix = [PanelView.CachView, PanelView.UnCachView].find((p) => path.startsWith(p)) ?? '';
  return splitAtBundle(path.slice(prefix.length));
}

export const getPanelBundleName = (record: PanelRecord): SplitPath => getPanelBundleNameByPath(record.prefabPath);

/** Like `getPanelBundleNameByPath`, for paths without a cache prefix. */
export function splitAtBundle(path: string): SplitPath {
  const slash = path.indexOf('/');
  if (slash < 0) return { bundle: path, panel: '' };
  return { bundle: path.slice(0, slash), panel: path.slice(slash + 1) };
}

import { LostCode } from '#src/engine/browser/restart';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { keepTrying } from './keepTrying';

/** Loads a panel without which the game can't go on: tries until it succeeds. */
export function loadForSure(panel: PanelRecord): Promise<unknown> {
  return keepTrying(
    () => gg.panelRouter.loadAsync(panel),
    (error) => tellLoadFailure(panel.prefabPath, error),
  );
}

/** Logs the error and tells the player. Always returns false. */
export function tellLoadFailure(path: string, error: unknown): false {
  console.error(path, error);
  gg.tzUtils.showToast('网络差或资源加载失败');
  if (error instanceof LostCode) error.told();
  return false;
}

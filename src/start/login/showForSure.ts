import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { keepTrying } from '../keepTrying';

/** Loads the panel until it comes, since the start can't go on without it. `loaded` runs before it shows. */
export async function showForSure<D>(
  panel: PanelRecord<D>,
  data?: NoInfer<D>,
  loaded?: () => void,
  closed?: () => void,
): Promise<void> {
  await keepTrying(
    () => gg.panelRouter.loadAsync(panel),
    (error) => {
      console.error(panel.prefabPath, error);
      gg.tzUtils.showToast('网络差或资源加载失败');
    },
  );
  loaded?.();
  gg.panelRouter.show({ panel, data }, closed);
}

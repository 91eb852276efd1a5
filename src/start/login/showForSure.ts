import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { loadForSure } from '../loadForSure';

/** Loads the panel until it comes, since the start can't go on without it. `loaded` runs before it shows. */
export async function showForSure<D>(
  panel: PanelRecord<D>,
  data?: NoInfer<D>,
  loaded?: () => void,
  closed?: () => void,
): Promise<void> {
  await loadForSure(panel);
  loaded?.();
  gg.panelRouter.show({ panel, data }, closed);
}

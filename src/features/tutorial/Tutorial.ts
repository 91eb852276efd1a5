import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { Guide } from '#src/upper/Guide';
import type { GuideNew } from './GuideNew';

/** The tutorial for newcomers, as other parts of the game see it. Tells which step the overlay shows. */
export class Tutorial extends Guide {
  override readonly isTeaching = true;

  override getGuideType(): GUIDETYPE {
    return overlay()?.getGuideType() ?? GUIDETYPE.NONE;
  }
  override getGuideStep(): number {
    return overlay()?.getGuideStep() ?? -1;
  }
}

function overlay(): GuideNew | null {
  const { GuideNew: panel } = PanelConfigs;
  if (!gg.panelRouter.isShow({ panel })) return null;
  return gg.panelRouter.getPanel(panel)?.getComponent<GuideNew>('GuideNew') ?? null;
}

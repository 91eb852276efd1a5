import { ActionPlant } from '#src/enums/ActionPlant';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { plantRows } from '#src/player/plants/plantRows';
import { upper } from '#src/upper/index';
import { CultivateMgr } from './CultivateMgr';

/** The plant that the tutorial on the screen is about. */
export function guidedPlant(): number | undefined {
  if (!gg.panelRouter.isShow({ panel: PanelConfigs.GuideNew })) return undefined;
  const type = upper.guide.getGuideType();
  if (type === GUIDETYPE.CARDBOOK) return ActionPlant.mht;
  if (type !== GUIDETYPE.CULCARDLEVEL) return undefined;
  return plantRows().find(({ id }) => id > 0 && CultivateMgr.Inst.isCanUpgradePlant(id))?.id;
}

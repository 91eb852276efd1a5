import { boundingRect, director, type Node, takersAt } from '#engine';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from './ViewMgr';

/** Panels from which the player can only leave the game. */
const HOME = [PanelConfigs.mainUiPanel, PanelConfigs.bootPanel];
const homePaths = HOME.map(({ prefabPath }) => prefabPath);

const lesson = PanelConfigs.GuideNew;

/** Whether touches reach the panel: no curtain covers it, and nothing blocks the screen. */
function canBeTouched(home: Node): boolean {
  const { x, y, width, height } = boundingRect(home);
  const above = gg.panelRouter.getPanel(lesson);
  const takers = takersAt(director.scene!, { x: x + width / 2, y: y + height / 2 });
  return !!takers.find((taker) => !above || !taker.isInside(above))?.isInside(home);
}

/** Whether the lobby or the boot panel is shown, with nothing over it or about to open, lessons and notices apart. */
export function isAtHome(): boolean {
  const { panelRouter } = gg;
  const isAlone = ViewMgr.Inst.present.every((path) => homePaths.includes(path) || path === lesson.prefabPath);
  return isAlone && HOME.some((panel) => panelRouter.isSeen({ panel }) && canBeTouched(panelRouter.getPanel(panel)!));
}

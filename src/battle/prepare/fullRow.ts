import { ROW_SIZE } from '#src/battle/units/records';
import type { ActionPlant } from '#src/enums/ActionPlant';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';

/** Some bosses destroy a row with a gap before it has struck once: the player is asked before such a fight. */
export function startAgainst(boss: ActionPlant, start: () => void): void {
  const { battle } = gg.gameMgr;
  const isFull = battle.getAllPlants().filter(Boolean).length >= ROW_SIZE;
  if (isFull || !battle.world.kinds.get(boss).needsFullRow) {
    start();
    return;
  }
  const text = {
    titleStr: '还有空位',
    content: '上阵不足5个精灵时，\n首领会<color=#E24E2D>立刻消灭全部精灵</c>',
    leftStr: '进入战斗',
    rightStr: '考虑一下',
  };
  let isMeant = false;
  const fn = (): void => {
    isMeant = true;
  };
  // The start may ask a question of its own, which has to wait for the end of this one.
  ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, { text, fn }, true, () => isMeant && start());
}

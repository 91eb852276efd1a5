import { GameFighting } from '#src/battle/fight/GameFighting';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { setText } from '#src/ui/kit/fill';
import { TowerGameMgr } from '../TowerGameMgr';
import { drawHelper, drawHelperCount } from './helperBadge';

const COUNT_SECONDS = 0.2;

/** The fight for a floor of the tower. */
export class GameFighting_Tower extends GameFighting {
  static override readonly className: string = 'GameFighting_Tower';

  override onLoad(): void {
    super.onLoad();
    // Nobody's head is shown. The player's helper stands in the place of their own.
    for (const side of ['left', 'right']) this.gameUINode.need(side).active = false;
    this.schedule(this._updateHelpOther, COUNT_SECONDS);
  }

  override initGameMap(): void {
    this.initBossGameMap(GROUND);
  }

  override refreshPlayerInfo(): void {
    this.initLeftRightTeamType();
    const badge = this.node.need('topHelpPlantNode');
    drawHelper(badge);
    badge.active = TowerGameMgr.INST.getTowerSavePlantAction() !== null;
  }

  override refreshFightRoundUI(): void {
    const tower = TowerGameMgr.INST;
    setText(this.gameUINode.need('top/roundNum'), tower.getTowerFloorLevel(tower.getTowerFloor(true)));
  }

  private _updateHelpOther(): void {
    if (gg.gameMgr.getGameMode() === GAMEMODE.tower) drawHelperCount(this.node.need('topHelpPlantNode'));
  }
}

const GROUND = 6;

import { services } from '#engine';
import { type Lineup, ROW_SIZE, type UnitRecord } from '#src/battle/units/records';
import { ActionPlant } from '#src/enums/ActionPlant';
import { isAdventure } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { RoundBonuses } from '#src/player/record/RunSave';
import { giveBonuses } from '../bonuses';
import { topic } from '../topic';
import type { OpponentInfo, OpponentLineup } from './Opponent';

/** Whether a unit may stand in a lineup: summoned ones only come during a fight. */
const mayStand = (unit: UnitRecord | null): unit is UnitRecord => {
  const id = unit ? ActionPlant[unit.baseName ?? unit.name] : undefined;
  return id !== undefined && (id > 0 || id < ActionPlant.zombie5);
};

export const accepting = topic({
  /** Takes over the opponent's lineup and returns it without gaps. Its units aren't made yet. */
  acceptOpponent(lineup: Lineup, info: OpponentInfo | null, bonuses?: RoundBonuses): OpponentLineup {
    if (isAdventure(this._gamemode) && info) this.noteOpponent(lineup, info);
    this.setGhostBonuses(bonuses);
    return { data: lineup.filter(mayStand).slice(0, ROW_SIZE), info };
  },

  /** Notes an opponent for the result of the run, which lists all that the player has met. */
  noteOpponent(data: Lineup, info: OpponentInfo): void {
    this.setRightPlayerData({ data, userinfo: { ...info, cupNum: info.cupNum || similarTrophies() } });
  },

  /**
   * Gives the opponent's ghosts what they had gained in the opponent's own run. Some servers write null where there is
   * nothing.
   */
  setGhostBonuses(bonuses?: RoundBonuses | null): void {
    const { right } = this.battle;
    right.setShopGhostAddData(0, 0);
    giveBonuses(right, bonuses ?? {});
  },
});

/** The player's own number of trophies, give or take up to a tenth. */
function similarTrophies(): number {
  const own = gg.userMgr.getCup();
  const by = Math.floor((services.random() * own) / 10);
  return services.random() > 0.5 ? own - by : own + by;
}

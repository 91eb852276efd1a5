import { services } from '#engine';
import type { Lineup, UnitRecord } from '#src/battle/units/records';
import { ActionPlant } from '#src/enums/ActionPlant';
import { isAdventure } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { RoundBonuses } from '#src/player/record/RunSave';
import { topic } from '../topic';
import type { OpponentInfo, OpponentLineup } from './Opponent';

const PLACES = 5;

/** Summons only come during a fight. */
const mayStand = (unit: UnitRecord | null): unit is UnitRecord => {
  const id = unit ? ActionPlant[unit.baseName ?? unit.name] : undefined;
  return id !== undefined && (id > 0 || id < ActionPlant.zombie5);
};

export const accepting = topic({
  /** Takes a lineup as the opponent's, without gaps. It isn't built yet. */
  acceptOpponent(lineup: Lineup, info: OpponentInfo | null, bonuses?: RoundBonuses): OpponentLineup {
    if (isAdventure(this._gamemode) && info) this.noteOpponent(lineup, info);
    this.setGhostBonuses(bonuses);
    return { data: lineup.filter(mayStand).slice(0, PLACES), info };
  },

  /** The end of the run tells whom the player has met. */
  noteOpponent(data: Lineup, info: OpponentInfo): void {
    this.setRightPlayerData({ data, userinfo: { ...info, cupNum: info.cupNum || similarTrophies() } });
  },

  /** What the opponent's ghosts had gathered in his own run. */
  setGhostBonuses({ lucidumAddAttNum = 0, bwcAddHPNum = 0, mandelaAddAttNum = 0 }: RoundBonuses = {}): void {
    const { right } = this.battle;
    right.setShopGhostAddData(0, 0);
    if (lucidumAddAttNum) right.addShopGhostAddData(0, lucidumAddAttNum, ActionPlant.lucidum);
    if (bwcAddHPNum) right.addShopGhostAddData(bwcAddHPNum, 0, ActionPlant.baiwuchang);
    if (mandelaAddAttNum) right.addShopGhostAddData(0, mandelaAddAttNum, ActionPlant.mandela);
  },
});

/** The player's own, give or take a tenth. */
function similarTrophies(): number {
  const own = gg.userMgr.getCup();
  const by = Math.floor((services.random() * own) / 10);
  return services.random() > 0.5 ? own - by : own + by;
}

import { gg } from '#src/framework/gg';
import { bonusesOf } from './bonuses';

/** The player's row as a server wants to know it, with the round that it is meant for. */
export const rowNow = () => ({
  roundId: gg.gameMgr.rowRound,
  battleRoundList: gg.gameMgr.battle.getAllPlants(true).map((unit, place) => unit?.changeToServeData(place) ?? null),
  otherData: bonusesOf(gg.gameMgr.battle.left),
});

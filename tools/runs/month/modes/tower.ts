import { Climb } from '#localserver/rivals/Climb';
import { playRound } from '#localserver/rivals/plainPlayer';
import { RoundResult } from '#src/enums/RoundResult';
import { FLOORS_PER_LEVEL, ProStuck } from '#src/enums/run';
import { TowerGameMgr } from '#src/features/modes/tower/TowerGameMgr';
import { gg } from '#src/framework/gg';
import { lookUp } from '#src/network/requests/askServer';
import { claim } from '#src/network/requests/claim';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { isOpen, ownCards, pay } from './stamina';

/** Climbs once, from the last boss that was beaten, and returns how many floors were won for the first time. */
export async function tower(seed: number): Promise<number> {
  if (!isOpen(ProStuck.Tower) || !(await TowerGameMgr.INST.requestHomePage())) return 0;
  const home = TowerGameMgr.INST.towerHomePageData!;
  const before = home.currentLayers;
  const level = Math.floor(before / FLOORS_PER_LEVEL) + 1;
  if (before >= home.towerSize || !pay(ProStuck.Tower) || !(await lookUp('demonTower/startBattleV1', {}))) return 0;
  const climb = new Climb({ cards: ownCards() }, { level }, seed);
  while (!climb.isOver) {
    playRound(climb);
    if (climb.fight() !== RoundResult.won) continue;
    const layers = (level - 1) * FLOORS_PER_LEVEL + climb.floor;
    const plantIds = gg.gameMgr.getRankPlantIds();
    const reply = await claim('demonTower/victorySettlementV1', { layers, plantIds });
    if (!reply) break;
    home.currentLayers = Math.max(home.currentLayers, layers);
    RuneMgr.INST.addUserRune(reply.runeList);
    if (reply.rewards.length > 0) ViewMgr.Inst.getRewardWin(reply.rewards, 'tower');
  }
  climb.battle.destroy();
  return home.currentLayers - before;
}

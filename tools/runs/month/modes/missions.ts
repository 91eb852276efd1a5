import { DispatchMgr } from '#src/features/modes/missions/DispatchMgr';
import { gg } from '#src/framework/gg';
import { plantRow } from '#src/player/plants/plantRows';

const TEAM = 5;

/**
 * Takes what the player's plants have earned, and sends the best of each school further. Returns how many layers they
 * have won.
 */
export async function missions(): Promise<number> {
  const { Inst: all } = DispatchMgr;
  if (!all.isUnlock() || !(await all.getDispathNewConfig()) || !(await all.gethomePageData())) return 0;
  if (all.haveReward()) await new Promise<unknown>((done) => all.getDispatchReward(done, () => done(0)));
  const levelOf = (id: number): number => gg.userMgr.getMyPlant(id)!.level;
  let won = 0;
  for (let type = 1; type <= all.getUlockNum(); type++) {
    const team = Object.keys(gg.userMgr.getAllMyPlants())
      .map(Number)
      .filter((id) => plantRow(id)?.type === type)
      .sort((a, b) => levelOf(b) - levelOf(a))
      .slice(0, TEAM);
    while (team.length > 0 && !all.isLayersEnd(type) && (await all.fight(type, team))) won++;
  }
  return won;
}

import { ProStuck } from '#src/enums/run';
import { ChallengeBossMgr } from '#src/features/modes/bosses/ChallengeBossMgr';
import { leastPlants } from '#src/features/modes/bosses/level/schools';
import { hasReward, isPassed, levelsAt, mainLevels, missingFor, schoolOf } from '#src/features/modes/bosses/levels';
import { gg } from '#src/framework/gg';
import { plantRow } from '#src/player/plants/plantRows';
import type { LevelRobotRow } from '#src/tables/rows/index';
import { BossRun } from '#tools/balance/BossRun';
import { isOpen, ownCards, pay } from './stamina';

const TRIES = 2;

function cardsFor(level: LevelRobotRow) {
  const school = schoolOf(level);
  const all = Object.keys(gg.userMgr.getAllMyPlants()).map(Number);
  const members = all.filter((id) => plantRow(id)?.type === school);
  if (school === null) return ownCards();
  return members.length < leastPlants() ? null : new Map(members.map((id) => [id, gg.userMgr.getMyPlant(id)!.level]));
}

/** Makes two tries at the next open levels of the boss road, and returns how many bosses were beaten. */
export async function bosses(seed: number): Promise<number> {
  const { Inst: road } = ChallengeBossMgr;
  if (!isOpen(ProStuck.ChallengeBoss)) return 0;
  const levels = mainLevels(0).flatMap(levelsAt);
  let beaten = 0;
  for (let i = 0; i < TRIES; i++) {
    const next = levels.find((level) => !isPassed(level) && !missingFor(level) && cardsFor(level));
    if (!next || !pay(ProStuck.ChallengeBoss)) break;
    const isWon = new BossRun(cardsFor(next)!, Number(next.skill), next.condition, seed + i).play() > 0;
    if (!isWon) continue;
    await new Promise<void>((told) => road.updateChallengeBossDataToServer({ configId: next.ID }, told));
    beaten++;
  }
  for (const level of levels) if (hasReward(level)) await road.takeReward(level);
  return beaten;
}

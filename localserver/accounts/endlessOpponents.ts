import { usualRobots } from '#content/modes/robots';
import { pveEndlessConfig } from '#content/modes/runs';
import { robotLineup } from '#src/battle/run/opponents/robotLineup';
import type { UnitRecord } from '#src/battle/units/records';
import type { EndlessRobot } from '#src/network/messages/requests/pve';
import { deployment } from '#src/platform/records/deployment';
import type { AverageLevel } from '#src/tables/server/index';

/** The first floors have the lineups of this round, halfway through an adventure. */
const FIRST_ROUND = 5;
/** How many successive floors have lineups of the same round. */
const STAY = 5;

const LAST_ROUND = Math.max(...usualRobots.map(({ itemType }) => itemType));

/** Returns the lineup for a floor. Styles take turns; flowers and shells, the hardest, come last. */
function robotOf(floor: number) {
  const round = Math.min(LAST_ROUND, FIRST_ROUND + Math.floor((floor - 1) / STAY));
  const rows = usualRobots.filter(({ itemType }) => itemType === round);
  return rows[(floor + 2) % rows.length]!;
}

/** Each floor is a little harder than the one before. */
const grown = (unit: UnitRecord | null, floor: number): UnitRecord | null =>
  unit && { ...unit, tempData: { hp: floor - 1, att: Math.floor((floor - 1) / 2) } };

export const endlessOpponents = (level: number): EndlessRobot[] =>
  pveEndlessConfig.map(({ id: floor }) => {
    const row = robotOf(floor);
    return {
      roundsIndex: floor,
      userId: '',
      avatar: `${deployment.platform.cdnHeadIconUrl}${row.icon}.png`,
      nick: row.name,
      userSectionData: robotLineup(row, (level - 1) as AverageLevel).map((unit) => grown(unit, floor)),
    };
  });

import { robots } from '#content/modes/robots';
import { robotLineup } from '#src/battle/run/opponents/robotLineup';
import type { UnitRecord } from '#src/battle/units/records';
import type { EndlessRobot } from '#src/network/messages/requests/pve';
import { deployment } from '#src/platform/records/deployment';
import type { AverageLevel, PveEndlessRow } from '#src/tables/server/index';

/** Hard lineups of the last rounds, in turn. */
const strongest = robots.filter(({ match, mode }) => match === 0 && mode === 1).slice(-5);

/** Each floor is a little harder than the one before. */
const grown = (unit: UnitRecord | null, floor: number): UnitRecord | null =>
  unit && { ...unit, tempData: { hp: 3 * floor, att: 2 * floor } };

export const endlessOpponents = (floors: readonly PveEndlessRow[], level: number): EndlessRobot[] =>
  floors.map(({ id: floor }) => {
    const row = strongest[floor % strongest.length]!;
    return {
      roundsIndex: floor,
      userId: '',
      avatar: `${deployment.platform.cdnHeadIconUrl}${row.icon}.png`,
      nick: row.name,
      userSectionData: robotLineup(row, (level - 1) as AverageLevel).map((unit) => grown(unit, floor)),
    };
  });

import { rankedScoreSteps } from '#content/modes/rankedRooms';
import { serverTables } from '#content/serverTables';
import type { ServerTables } from '#src/tables/server/index';
import { seasonAt } from '../calendar';

/** The tables with what depends on the season: when the passes end, and the steps of the ranked rooms' score road. */
export function seasonTables(now: number): ServerTables {
  const { pvpGamePassConfig, soloGamePassConfig } = serverTables;
  const { end: seasonEndTime, number } = seasonAt(now);
  return {
    ...serverTables,
    pvpGamePassConfig: { ...pvpGamePassConfig, seasonEndTime },
    soloGamePassConfig: { ...soloGamePassConfig, seasonEndTime },
    // The client shows the road with the rows of season 1, but its red point reads those of the current season.
    pvpScoreConfigMap: [1, number].flatMap(rankedScoreSteps),
  };
}

import { rankedScoreSteps } from '#content/modes/rankedRooms';
import type { ServerTables } from '#src/tables/server/index';
import { seasonAt } from '../calendar';

/** The tables with what depends on the season: when the passes end, and the steps of the ranked rooms' score road. */
export function seasonTables(tables: ServerTables, now: number): ServerTables {
  const { end: seasonEndTime, number } = seasonAt(now);
  return {
    ...tables,
    pvpGamePassConfig: { ...tables.pvpGamePassConfig, seasonEndTime },
    soloGamePassConfig: { ...tables.soloGamePassConfig, seasonEndTime },
    // The client shows the road with the rows of season 1, but its red point reads those of the current season.
    pvpScoreConfigMap: [1, number].flatMap(rankedScoreSteps),
  };
}

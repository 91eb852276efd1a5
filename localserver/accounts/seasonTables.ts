import { rankedScoreSteps } from '#content/modes/rankedRooms';
import type { ServerTables } from '#src/tables/server/index';
import { seasonAt } from '../calendar';

/** The tables as they are today: passes say when they end, and roads of scores come for the season, too. */
export function seasonTables(tables: ServerTables, now: number): ServerTables {
  const { end: seasonEndTime, number } = seasonAt(now);
  return {
    ...tables,
    pvpGamePassConfig: { ...tables.pvpGamePassConfig, seasonEndTime },
    soloGamePassConfig: { ...tables.soloGamePassConfig, seasonEndTime },
    // The road shows the rows of season 1, its red point asks for the current ones.
    pvpScoreConfigMap: [1, number].flatMap(rankedScoreSteps),
  };
}

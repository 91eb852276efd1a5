import { services } from '#engine';
import { GAMEMODE } from '#src/enums/run';
import { bestOfTeam } from '#src/features/collection/teams/bestOfTeam';
import { gg } from '#src/framework/gg';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import type { I_UserServerData } from '#src/player/record/ServerRecord';
import { defaultTeam } from '#src/player/teams/defaultTeams';
import { unitLook } from './unitLook';

export const SPIRITS = 5;

/**
 * Loads the pictures of the plants in the lobby's garden before the lobby opens. `owned` comes from the login's answer.
 */
export async function bringSpirits(owned: I_UserServerData['userCardMap']): Promise<void> {
  const level = (id: number): number => (owned[id] ? JSON.parse(owned[id]).level : 0);
  const stored = gg.userMgr.getCurrTeam(GAMEMODE.nomal) ?? [];
  // A player without a team gets this one in the lobby.
  const team = stored.length > 0 ? stored : defaultTeam((id) => !!owned[id]);
  const looks = bestOfTeam(team, level).slice(0, SPIRITS).map(unitLook);
  await Promise.all(
    looks.map(async (path) => {
      const look = path && (await loadBundleConfig(path, 'skeleton'));
      if (look) await services.pictures.bring(look.slots.map(({ picture }) => picture.path));
    }),
  );
}

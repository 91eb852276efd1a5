import { services } from '#engine';
import { bestOfTeam } from '#src/features/collection/teams/bestOfTeam';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import type { I_UserServerData } from '#src/player/record/ServerRecord';
import { unitLook } from './unitLook';

export const SPIRITS = 5;

/** Has the pictures of those who stand in the lobby's garden there before it opens. `owned` is what the login tells. */
export async function bringSpirits(owned: I_UserServerData['userCardMap']): Promise<void> {
  const level = (id: number): number => (owned[id] ? JSON.parse(owned[id]).level : 0);
  const looks = bestOfTeam(level).slice(0, SPIRITS).map(unitLook);
  await Promise.all(
    looks.map(async (path) => {
      const look = path && (await loadBundleConfig(path, 'skeleton'));
      if (look) await services.pictures.bring(look.slots.map(({ picture }) => picture.path));
    }),
  );
}

import { services } from '#engine';
import { bestOfTeam } from '#src/features/collection/teams/bestOfTeam';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { unitLook } from './unitLook';

export const SPIRITS = 5;

/** Has the pictures of those who stand in the lobby's garden there before it opens. */
export async function bringSpirits(): Promise<void> {
  const looks = bestOfTeam().slice(0, SPIRITS).map(unitLook);
  await Promise.all(
    looks.map(async (path) => {
      const look = path && (await loadBundleConfig(path, 'skeleton'));
      if (look) await services.pictures.bring(look.slots.map(({ picture }) => picture.path));
    }),
  );
}

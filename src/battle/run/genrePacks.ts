import { gg } from '#src/framework/gg';
import { topic } from './topic';

/** Packs for a style of team. */
export const genrePacks = topic({
  isCanBuyGenrePackById(packId: number): boolean {
    return Number(gg.userMgr.getServerData().monthlyCardState.genreGiftPackStateMap?.[packId] ?? 0) === 0;
  },

  /** By the place at which the player is offered them. */
  getTeamPackPayID(): readonly number[] {
    return [1020, 1016, 1019];
  },
});

import type { Rank } from '#src/network/requests/ranks';
import type { Board } from '#src/ui/cells/LeaderboardItem';

/** All places beyond it are shown as "500+". */
const LAST_PLACE = 500;

export const placeText = (rank: Rank | null): string => {
  const place = (rank?.ranking ?? LAST_PLACE) + 1;
  return place > LAST_PLACE ? `${LAST_PLACE}+` : String(place);
};

/** The look of the ranking by damage. */
export const board: Board = {
  mark: () => 'resComm/textures/symbol/sword',
  rowTitle: '当前阵容',
  unranked: `${LAST_PLACE}+`,
};

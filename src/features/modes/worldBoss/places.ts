import type { Rank } from '#src/network/requests/ranks';
import type { Board } from '#src/ui/cells/LeaderboardItem';

/** Places beyond it aren't told. */
const LAST_PLACE = 500;

export const placeText = (rank: Rank | null): string => {
  const place = (rank?.ranking ?? LAST_PLACE) + 1;
  return place > LAST_PLACE ? `${LAST_PLACE}+` : String(place);
};

/** Harm is what counts. */
export const board: Board = {
  mark: () => 'resComm/textures/symbol/sword',
  rowTitle: '当前阵容',
  unranked: `${LAST_PLACE}+`,
};

/** Places of a row of rewards: "1", or "4|10" for several. */
const ends = (rank: string): string[] => rank.split('|');

/** 第4-10名 */
export const placesText = (rank: string): string => `第${ends(rank).join('-')}名`;

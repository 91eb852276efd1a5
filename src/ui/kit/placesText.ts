/** The first and the last rank that get a reward, read from "1" or "4|10". */
const ends = (rank: string): string[] => rank.split('|');

/** Returns "第4-10名" for "4|10". */
export const placesText = (rank: string): string => `第${ends(rank).join('-')}名`;

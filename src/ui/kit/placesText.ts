/** Returns "第4-10名" for "4|10", the first and the last place. Some tables hold a single place as a number. */
export const placesText = (rank: number | string): string => `第${String(rank).split('|').join('-')}名`;

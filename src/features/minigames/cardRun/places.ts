/** Where the player's card stands. */
export const OWN = { x: 0, y: -196 } as const;
/** Height of enemies and foods, and how far they stand from the middle. */
export const PAIR = 70;
export const APART = 150;

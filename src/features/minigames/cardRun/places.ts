/** Where the player's card stands. */
export const OWN = { x: 0, y: -196 } as const;
/** How far foods lie from the player's card, on both sides of it. */
export const BESIDE = 190;
/** Height of the enemies, and how far they stand from the middle. */
export const PAIR = 70;
export const APART = 150;

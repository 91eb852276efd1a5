/** How the player has scouted the next opponent, for the reports; 0 means not at all. */
export enum Scouted {
  offerDeclined = 1,
  offerPaid = 2,
  free = 3,
  paid = 4,
  offerFree = 5,
}

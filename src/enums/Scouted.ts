/** How the player has looked at his next opponent, for the reports; 0 is not at all. */
export enum Scouted {
  offerDeclined = 1,
  offerPaid = 2,
  free = 3,
  paid = 4,
  offerFree = 5,
}

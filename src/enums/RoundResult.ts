/** How a round ended for the player. Requests that count in another way convert it. */
export enum RoundResult {
  lost = 0,
  drawn = 1,
  won = 2,
}

/** The platform's pages about the game. */
export class GameClub {
  openGameClubWithUrl(_link: string): void {}
}

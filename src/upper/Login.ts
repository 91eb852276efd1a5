export class Login {
  /** The game-server login is done, with its tables. */
  readonly loginServerOver: boolean = false;
  /** The session key; empty before the login. */
  getAtk(): string {
    return '';
  }
}

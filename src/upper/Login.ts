export class Login {
  /** Whether the login to the game server is done and its tables have arrived. */
  readonly loginServerOver: boolean = false;
  /** The session key; empty before the login. */
  getAtk(): string {
    return '';
  }
}

export class WelfareCenter {
  /** The player has won a fight on his way to ten victories. */
  addTenWinProgress(): void {}
}

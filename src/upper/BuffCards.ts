export class BuffCards {
  initUnlockBuffCard(): void {}
  checkBuffCardValidGameMode(): boolean {
    return false;
  }
}

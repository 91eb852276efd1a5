export class CardCollection {
  updateAwardRecordData(_taken: unknown): void {}
  updateStarAwardRecordData(_taken: unknown): void {}
}

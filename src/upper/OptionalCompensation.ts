export class OptionalCompensation {
  isShowOptionalBtn(): boolean {
    return false;
  }
  getHomePage(): void {}
}

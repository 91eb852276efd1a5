export class OptionalCompensation {
  getHomePage(): void {}
}

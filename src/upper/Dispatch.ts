export class Dispatch {
  getDispathNewConfig(): void {}
  gethomePageData(): void {}
}

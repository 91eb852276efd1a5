/** Where the WeChat player stands in the rotation of shares and videos. */
export class VideoLoop {
  getExportData(): string {
    return '';
  }
  setExportData(_text: string): void {}
}

export class Reports {
  reportGameEvent(_id: number, _mayRepeat: boolean, ..._extra: (string | number)[]): void {}
}

export enum NetState {
  Closed = 0,
  Connecting = 1,
  Working = 2,
}

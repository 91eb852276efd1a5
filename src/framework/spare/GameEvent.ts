/** An event of a node that is also meant for the nodes above it. */
export class GameEvent<T = unknown> {
  readonly bubbles = true;

  constructor(
    readonly type: string,
    readonly Param: T,
  ) {}
}

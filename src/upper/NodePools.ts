/** Effects that are kept for their next use. */
export class NodePools {
  clearCach(): void {}
}

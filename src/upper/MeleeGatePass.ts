import type { Node } from '#engine';

export class MeleeGatePass {
  /** The pass page inside the ranked activity. */
  readonly instance: { readonly node: Node } | null = null;
}

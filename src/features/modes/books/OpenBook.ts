import type { Node } from '#engine';
import { single } from '#src/framework/single';
import { MeleeGatePass } from '#src/upper/MeleeGatePass';

/** Holds the open `MeleeGatePass`, the book's page in the hub of the contest. */
export class OpenBook extends MeleeGatePass {
  static get Inst(): OpenBook {
    return single(OpenBook);
  }
  override instance: { readonly node: Node } | null = null;
}

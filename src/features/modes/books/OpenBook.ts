import type { Node } from '#engine';
import { single } from '#src/framework/single';
import { MeleeGatePass } from '#src/upper/MeleeGatePass';

/** The page of the contest's hub, while that is open. */
export class OpenBook extends MeleeGatePass {
  static get Inst(): OpenBook {
    return single(OpenBook);
  }
  override instance: { readonly node: Node } | null = null;
}

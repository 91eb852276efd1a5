import { single } from '#src/framework/single';
import type { Mall } from './Mall';

/** Knows the mall while its page is open, for all who lead there. */
export class MallMgr {
  static get Inst(): MallMgr {
    return single(MallMgr);
  }

  instance: Mall | null = null;
}

import { single } from '#src/framework/single';
import { lookUp } from '#src/network/requests/askServer';
import type { GrowUp } from '#src/upper/GrowUp';
import { TimeLimitActivityMgr } from '../TimeLimitActivityMgr';

/** The road of growth has ended for good; what is left of it keeps the summary of the activities up to date. */
export class GrowUpMgr implements GrowUp {
  static get Inst(): GrowUpMgr {
    return single(GrowUpMgr);
  }

  checkRedPoint(): void {
    void lookUp('userInfo/getRedPointDataV1', {}).then((reply) => {
      if (reply) TimeLimitActivityMgr.Inst.setRedPoints(reply.data);
    });
  }
}

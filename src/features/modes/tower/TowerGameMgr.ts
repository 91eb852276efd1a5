import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { Tower } from '#src/upper/Tower';

/** The tower, floor by floor. What it lacks before there are floors to play has empty answers. */
export class TowerGameMgr extends Tower {
  static get INST(): TowerGameMgr {
    return single(TowerGameMgr);
  }

  override startBattle(ok: () => void, fail: () => void): void {
    const refused = ({ error }: { error: number }): void => {
      gg.tzUtils.showToast(`开启错误:${error}`);
      fail();
    };
    CommonRequest.getInstance().toRequest('demonTower/startBattleV1', {}, ok, refused, false);
  }
}

import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import { CommonRequest } from '#src/network/requests/CommonRequest';

/** The tower, floor by floor. */
export class TowerGameMgr {
  static get INST(): TowerGameMgr {
    return single(TowerGameMgr);
  }

  /** There are no help plants to forget before there are fights. */
  clear(): void {}

  startBattle(ok: () => void, fail: () => void): void {
    const refused = ({ error }: { error: number }): void => {
      gg.tzUtils.showToast(`开启错误:${error}`);
      fail();
    };
    CommonRequest.getInstance().toRequest('demonTower/startBattleV1', {}, ok, refused, false);
  }
}

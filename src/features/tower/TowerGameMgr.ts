import { gg } from '#src/framework/gg';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { playerRef } from '#src/platform/account/playerRef';
import { platform } from '#src/platform/records/current';

/** The tower, floor by floor. */
export class TowerGameMgr {
  private static _inst: TowerGameMgr | null = null;

  static get INST(): TowerGameMgr {
    return (TowerGameMgr._inst ??= new TowerGameMgr());
  }

  /** There are no help plants to forget before there are fights. */
  clear(): void {}

  startBattle(ok: () => void, fail: () => void): void {
    const refused = ({ error }: { error: number }): void => {
      gg.tzUtils.showToast(`开启错误:${error}`);
      fail();
    };
    const url = `${platform.serverURL}demonTower/startBattleV1`;
    CommonRequest.getInstance().toRequest(url, playerRef(), ok, refused, false);
  }
}

import type { Node } from '#engine';
import type { TEAMTYPE } from '#src/enums/team';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { playerRef } from '#src/platform/account/playerRef';
import { platform } from '#src/platform/records/current';

/** What a training run is played with. */
export interface TestSet {
  teamType: TEAMTYPE;
  /** Which school. */
  battle: number;
  star: number;
  diff: number;
}

/** What the navigation asks of the modes. Each owner puts itself in when it is built. */
export interface Neighbours {
  tower: {
    /** Forgets the help plants of the last run. */
    clear(): void;
    /** Asks the server to begin a paid run; exactly one of the two runs. */
    startBattle(ok: () => void, fail: () => void): void;
  };
  peakBattle: {
    /** Tells the server that the player has left the tournament's home. */
    quitBattleHome(): void;
  };
  testGame: {
    setTestSetMode(set: TestSet): void;
  };
  /** A cell that shows a reward; null when none can be made. */
  makeRewardItem(reward: ServerReward, isClick: boolean): Promise<Node | null>;
}

export const neighbours: Neighbours = {
  tower: { clear() {}, startBattle: startTower },
  peakBattle: { quitBattleHome() {} },
  testGame: { setTestSetMode() {} },
  makeRewardItem: () => Promise.resolve(null),
};

function startTower(ok: () => void, fail: () => void): void {
  const refused = ({ error }: { error: number }): void => {
    gg.tzUtils.showToast(`开启错误:${error}`);
    fail();
  };
  CommonRequest.getInstance().toRequest(
    `${platform.serverURL}demonTower/startBattleV1`,
    playerRef(),
    ok,
    refused,
    false,
  );
}

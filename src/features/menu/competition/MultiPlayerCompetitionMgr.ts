import type { ServerReward } from '#src/framework/data/rewards';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { single } from '#src/framework/single';
import type { Told } from '#src/network/messages/requests/index';
import type { Competition } from '#src/network/messages/requests/multiplayerCompetition';
import { lookUp } from '#src/network/requests/askServer';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';

/** What a competition counts. */
export enum MultiplayerTaskType {
  fruitAttribute = 1,
  skillDamage = 2,
  wither = 3,
  fruitShellBroken = 4,
  feedCan = 5,
}

export enum MultiplayerBuffType {
  none = 0,
  fruitProbability = 1,
  sunshine = 2,
  fruitShellProbability = 3,
  vegetableProbability = 4,
}

type Home = Told<'multiplayerCompetition/homePageV1'>;

const isUnderWay = (competition: Competition | null): boolean =>
  !!competition?.taskId && (competition.endTime ?? 0) > vq_common.servertime.now;

/** A contest to which the server invites players for a while. */
export class MultiPlayerCompetitionMgr {
  static get Inst(): MultiPlayerCompetitionMgr {
    return single(MultiPlayerCompetitionMgr);
  }

  data: Home | null = null;
  /** The competition to which the player was invited last. */
  pushed: Competition | null = null;

  async getHomePageData(): Promise<Home | null> {
    const reply = await lookUp('multiplayerCompetition/homePageV1', {});
    if (reply) this.data = reply;
    return reply;
  }

  async requestPush(): Promise<Competition | null> {
    return (await lookUp('multiplayerCompetition/reqPushV1', {}))?.data ?? null;
  }

  /** Asks for an invitation, unless there is one or the player takes part already. */
  async requestPushTask(): Promise<void> {
    const home = this.data ?? (await this.getHomePageData());
    const isBusy = !!home?.status && isUnderWay(home);
    if (!home || isBusy || isUnderWay(this.pushed)) return;
    const pushed = await this.requestPush();
    // Another request may have brought an invitation meanwhile.
    if (!pushed?.taskId || !pushed.endTime || isUnderWay(this.pushed)) return;
    this.pushed = pushed;
    ViewMgr.Inst.showResViewWindow(PanelConfigs.multiPlayerCompetition);
  }

  /** Joins the competition; null when the server refuses. */
  startCompetition(): Promise<object | null> {
    return claim('multiplayerCompetition/startV1', {});
  }

  async getCompetitionData() {
    return (await lookUp('multiplayerCompetition/initDataV1', {}))?.data ?? null;
  }

  /** Reports what a plant has done for the competition. */
  completeTask(_type: MultiplayerTaskType, plantId: number, score: number): Promise<object | null> {
    return claim('multiplayerCompetition/reportDataV1', { addScores: [{ plantId, score }] });
  }

  async settlementCompetitionData(): Promise<readonly ServerReward[]> {
    return (await claim('multiplayerCompetition/settlementV1', {}))?.data?.rewards ?? [];
  }
}

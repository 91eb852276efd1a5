import { vi } from 'vitest';
import { missionLayers } from '#content/modes/missions';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { DispatchMgr } from '#src/features/modes/missions/DispatchMgr';
import { HOUR } from '#src/framework/data/TimeUtils';
import type { PanelConfigs, PanelName } from '#src/framework/panels/PanelConfigs';
import type { Told } from '#src/network/messages/requests/index';
import { vq_common } from '#src/platform/vq_common';

const reward = (detailRewardType: EAwardType, rewardNum: number) => ({
  rewardType: ERewardTypes.props,
  detailRewardType,
  rewardNum,
});

/** One mission works, one is full, one waits for its first plants, and two are closed. */
export const missionHome = (now: number): Told<'dispatchNew/homePageV1'> => ({
  hangUpStartTimeMap: { 1: now - 3 * HOUR, 2: now - 13 * HOUR },
  layersMap: { 1: 3, 2: 15 },
  rewardMap: { 1: [reward(EAwardType.GOLD, 60), reward(EAwardType.JEWEL, 1)], 2: [reward(EAwardType.GOLD, 640)] },
  dispatchPlantIdMap: { 1: [2, 3, 4], 2: [9] },
  unlockNum: 3,
  maxHangUpHour: 12,
  fastCount: 1,
  maxFastCount: 3,
});

/** The manager already knows these missions, and no reply changes them. */
export function missionsUnderWay(): void {
  const missions = DispatchMgr.Inst;
  const home = missionHome(vq_common.servertime.now);
  vi.spyOn(missions, 'gethomePageData').mockResolvedValue(true);
  Object.assign(missions, {
    _dispatchHomeData: home,
    _crews: home.dispatchPlantIdMap,
    _dispatchNewConfig: missionLayers,
  });
}

/** What the panels of the missions are opened with. */
export const missionNeeds: { readonly [K in PanelName]?: (typeof PanelConfigs)[K]['takes'] } = {
  dispatchSelectPlant: { type: 1 },
  dispatchRewardShow: { type: 1 },
  GameFighting_dispatch: { type: 1, layers: 0, plantIds: [2, 7], result: true },
};

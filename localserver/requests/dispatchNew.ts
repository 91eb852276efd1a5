import { missionLayers } from '#content/modes/missions';
import type { Mission } from '../missions/Mission';
import {
  claimMissions,
  earnedBy,
  mostHours,
  mostQuick,
  openMissions,
  passLayer,
  quickRewards,
  takeQuick,
} from '../missions/missions';
import type { Call } from './Call';
import { type Requests, reads } from './Requests';

function byType<T>({ account }: Call, tell: (mission: Mission, type: number) => T): Record<string, T> {
  const missions = Object.entries(account.secrets.missions.byType);
  return Object.fromEntries(missions.map(([type, mission]) => [type, tell(mission, Number(type))]));
}

/** Missions on which plants earn while the player sleeps. */
export const dispatchNew: Requests = {
  'dispatchNew/getConfigV1': reads(() => ({ dispatchNewConfig: missionLayers })),

  'dispatchNew/homePageV1': reads((call) => ({
    hangUpStartTimeMap: byType(call, ({ since }) => since),
    layersMap: byType(call, ({ layers }) => layers),
    rewardMap: byType(call, (mission, type) => earnedBy(call, type, mission).rewards),
    dispatchPlantIdMap: byType(call, ({ plants }) => plants),
    unlockNum: openMissions(call.account),
    maxHangUpHour: mostHours(call.account),
    fastCount: call.account.secrets.missions.quick,
    maxFastCount: mostQuick(call.account),
  })),

  'dispatchNew/passLayersV1': (call, { plantIds, type }) => {
    const { layers, since } = passLayer(call, type, plantIds);
    return { layers, hangUpStartTime: since };
  },

  'dispatchNew/getRewardsV1': (call) => ({ ...claimMissions(call), hangUpStartTime: call.now }),

  'dispatchNew/showFastRewardsV1': reads((call) => ({ rewards: quickRewards(call) })),

  'dispatchNew/getFastRewardsV1': (call) => ({
    rewards: takeQuick(call),
    fastCount: call.account.secrets.missions.quick,
  }),
};

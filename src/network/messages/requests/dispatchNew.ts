import type { ServerReward } from '#src/framework/data/rewards';
import { list, number, numeric, object, orEmpty } from '../fields';
import type { Area } from './Area';

/** The grounds on which missions are shown, by the names of their clips. */
export type Landscape = 'wq' | 'wk' | 'hx' | 'tz' | 'yjxb' | 'xue' | 'sszs' | 'ghwh';

/** One layer of a mission. */
export interface MissionLayer {
  id: number;
  /** The mission, which is also the school of the plants that it takes. */
  type: number;
  name: string;
  background: Landscape;
  /** The unit that guards the layer. */
  bossshow: number;
  /** Its attack and health, joined by "|". */
  hp: string;
  /** What the layer brings in 24 hours. */
  reward: readonly ServerReward[];
  /** What the layer may bring besides `reward`. */
  reward1: readonly ServerReward[];
  /** The chance of each reward in `reward1`, in percent. */
  reward2: readonly number[];
}

const byMission = <T>() => object<Record<string, T>>();
const rewards = { rewards: orEmpty(list<ServerReward>()) };

/** Missions on which plants are sent. */
export const dispatchNew = {
  'dispatchNew/getConfigV1': { reply: { dispatchNewConfig: list<MissionLayer>() } },
  'dispatchNew/homePageV1': {
    reply: {
      /** 0 or missing for a mission on which no plant was sent. */
      hangUpStartTimeMap: orEmpty(byMission<number | string>()),
      layersMap: orEmpty(byMission<number>()),
      /** What has been earned since the last claim. */
      rewardMap: orEmpty(byMission<readonly ServerReward[]>()),
      /** A place may be empty while the player chooses. */
      dispatchPlantIdMap: orEmpty(byMission<(number | null)[]>()),
      unlockNum: orEmpty(number),
      maxHangUpHour: numeric(number),
      fastCount: orEmpty(number),
      maxFastCount: orEmpty(number),
    },
  },
  /** `error` 13: the plants have lost. */
  'dispatchNew/passLayersV1': {
    once: true,
    body: { plantIds: list<number>(), type: number },
    reply: { layers: number, hangUpStartTime: numeric(number) },
  },
  'dispatchNew/getRewardsV1': {
    once: true,
    reply: { ...rewards, typeList: orEmpty(list<number>()), hangUpStartTime: orEmpty(numeric(number)) },
  },
  'dispatchNew/showFastRewardsV1': { reply: rewards },
  'dispatchNew/getFastRewardsV1': { once: true, reply: { ...rewards, fastCount: number } },
} satisfies Area<'dispatchNew'>;

/** For how many hours of work a quick reward pays, with the monthly card and without. */
export const quickHours = { withCard: 8, without: 5 } as const;

/** The `error` of `dispatchNew/passLayersV1` when the plants have lost the fight. */
export const LAYER_LOST = 13;

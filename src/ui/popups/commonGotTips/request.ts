import type { AwardItem } from '#src/enums/EAwardType';
import type { IRewadItemType } from '#src/enums/rewards';
import { cellToRewardType, changeRewardType, type ServerReward } from '#src/framework/data/rewards';

/** The pass whose paid rewards are shown under the free ones. */
export enum EPermitType {
  none = 0,
  luanDou = 1,
  pvp = 2,
  MoTaBook = 3,
}

export interface PermitReward {
  rewardID: number;
  type: IRewadItemType;
  num: number;
}

interface Common {
  /** Where the rewards come from, for the reports. */
  source?: string;
  /** Called when the rewards are laid out. */
  callback?: () => void;
  /** Called when the player closes the popup. */
  closeCallback?: () => void;
}

interface Permit {
  permitType: EPermitType;
  permitData?: readonly PermitReward[];
}

/** Rewards as the server grants them (`isNewData`), or as popup items. A plain list is credited without a report. */
export type GotTipsData =
  | (Common & Permit & { isNewData: true; items: readonly ServerReward[] })
  | (Common & { isNewData: true; data: readonly ServerReward[] })
  | (Common & { isPlantJoin: true; items: readonly AwardItem[] })
  | (Common & { isObj: true; items: readonly AwardItem[] })
  | (Common & Permit & { items: readonly AwardItem[] })
  | (Common & { source: string; data: readonly AwardItem[] })
  | readonly AwardItem[];

/** A request to the popup, in the one form in which the popup reads it. */
export interface Opening extends Common {
  items: readonly AwardItem[];
  permitType: EPermitType;
  permitData: readonly PermitReward[];
  /** Whether the title says that a plant joins the player. */
  isPlantJoin: boolean;
}

const isList = (data: GotTipsData): data is readonly AwardItem[] => Array.isArray(data);

const listOf = <Item>(data: { items: readonly Item[] } | { data: readonly Item[] }): readonly Item[] =>
  'items' in data ? data.items : data.data;

export function readRequest(data: GotTipsData | null | undefined): Opening {
  const nothing = { items: [], permitType: EPermitType.none, permitData: [], isPlantJoin: false };
  if (!data) return nothing;
  if (isList(data)) return { ...nothing, items: data };
  const { source, callback, closeCallback } = data;
  const opening: Opening = { ...nothing, source, callback, closeCallback };
  if ('permitType' in data && data.permitType !== undefined) {
    opening.permitType = data.permitType;
    // Rewards that no cell can draw are left out: they would leave a gap.
    opening.permitData = mergePermitData(data.permitData ?? []).filter(({ type }) => cellToRewardType(type));
  }
  opening.items = 'isNewData' in data ? changeRewardType(listOf(data)) : listOf(data);
  opening.isPlantJoin = 'isPlantJoin' in data;
  return opening;
}

/** Merges equal rewards of several levels into one, with their sum. */
export function mergePermitData(rewards: readonly PermitReward[]): PermitReward[] {
  const merged = new Map<string, PermitReward>();
  for (const reward of rewards) {
    const key = `${reward.type}_${reward.rewardID}`;
    const known = merged.get(key);
    if (known) known.num += reward.num;
    else merged.set(key, { ...reward });
  }
  return [...merged.values()];
}

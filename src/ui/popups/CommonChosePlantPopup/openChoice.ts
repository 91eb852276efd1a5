import { ERewardTypes } from '#src/enums/rewards';
import { type ServerReward, toGoods } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { lastingPlants } from '#src/player/plants/plantRows';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { OptionalPlantData, PlantClaim } from '../optionalPlant/OptionalPlant';
import { choiceOf, plantsToChoose } from './plantChoice';

const { ChoseRunePopup, CommonChosePlantPopup } = PanelConfigs;

export interface PlantChoice {
  rarity: PlantRareType;
  /** How many copies the player gets. */
  num: number;
  /** Called with the plant that the player chose; not called without a choice. */
  callback?: (plantId: number) => void;
  /** The plants to choose from, in place of all plants of the rarity. */
  plants?: readonly number[] | null;
  /** A reward that is claimed with the chosen plant, in place of calling `callback`. */
  receiveObject?: PlantClaim | null;
  isDuanwu?: boolean;
  /** Whether plants that the player doesn't own are dimmed, and can't be chosen. */
  isSetMaskForNotMyPlant?: boolean;
}

const rarityWord = (rarity: PlantRareType): string =>
  ({ [PlantRareType.ordinary]: '', [PlantRareType.rare]: '稀有' })[rarity as 1 | 2] ?? '超稀有';

const choiceName = (rarity: PlantRareType): string => `自选${rarityWord(rarity)}精灵`;

/** Lets the player choose one plant of a rarity. */
export function openChoosePlantWin({ rarity, plants, ...choice }: PlantChoice): void {
  open(plants ?? lastingPlants(rarity), choiceName(rarity), choice);
}

/** Lets the player choose one of the plants that a reward offers. */
export function openRewardChoice(reward: ServerReward, choice: Pick<PlantChoice, 'callback' | 'receiveObject'>): void {
  const goods = toGoods(reward);
  const { isOwnOnly: isSetMaskForNotMyPlant, rarity } = choiceOf(goods);
  const plants = plantsToChoose(goods).map(({ id }) => id);
  openChoosePlantWin({ rarity, plants, num: goods.itemNum, isSetMaskForNotMyPlant, ...choice });
}

/** Lets the player choose one of an event's plants. */
export function openChooseLimitPlant(
  plants: readonly number[],
  num: number,
  callback: (plantId: number) => void,
): void {
  open(plants, '', { num, callback }, { isLimit: true });
}

function open(
  plantListIds: readonly number[],
  title: string,
  { num, callback, ...flags }: Omit<PlantChoice, 'rarity' | 'plants'>,
  more: Partial<OptionalPlantData> = {},
): void {
  ViewMgr.Inst.showResViewWindow(PanelConfigs.optionalPlant, null, {
    plantListIds,
    plantNum: num,
    callback: (plantId?: number | null) => plantId && callback?.(plantId),
    title,
    isDuanwu: false,
    receiveObject: null,
    isSetMaskForNotMyPlant: false,
    ...flags,
    ...more,
  });
}

const isRune = ({ rewardType }: ServerReward): boolean => rewardType === ERewardTypes.runeChoose;

/** Lets the player choose the plant or the rune of a reward before it is granted. */
export function optionalPlantFun(reward: ServerReward, callback: (id: number) => void, onClosed?: () => void): void {
  const open = ViewMgr.Inst.showResViewWindow.bind(ViewMgr.Inst);
  if (isRune(reward)) open(ChoseRunePopup, null, { callback, itemData: reward }, true, onClosed);
  else open(CommonChosePlantPopup, null, { callback, itemData: toGoods(reward) }, true, onClosed);
}

/**
 * Like `optionalPlantFun`, but resolves with the choice when the popup has closed: null without one. Resolves with null
 * at once if the popup is already open for another reward.
 */
export function chooseReward(reward: ServerReward): Promise<number | null> {
  const panel = isRune(reward) ? ChoseRunePopup : CommonChosePlantPopup;
  if (ViewMgr.Inst.opening.includes(panel.prefabPath) || gg.panelRouter.isSeen({ panel })) return Promise.resolve(null);
  let chosen: number | null = null;
  return new Promise((done) => {
    optionalPlantFun(
      reward,
      (id) => {
        chosen = id;
      },
      () => done(chosen),
    );
  });
}

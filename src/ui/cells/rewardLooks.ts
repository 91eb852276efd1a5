import { EShowType } from '#src/enums/EShowType';
import { EIconPic } from '#src/enums/pictures';
import { ERewardTypes } from '#src/enums/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { getPropsQuality, PlantRareType } from '#src/tables/rows/rarities';
import type { RewardItemData, RewardItemNew } from './RewardItemNew';
import { withRune } from './runes';

/** What `drawReward` returns to the cell. */
export interface RewardLook {
  /** Resolves when the reward's picture is there; the rest of the cell, such as the count, waits for it. */
  picture?: Promise<void>;
  /** Called after a tap on the cell: opens the reward's window. */
  tap?: () => void;
}

/** Draws a reward on its cell. Null when the reward can't be shown. */
type Draw = (cell: RewardItemNew, data: RewardItemData) => RewardLook | null;

const tables = () => gg.gameMgr.allConfigData;
const pathOf = (id: number, kind: EIconPic): string => gg.gameMgr.getPlantPicPath2(id, kind) ?? '';

const showItem =
  (type: EShowType, id: number, { from, jumpCB }: RewardItemData) =>
  (): void =>
    ViewMgr.Inst.showCommonItemInfoWindow({ showData: { type, id }, from, jumpCB });

/** Shows the box of a plant that the player gets at random. */
function randomBox(cell: RewardItemNew, itemId: number, data: RewardItemData): RewardLook {
  cell.setCardBoxItem(getPropsQuality(itemId), ERewardTypes.randomDrawCard);
  return { tap: showItem(EShowType.prop, itemId, data) };
}

/** Shows a plant that the player chooses; a tap opens the choice. */
const choice =
  (rarityOf: (data: RewardItemData) => PlantRareType): Draw =>
  (cell, data) => {
    cell.setCardBoxItem(rarityOf(data), data.type);
    return { tap: () => cell.openChoosePlantWin() };
  };

const randomCount: Draw = (cell, data) => {
  cell.showBackground(0);
  cell.setRandomCardNum(data);
  return {};
};

const kinds: Partial<Record<ERewardTypes, Draw>> = {
  [ERewardTypes.props]: (cell, data) => {
    const { rewardID } = data;
    const row = tables().itemConfig.find(({ itemId }) => itemId === rewardID);
    if (!row) return null;
    if (getPropsQuality(rewardID) !== PlantRareType.None) return randomBox(cell, rewardID, data);
    cell.showBackground(row.background - 1);
    const picture = cell.showPicture(cell.itemIcon, pathOf(rewardID, EIconPic.award_item));
    return { picture, tap: showItem(EShowType.prop, rewardID, data) };
  },
  [ERewardTypes.card]: (cell, { rewardID, from, jumpCB }) => {
    const row = tables().cardConfig.find(({ id }) => id === rewardID);
    if (!row) return null;
    cell.showBackground(row.quality + 2);
    const picture = cell.showPicture(cell.plantIcon, pathOf(rewardID, EIconPic.plant_head));
    const tap = () =>
      ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId: rewardID, from, jumpCB });
    return { picture, tap };
  },
  [ERewardTypes.skin]: (cell, { rewardID }) => {
    if (!tables().skinConfig.some(({ id }) => id === rewardID)) return null;
    cell.showBackground(0);
    return { picture: cell.showPicture(cell.skinIcon, pathOf(rewardID, EIconPic.plant_skin)) };
  },
  [ERewardTypes.optionalCard]: choice(({ rewardID }) => rewardID),
  [ERewardTypes.optionalHaveCard]: choice(({ rewardID }) => rewardID),
  [ERewardTypes.optionalLimitedCard]: choice(() => PlantRareType.superRare),
  [ERewardTypes.optionalRareCard]: choice(() => PlantRareType.rare),
  [ERewardTypes.optionalSuperRareCard]: choice(() => PlantRareType.superRare),
  [ERewardTypes.chooseOptionalTablePlant]: choice(
    ({ rewardID }) => tables().optionalConfig.find(({ id }) => id === rewardID)?.backGround ?? PlantRareType.ordinary,
  ),
  [ERewardTypes.randomDrawCard]: (cell, data) => {
    const pool = tables().drawCardConfig.find(({ id }) => id === data.rewardID);
    return pool ? randomBox(cell, pool.cost[0], data) : null;
  },
  [ERewardTypes.emote]: (cell, data) => {
    cell.showBackground(1);
    const picture = cell.showPicture(cell.itemIcon, pathOf(data.rewardID, EIconPic.emoji));
    return { picture, tap: showItem(EShowType.emoji, data.rewardID, data) };
  },
  [ERewardTypes.talent]: (cell, data) => {
    cell.showBackground(0);
    const picture = cell.showPicture(cell.itemIcon, pathOf(data.rewardID, EIconPic.talent));
    return { picture, tap: showItem(EShowType.talent, data.rewardID, data) };
  },
  [ERewardTypes.battleProps]: (cell, data) => {
    const { rewardID } = data;
    cell.showBackground(2);
    const picture = cell.showPicture(cell.itemIcon, gg.gameMgr.getFoodPicPath(rewardID));
    return { picture, tap: showItem(EShowType.fightProp, rewardID, data) };
  },
  [ERewardTypes.rune]: (cell, { rewardID }) => {
    cell.setRuneIcon(rewardID);
    const show = () => withRune(rewardID, (rune) => ViewMgr.Inst.showResViewWindow(PanelConfigs.runeInfo, null, rune));
    return { tap: show };
  },
  [ERewardTypes.runeChoose]: (cell, data) => {
    cell.showBackground(data.rewardID - 1);
    cell.runeIcon.node.active = true;
    cell.runeIcon.index = data.rewardID - 1;
    return { tap: () => cell.openChoosePlantWin() };
  },
  [ERewardTypes.mapSkin]: (cell, { rewardID }) => {
    cell.showBackground(2);
    return { picture: cell.showPicture(cell.itemIcon, `onMainCach3/textures/levelAward/sprite/map/m${rewardID}`) };
  },
  [ERewardTypes.headBox]: (cell, { rewardID }) => {
    cell.showBackground(2);
    cell.showPicture(cell.headBox, pathOf(rewardID, EIconPic.headBox));
    return {};
  },
  [ERewardTypes.randomCardNumOrdinary]: randomCount,
  [ERewardTypes.randomCardNumRare]: randomCount,
  [ERewardTypes.randomCardNumSuperRare]: randomCount,
};

/** Draws the part of a cell that depends on the reward's kind. */
export function drawReward(cell: RewardItemNew, data: RewardItemData): RewardLook | null {
  const draw = kinds[data.type];
  if (draw) return draw(cell, data);
  console.error('New Item RewardType:', data.type);
  return {};
}

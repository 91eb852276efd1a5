import { ERewardTypes } from '#src/enums/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { type GoodsReward, serverTables } from '#src/tables/server/index';

/**
 * Asks whether a plant shall wear a look that has just come. Called before the rewards are credited: afterwards the
 * look is no longer new.
 */
export function offerNewLook(rewards: readonly GoodsReward[]): void {
  const { skinConfig } = serverTables.allConfigData;
  const look = rewards.find(
    ({ itemId, itemType }) => itemType === ERewardTypes.skin && !gg.userMgr.IsHavePlantSkin(itemId),
  );
  const skin = look && skinConfig.find(({ id }) => id === look.itemId);
  if (!skin) return;
  const wear = (): void => {
    gg.userMgr.setCurrPlantSkin(skin.cardId, skin.id);
    gg.tzUtils.showToast('使用成功');
    gg.eventManager.emit('CultivateSkinUpdate', skin.cardId);
  };
  const text = { content: '是否使用该皮肤?', leftStr: '是的', rightStr: '不了' };
  ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, { fn: wear, text });
}

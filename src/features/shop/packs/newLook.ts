import { ERewardTypes } from '#src/enums/rewards';
import { gg } from '#src/framework/gg';
import { type GoodsReward, serverTables } from '#src/tables/server/index';
import { agrees } from '#src/ui/popups/nomalTipWIndow/agrees';

/**
 * Asks whether a plant shall wear a look that has just come. Called before the rewards are credited: afterwards the
 * look is no longer new.
 */
export async function offerNewLook(rewards: readonly GoodsReward[]): Promise<void> {
  const { skinConfig } = serverTables.allConfigData;
  const look = rewards.find(
    ({ itemId, itemType }) => itemType === ERewardTypes.skin && !gg.userMgr.IsHavePlantSkin(itemId),
  );
  const skin = look && skinConfig.find(({ id }) => id === look.itemId);
  if (!skin || !(await agrees('是否使用该皮肤?', { yes: '是的', no: '不了' }))) return;
  gg.userMgr.setCurrPlantSkin(skin.cardId, skin.id);
  gg.tzUtils.showToast('使用成功');
  gg.eventManager.emit('CultivateSkinUpdate', skin.cardId);
}

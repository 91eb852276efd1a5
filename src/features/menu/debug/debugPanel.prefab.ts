import { use } from '#engine';
import { popup } from '#src/ui/kit/windows';
import { type Control, controls } from './controls';
import { ZbugPrefab } from './ZbugPrefab';

const list: readonly Control[] = [
  ['onJBClick', '金币数量', '数量'],
  ['onLifeClick', '生命', '数量'],
  ['onShopClick', '商店', '精灵id,精灵id'],
  ['onShopFoodClick', '商店物品', '物品id,物品id'],
  ['onLockRightPlant', '指定对手阵容', 'id|吃|星级|血|攻,…'],
  ['onBattleClick', '指定对战', 'JSON'],
  ['onRoundEdit', '指定总局数', '局数'],
  ['onWinRoundEdit', '添加几场胜利', '场数'],
  ['onTowerClick', '爬塔进度倍率', '倍率'],
  ['onLookCardWidght', '卡牌概率', '精灵id'],
  ['onBuffCardIDsClick', '船长祝福id', 'id|id'],
  ['onSetSevenDay', '指定植物+100ATT', '位置|位置'],
  ['onSetSevenDayHp', '指定植物+100HP', '位置|位置'],
  ['onBuffCardView', 'buff卡牌界面'],
  ['onAddInviteCount', '拉新人数+1'],
  ['onShowBgClick', '隐藏背景'],
  ['onResetOnline', '重置在线'],
  ['onBtnClose', '关闭'],
];

export default popup('战斗调试', { size: [1060, 620], panel: use(ZbugPrefab) }, controls(ZbugPrefab, list, 9, 500));

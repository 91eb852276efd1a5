import type { Node } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { EAwardType } from '#src/framework/names/EAwardType';
import { EShowType } from '#src/framework/names/EShowType';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { buildWorld } from '../world';
import { garden } from './kit';

const opened =
  <D>(panel: PanelRecord<D>, data?: NoInfer<D>) =>
  (stage: Node): void => {
    garden(stage);
    buildWorld(stage);
    ViewMgr.Inst.showResViewWindow(panel, null, data);
  };

export const tip = opened(PanelConfigs.nomalTipWIndow);
export const tipShare = opened(PanelConfigs.nomalTipWIndow, {
  isShowShare: true,
  text: {
    content: '录屏已完成，是否分享该录屏?\n<size=30>（分享最长60秒）</size>',
    leftStr: '分享录屏',
    rightStr: '放弃',
  },
});
export const tipNotice = opened(PanelConfigs.nomalTipWIndow, {
  leftShow: false,
  text: { content: '网络差或资源加载失败,是否清理缓存并重新进入游戏?', rightStr: '清理' },
});
export const dialog = opened(PanelConfigs.commonDialog, { title: '购买确认', content: '是否花费100钻石购买？' });
export const rules = opened(PanelConfigs.commonRuleTips, { tipId: ETipID.pve });
export const item = opened(PanelConfigs.commonItemInfo, {
  showData: { type: EShowType.prop, id: EAwardType.PACKET },
});
export const itemWays = opened(PanelConfigs.commonItemInfo, {
  showData: { type: EShowType.prop, id: EAwardType.GOLD },
});
export const talent = opened(PanelConfigs.commonItemInfo, { showData: { type: EShowType.talent, id: 3 } });
export const food = opened(PanelConfigs.commonItemInfo, { showData: { type: EShowType.fightProp, id: 1 } });

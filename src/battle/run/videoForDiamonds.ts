import { GlobalSetting } from '#src/enums/GlobalSetting';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { KeptPayment } from '#src/player/purchases/KeptPayment';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { serverTables } from '#src/tables/server/index';

const USUAL_PRICE = 20;
const MOST_A_DAY = 10;

/**
 * The platform has no video to show: offers its reward for diamonds. One of the three callbacks is called, and `failed`
 * also when there are no more offers today.
 */
export function videoFailConsumeDiamond(paid: () => void, failed: () => void, declined?: () => void): void {
  const counter = gg.userMgr.data.dailyVideoFailToDiamondNum;
  const { now } = vq_common.servertime;
  if (!TimeUtils.IsSameDay(counter.time, now)) Object.assign(counter, { num: 0, time: now });
  if (counter.num >= MOST_A_DAY) {
    failed();
    return;
  }
  const price = serverTables.getGlobalConfg(GlobalSetting.videoPrice)?.globalNum ?? USUAL_PRICE;
  const platform = vq_adapter.inst.onWx() ? '微信' : '字节';
  const content = `当前${platform}未给你推送视频，是否花费${price}钻石领取`;
  const pay = async (): Promise<void> => {
    if (!(await new KeptPayment('videoPayment', '视频拉取失败消耗钻石').pay(price))) {
      failed();
      return;
    }
    counter.num++;
    gg.userMgr.saveData();
    paid();
  };
  const data = { text: { content, leftStr: '确定', rightStr: '取消' }, fn: pay, fnNo: declined, fnClose: declined };
  ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, (error) => error && failed(), data);
}

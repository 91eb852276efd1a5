import { RichText, VirtualList } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { delStrFlag, richStrCfgToColor } from '#src/framework/text/markers';
import { vq_common } from '#src/platform/vq_common';
import { Item_Config } from '#src/tables/configs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillList, fitText, setText } from '#src/ui/kit/fill';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    propPack: undefined;
  }
}

const { lookRightCard, PACKET, PERFECTSTART, perfectAdCard, SUNCARD } = EAwardType;

const perRun = (times: number): string => `每场战斗限用${times}次`;
/** More often than an adventure has rounds, so in truth once a round. */
const EACH_ROUND = 99;

/** The items that help in an adventure, and how often each can be used. */
const limits: readonly (readonly [item: EAwardType, limit: string])[] = [
  [PACKET, perRun(1)],
  [SUNCARD, `每回合可以使用1次,\n${perRun(EACH_ROUND)}`],
  [PERFECTSTART, perRun(EACH_ROUND)],
  [perfectAdCard, perRun(1)],
  [lookRightCard, perRun(EACH_ROUND)],
];

const TEXT_HEIGHT = 46;

/** The battle items that the player has. */
export class PropPack extends PopupPanel<undefined> {
  static override readonly className: string = 'PropPack';

  protected override readonly panel = PanelConfigs.propPack;

  protected override fill(): void {
    fillList(this.$('_list', VirtualList), limits, (cell, [item, limit]) => {
      const row = Item_Config.getDataByKey(item, 'itemid');
      setText(cell.$('_title'), row?.itemname ?? '');
      const text = cell.$('_info', RichText)!;
      // Outside a run there is no sunshine to name.
      text.text = delStrFlag(richStrCfgToColor(row?.iteminfo, '#', '#E56E16', '#5a3b1a'), '|').replace('n点', '');
      fitText(text, TEXT_HEIGHT);
      setText(cell.$('_limit'), limit);
      setText(cell.$('_num'), `×${gg.userMgr.getPropNum(item)}`);
      loadIconSprite(cell.$('_icon'), gg.gameMgr.getPlantPicPath2(item, EIconPic.award_item) ?? '');
    });
    report(ReportDef.P2401);
  }

  override _onBtClose(): void {
    if (!this.isClosing) report(ReportDef.P2402);
    super._onBtClose();
  }
}

function report(id: number): void {
  const stocks = limits.map(([item]) => `${item},${gg.userMgr.getPropNum(item)};`).join('');
  vq_common.mpsdk.reportEvent(id, stocks, ReportDef.getMCStateDes());
}

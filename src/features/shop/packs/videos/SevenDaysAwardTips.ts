import { ERewardTypes } from '#src/enums/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { VideoDayRow } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    sevenDaysAwardTips: VideoDayRow;
  }
}

/** What may be in a box for videos. */
export class SevenDaysAwardTips extends PopupPanel<VideoDayRow> {
  static override readonly className: string = 'SevenDaysAwardTips';
  protected override readonly panel = PanelConfigs.sevenDaysAwardTips;

  protected override fill(day: VideoDayRow | undefined): void {
    const contents = (day?.showTips ?? '').split(';').filter(Boolean);
    this.$('_contents', CustomList)!.setList(contents, (cell, content) => {
      const [rewardID = 0, least = 0, most = 0] = content.split(',').map(Number);
      const jumpCB = (): void => {
        gg.panelRouter.hide({ panel: this.panel });
        gg.eventManager.emit('CloseGetDiamondPanel');
      };
      void gg.gameMgr.initRewadItem(
        { type: ERewardTypes.props, rewardID, num: 0, jumpCB },
        cell!.$('_reward')!.children[0],
      );
      setText(cell!.$('_count'), least === most ? `X${least}` : `X${least}~${most}`);
    });
  }
}

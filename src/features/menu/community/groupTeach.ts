import { ToggleGroup } from '#engine';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { GameClubMgr } from './GameClubMgr';

/** Posts of the game club that help newcomers. The operator names them. */
export class groupTeach extends PopupPanel {
  static override readonly className: string = 'groupTeach';
  protected override readonly panel = PanelConfigs.groupTeach;

  protected override fill(): void {
    this.$('_tabs')!.on('checked', ({ node }) => {
      for (const page of ['_begin', '_teams']) this.$(page)!.active = page === `_${node.name}`;
    });
  }

  _onBtPost(_event: unknown, post: string): void {
    const link = vq_common.config.getWxGroupTeachLink(this.$('_tabs', ToggleGroup)!.index + 1, Number(post) - 1);
    if (link) GameClubMgr.inst.openGameClubWithUrl(link);
    else gg.tzUtils.showToast('暂无攻略');
  }
}

import { playAnimalWindowClose, playAnimalWindowOpen } from '#src/framework/effects/popups';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ToggleManager } from '#src/ui/base/ToggleManager';
import { GameClubMgr } from './GameClubMgr';

/** Posts of the game club that help newcomers. The operator names them. */
export class groupTeach extends ToggleManager {
  static override readonly className: string = 'groupTeach';

  private _isClosing = false;

  override show({ onShowed }: ShowRequest): void {
    onShowed();
    if (this.isValid) playAnimalWindowOpen(this.node.need('content'));
  }

  _onBtPost(_event: unknown, post: string): void {
    const link = vq_common.config.getWxGroupTeachLink(this.index + 1, Number(post) - 1);
    if (link) GameClubMgr.inst.openGameClubWithUrl(link);
    else gg.tzUtils.showToast('暂无攻略');
  }

  _onBtClose(): void {
    if (this._isClosing) return;
    this._isClosing = true;
    playAnimalWindowClose(this.node.need('content'), () => gg.panelRouter.hide({ panel: PanelConfigs.groupTeach }));
  }
}

import { ClipPlayer, services } from '#engine';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { BaseClass } from '#src/ui/base/BaseClass';
import { isTooNew } from '#src/ui/base/isTooNew';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';

interface Result {
  isWon: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    peakFinalsResult: Result;
  }
}

/** Seconds until the page closes by itself. */
const READING = 5;

/** How a match of the finals has ended for the player. The caller goes on when this page closes. */
export class PeakFinalsResult extends BaseClass<Result> {
  static override readonly className: string = 'PeakFinalsResult';

  private _since = 0;

  override show({ data, onShowed }: ShowRequest<Result>): void {
    onShowed();
    if (!this.isValid) return;
    this._since = services.wall.now();
    const { isWon } = data;
    setText(this.$('_title'), isWon ? '胜 利' : '失 败');
    this.$('_plate', BoxSwitch)!.index = isWon ? 0 : 1;
    this.$('_win')!.active = isWon;
    this.$('_lost')!.active = !isWon;
    gg.audioMgr?.playEffect(isWon ? 'pvp/pvp_result' : 'pvp/pvpZhanDouShiBai');
    this.node.needComponent(ClipPlayer).play('come');
    this.scheduleOnce(this._onBtGround, READING, { ignoreSpeed: true });
  }

  _onBtGround(): void {
    if (!isTooNew(this._since)) gg.panelRouter.hideOpen(PanelConfigs.peakFinalsResult);
  }
}

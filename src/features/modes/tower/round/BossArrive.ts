import { ClipPlayer } from '#engine';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { BaseClass } from '#src/ui/base/BaseClass';

/** Tells the player that a boss waits. */
export class BossArrive extends BaseClass {
  static override readonly className: string = 'BossArrive';

  override show({ onShowed }: ShowRequest): void {
    onShowed();
    if (!this.isValid) return;
    gg.audioMgr?.playEffect('game/boosEnter');
    this.getComponent(ClipPlayer)!.play('arrive', {}, () => gg.panelRouter.hide({ panel: PanelConfigs.BossArrive }));
  }
}

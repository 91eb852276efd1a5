import { ClipPlayer, instantiate } from '#engine';
import { UnlockKind } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { BaseClass } from '#src/ui/base/BaseClass';
import { text } from '#src/ui/kit/basic';
import { setText } from '#src/ui/kit/fill';
import { textSize } from '#src/ui/kit/look';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    levelUp: undefined;
  }
}

/** Celebrates the levels since the last time, with what they have opened, and is gone by itself. */
export class levelUp extends BaseClass<undefined> {
  static override readonly className: string = 'levelUp';

  override show({ onShowed }: ShowRequest<undefined>): void {
    onShowed();
    const level = gg.userMgr.getPlayerData().userRating;
    const gained = gg.gameMgr.getLvUpNum();
    setText(this.$('_level'), `${level}级`);
    for (let reached = level - gained + 1; reached <= level; reached++) {
      const tip = tipOf(reached);
      if (tip) this.$('_tips')!.addChild(instantiate(text('tip', tip, { font: textSize.normal, outlined: true })));
    }
    gg.gameMgr.celebrateLvUp();
    gg.audioMgr?.playEffect('other/levelup');
    this.node.needComponent(ClipPlayer).play('open', {}, () => gg.panelRouter.hide({ panel: PanelConfigs.levelUp }));
  }
}

const tipOf = (level: number): string | undefined =>
  gg.gameMgr.allConfigData.globalConfig.find(
    ({ unlock, unlockType, unLockTip }) => unlock === level && unlockType === UnlockKind.level && unLockTip,
  )?.unLockTip;

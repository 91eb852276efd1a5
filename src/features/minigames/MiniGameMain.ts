import type { ClickEvent } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    miniGameMain: undefined;
  }
}

interface Entry {
  icon: string;
  name: string;
  page: PanelRecord;
}

/** The small games beside the adventure. Each is loaded when it is chosen. */
export class MiniGameMain extends PopupPanel<undefined> {
  static override readonly className: string = 'MiniGameMain';
  protected override readonly panel = PanelConfigs.miniGameMain;

  private readonly _gameConfig: readonly Entry[] = [
    { icon: 'enter_3', name: '精灵奇牌', page: PanelConfigs.cardFight2 },
    { icon: 'enter_2', name: '肉鸽魔卡', page: PanelConfigs.cardFight1 },
    { icon: 'enter_1', name: '旋风割草', page: PanelConfigs.Mowing },
  ];

  protected override fill(): void {
    this.$('_games', CustomList)!.setList(this._gameConfig, (cell, { icon, name }) => {
      loadIconSprite(cell!.$('_gameIcon'), `miniGameMain/assets/${icon}`);
      setText(cell!.$('_gameName'), name);
    });
  }

  /** Opens a game. This panel closes once the game shows, and doesn't come back after it. */
  _onBtGame({ target }: ClickEvent): void {
    const entry = this.getJs(target, 0)?.getData<Entry>();
    const leave = (): void => gg.panelRouter.hide({ panel: this.panel });
    if (entry) ViewMgr.Inst.showResViewWindow(entry.page, (error) => !error && leave());
  }
}

import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { HideRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { type HubPage, PageHub } from '#src/ui/base/PageHub';
import { setText } from '#src/ui/kit/fill';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { BookType } from '#src/ui/popups/ways/menus';
import { BossBookMgr } from '../bosses/book/BossBookMgr';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    ValuableBookEntrance: BookType | undefined;
  }
}

const MUSIC = 'main/luandoubookbgm';
const { ChallengeBossBook, GatePass, LuandouBook, MotaBook, SoloGatePass } = BookType;

const rules: Readonly<Record<BookType, ETipID>> = {
  [LuandouBook]: ETipID.payBook,
  [ChallengeBossBook]: ETipID.ChallengeBossBookRule,
  [MotaBook]: ETipID.towerPass,
  [SoloGatePass]: ETipID.SoloGatePass,
  [GatePass]: ETipID.pvpBook,
};

const titles: Readonly<Record<BookType, string>> = {
  [LuandouBook]: '乱斗宝典',
  [ChallengeBossBook]: '猎星宝典',
  [MotaBook]: '魔塔宝典',
  [SoloGatePass]: '暴风通行证',
  [GatePass]: '战旗通行证',
};

/** Why the mode is still locked, or nothing. */
const lockOf = (feature: ProStuck) => (): string | undefined => {
  const { tip, unLock } = gg.gameMgr.checkProUnlock(feature);
  return unLock ? undefined : tip;
};
const record = () => gg.userMgr.getServerData();
const pictures = 'bundle28/textures/book';

/** All passes side by side. */
export class ValuableBookEntrance extends PageHub<BookType, BookType | undefined> {
  static override readonly className: string = 'ValuableBookEntrance';
  protected override readonly panel = PanelConfigs.ValuableBookEntrance;
  protected override readonly entrance = 'fade';
  protected override readonly exit = 'fade';
  protected override readonly refreshes = false;
  /** Music of the page from which the player has come: the lobby, the tower, or another mode. */
  private _musicBefore = '';

  protected override readonly pages: readonly HubPage<BookType>[] = [
    {
      id: LuandouBook,
      panel: PanelConfigs.luanDouBook,
      caption: '乱斗',
      icon: `${pictures}/adventure`,
      red: () => record().meleeBookRewardsNotReceived,
    },
    {
      id: ChallengeBossBook,
      panel: PanelConfigs.ChallengeBossBook,
      caption: '猎星',
      icon: `${pictures}/bosses`,
      refuse: lockOf(ProStuck.ChallengeBoss),
      red: () => BossBookMgr.Inst.bookRewardsNotReceived,
    },
    {
      id: MotaBook,
      panel: PanelConfigs.MotaBook,
      caption: '魔塔',
      icon: `${pictures}/tower`,
      refuse: lockOf(ProStuck.Tower),
      red: () => record().towerPassRewardsNotReceived || record().towerPassTaskRewardsNotReceived,
    },
    {
      id: SoloGatePass,
      panel: PanelConfigs.soloGatePass,
      caption: '暴风',
      icon: `${pictures}/arena`,
      refuse: lockOf(ProStuck.BattleSolo),
      red: () => !!record().soloGamePassRewardsNotReceived,
    },
    {
      id: GatePass,
      panel: PanelConfigs.pvpGatePass,
      caption: '战旗',
      icon: `${pictures}/rooms`,
      refuse: lockOf(ProStuck.PVP),
      red: () => record().pvpGamePassRewardsNotReceived,
    },
  ];

  protected override fill(first?: BookType): void {
    this._musicBefore = gg.audioMgr?.cururl || 'main/BJBGMMAIN';
    gg.eventManager.on('towerPassRewardsNotReceived', this.drawTabs, this);
    void this.openTabs(first);
  }

  protected override turned(id: BookType): void {
    setText(this.node.find('top/title'), titles[id]);
    // The passes of the seasons have no music: what is playing goes on.
    if (id !== SoloGatePass && id !== GatePass) gg.audioMgr?.playBgm(MUSIC);
    // The passes of both seasons are loaded anew when the player goes from one to the other.
    if (id === SoloGatePass) this.drop(GatePass);
    if (id === GatePass) this.drop(SoloGatePass);
  }

  _onBtRule(): void {
    if (this.current !== null)
      ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: rules[this.current] });
  }

  /** It is silent while the screen fades. */
  protected override leave(): void {
    gg.audioMgr?.stopBgm();
    super.leave();
  }

  override hide(request: HideRequest): void {
    // When something else hides the passes, a page that opened meanwhile may have music of its own.
    if (this.isClosing || gg.audioMgr?.cururl === MUSIC) gg.audioMgr?.playBgm(this._musicBefore);
    super.hide(request);
  }
}

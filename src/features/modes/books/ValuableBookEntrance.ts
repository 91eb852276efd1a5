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

/** Why the mode is still locked, or nothing. */
const lockOf = (feature: ProStuck) => (): string | undefined => {
  const { tip, unLock } = gg.gameMgr.checkProUnlock(feature);
  return unLock ? undefined : tip;
};
const record = () => gg.userMgr.getServerData();
const pictures = 'bundle28/textures/book';

interface PassTab extends HubPage<BookType> {
  title: string;
  rule: ETipID;
  /** A season's pass has no music: what is playing goes on. */
  isSilent?: true;
}

/** All passes side by side. */
export class ValuableBookEntrance extends PageHub<BookType, BookType | undefined> {
  static override readonly className: string = 'ValuableBookEntrance';
  protected override readonly panel = PanelConfigs.ValuableBookEntrance;
  protected override readonly entrance = 'fade';
  protected override readonly exit = 'fade';
  protected override readonly refreshes = false;
  /** Music of the page from which the player has come: the lobby, the tower, or another mode. */
  private _musicBefore = '';

  protected override readonly pages: readonly PassTab[] = [
    {
      id: LuandouBook,
      panel: PanelConfigs.luanDouBook,
      caption: '乱斗',
      title: '乱斗宝典',
      rule: ETipID.payBook,
      icon: `${pictures}/adventure`,
      red: () => record().meleeBookRewardsNotReceived,
    },
    {
      id: ChallengeBossBook,
      panel: PanelConfigs.ChallengeBossBook,
      caption: '猎星',
      title: '猎星宝典',
      rule: ETipID.ChallengeBossBookRule,
      icon: `${pictures}/bosses`,
      refuse: lockOf(ProStuck.ChallengeBoss),
      red: () => BossBookMgr.Inst.bookRewardsNotReceived,
    },
    {
      id: MotaBook,
      panel: PanelConfigs.MotaBook,
      caption: '魔塔',
      title: '魔塔宝典',
      rule: ETipID.towerPass,
      icon: `${pictures}/tower`,
      refuse: lockOf(ProStuck.Tower),
      red: () => record().towerPassRewardsNotReceived || record().towerPassTaskRewardsNotReceived,
    },
    {
      id: SoloGatePass,
      panel: PanelConfigs.soloGatePass,
      caption: '暴风',
      title: '暴风通行证',
      rule: ETipID.SoloGatePass,
      isSilent: true,
      icon: `${pictures}/arena`,
      refuse: lockOf(ProStuck.BattleSolo),
      red: () => !!record().soloGamePassRewardsNotReceived,
    },
    {
      id: GatePass,
      panel: PanelConfigs.pvpGatePass,
      caption: '战旗',
      title: '战旗通行证',
      rule: ETipID.pvpBook,
      isSilent: true,
      icon: `${pictures}/rooms`,
      refuse: lockOf(ProStuck.PVP),
      red: () => record().pvpGamePassRewardsNotReceived,
    },
  ];

  protected override fill(first?: BookType): void {
    this._musicBefore = gg.audioMgr?.cururl || 'main/BJBGMMAIN';
    for (const event of ['towerPassRewardsNotReceived', 'pvpGamePassRewardsNotReceived'] as const)
      gg.eventManager.on(event, this.drawTabs, this);
    void this.openTabs(first);
  }

  private get _tab(): PassTab | undefined {
    return this.pages.find(({ id }) => id === this.current);
  }

  protected override turned(id: BookType): void {
    const { isSilent, title } = this._tab!;
    setText(this.node.find('top/title'), title);
    if (!isSilent) gg.audioMgr?.playBgm(MUSIC);
    // The passes of both seasons are loaded anew when the player goes from one to the other.
    if (id === SoloGatePass) this.drop(GatePass);
    if (id === GatePass) this.drop(SoloGatePass);
  }

  _onBtRule(): void {
    const tipId = this._tab?.rule;
    if (tipId) ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId });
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

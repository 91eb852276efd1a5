import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { SeriesState } from '#src/network/messages/rooms';
import { askLater } from '#src/network/requests/askServer';
import { askLastWinners } from '#src/network/requests/ranks';
import { open, ViewMgr } from '#src/start/navigation/ViewMgr';
import { fadeAway } from '#src/ui/base/fadeAway';
import { PagePanel } from '#src/ui/base/PagePanel';
import { untilKnown } from '#src/ui/base/untilKnown';
import { setText } from '#src/ui/kit/fill';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { BookType } from '#src/ui/popups/ways/menus';
import { drawGift, drawSeason, drawTop } from '../../seasons/home/drawHome';
import { giftOf } from '../../seasons/pass/giftOf';
import { RankTab } from '../../seasons/ranks/SoloRank';
import { ENTRY, SegmentUiCom } from '../../seasons/SegmentUiCom';
import { showLineup } from '../lineups/lineupCells';
import { arenaPass } from '../season/arenaPass';
import { LevelAward1v1Mgr } from '../season/LevelAward1v1Mgr';
import { prepare1v1Mgr } from './prepare1v1Mgr';

/** Storage key: set once the player has been told that a match needs a row. */
const HINTED = 'prepareFingerGuide';

/** The home of the arena: the season, the row that goes into matches, and the ways into them. */
export class PrepareMain extends PagePanel {
  static override readonly className: string = 'PrepareMain';
  protected override readonly panel = PanelConfigs.prepareMain;

  private _mgr = prepare1v1Mgr.INST;
  private _hasTeams = false;

  protected override fill(): void {
    const { eventManager } = gg;
    eventManager.on('Game1v1LineupChooseMatchTeamUpdate', this._drawRow, this);
    eventManager.on('onTeamChange', this._drawTeam, this);
    eventManager.on('SoloLevelAwardReceived', this._drawRed, this);
    eventManager.on('SoloGamePassRewardsNotReceived', this._drawRed, this);
    eventManager.on('TransskyUpdate', this._renew, this);
    this._drawHome();
    this._drawRow();
    this._drawTeam();
    this._drawRed();
    void this._fetch();
    this.scheduleOnce(() => gg.audioMgr?.playBgm('game1v1/game1v1bgm'), ENTRY, { ignoreSpeed: true });
  }

  private async _renew(): Promise<void> {
    if (!(await untilKnown(this, () => this._mgr.getSoloHomePage()))) return;
    this._drawHome();
    void this._fetch();
  }

  private _drawHome(): void {
    const { segmentConfig: bands, soloHomePage: home } = this._mgr;
    if (!home) return;
    drawSeason(this, { ...home, coins: home.pvpDailyRemainderArenaCoinNum });
    const { score, specialCompetitionState: results, state: series } = home;
    this.$('_segment', SegmentUiCom)!.show({ score, series, results, bands });
    this.$('_btSeries')!.active = series !== SeriesState.none;
  }

  private async _fetch(): Promise<void> {
    const asked = [this._askTeams(), askLastWinners(), arenaPass.ask(), LevelAward1v1Mgr.INST.ask()] as const;
    const answers = await Promise.all(asked);
    const [, winners, pass] = answers;
    if (!this.isValid) return;
    drawTop(this, winners?.rows.slice(0, 3) ?? []);
    if (pass) drawGift(this, giftOf(arenaPass.goods.luxury));
    this._drawRed();
    if (!answers.every(Boolean)) askLater(this._fetch, this);
  }

  /** Asks for the rows. False without an answer. */
  private async _askTeams(): Promise<boolean> {
    this._hasTeams = await this._mgr.getPrepareTeams();
    if (this.isValid) this._drawRow();
    return this._hasTeams;
  }

  private _drawRed(): void {
    this.$('_btPass')!.need('red').active = gg.userMgr.getServerData().soloGamePassRewardsNotReceived;
    this.$('_btLevelAward')!.need('red').active = LevelAward1v1Mgr.INST.canSoloLevelReward();
  }

  private get _place(): number {
    return this._mgr.getChooseMatchTeamIndex();
  }
  private _drawRow(): void {
    const hasRow = this._mgr.hasTeam(this._place);
    for (const name of ['_rowName', '_row']) this.$(name)!.active = hasRow;
    setText(this.$('_rowName'), `阵容${this._place}`);
    this.$('_empty')!.active = this._hasTeams && !hasRow;
    if (hasRow) this.$('_hand')!.active = false;
    showLineup(this.$('_row')!, this._mgr.teamAt(this._place));
  }
  private _drawTeam(): void {
    gg.audioMgr?.playEffect('main/mainBtn');
    const { userMgr } = gg;
    setText(this.$('_btTeam'), userMgr.getTeamName(userMgr.getCurrTeamIndex(GAMEMODE.battle1v1) ?? 1) ?? '');
  }

  // Searching for a match

  /** Opens the search for a rival. A player without a row is warned once, then begins with an empty board. */
  async _onBtMatch(): Promise<void> {
    // Which row goes into the match depends on where there are any.
    if (!this._hasTeams && !(await gg.tzUtils.blockForAnswer(() => this._askTeams()))) {
      gg.tzUtils.showToast('网络连接失败!');
      return;
    }
    if (!this.isValid) return;
    const place = this._place;
    if (!this._mgr.hasTeam(place) && !gg.storage.getItem(HINTED)) {
      gg.storage.setItem(HINTED, '1');
      const text = { content: '当前还没有精灵阵容，请先去挑战添加阵容', leftStr: '确定', rightStr: '取消' };
      const point = (): void => {
        if (this.isValid) this.$('_hand')!.active = true;
      };
      open(PanelConfigs.nomalTipWIndow, null, { text }, true, point);
      return;
    }
    this.$('_hand')!.active = false;
    open(PanelConfigs.MateGame1v1, null, { team: place, lineup: this._mgr.teamAt(place) });
  }
  _onBtChallenge(): void {
    this._mgr.toChallenge();
  }
  _onBtSwitch(): void {
    open(PanelConfigs.enterLineup);
  }

  // Buttons that open other pages

  _onBtTeam(): void {
    ViewMgr.Inst.openTeamEdit(GAMEMODE.battle1v1);
  }
  _onBtTalent(): void {
    open(PanelConfigs.game1v1TalentMap);
  }
  _onBtPass(): void {
    open(PanelConfigs.ValuableBookEntrance, null, BookType.SoloGatePass);
  }
  _onBtLevelAward(): void {
    open(PanelConfigs.LevelAward1v1);
  }
  _onBtAward(): void {
    open(PanelConfigs.SoloAward);
  }
  _onBtRank(): void {
    open(PanelConfigs.soloRank, null, { showIndex: RankTab.arena });
  }
  _onBtRule(): void {
    open(PanelConfigs.commonRuleTips, null, { tipId: ETipID.game1v1 });
  }
  _onBtCoinRule(): void {
    open(PanelConfigs.commonRuleTips, null, { tipId: ETipID.PvpCoinRule });
  }
  _onBtSeries(): void {
    open(PanelConfigs.ruleWindow2, null, this._mgr.soloHomePage?.state);
  }

  protected override leave(): void {
    void fadeAway(this.panel).then(() => gg.audioMgr?.playBgm('main/BJBGMMAIN'));
  }
}

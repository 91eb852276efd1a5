import { ClipPlayer, type Label, wait } from '#engine';
import { isPaid, Progress } from '#src/battle/run/Progress';
import { endlessTries } from '#src/battle/run/pveHome';
import { FIRST_FIGHT_SEEN, GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE, NOMALMODE_WINNUM, ProStuck } from '#src/enums/run';
import { bestOfTeam } from '#src/features/collection/teams/bestOfTeam';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { playAnimalWindowClose, playAnimalWindowOpen } from '#src/framework/effects/popups';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { RankType } from '#src/network/messages/RankType';
import { askServer } from '#src/network/requests/askServer';
import { PVERequest } from '#src/network/requests/pve';
import { succeeds } from '#src/network/requests/succeeds';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { SubPkgMgr } from '#src/start/packages/SubPkgMgr';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fadeAway } from '#src/ui/base/fadeAway';
import { showLiving } from '#src/ui/cells/livingPlants';
import { setText } from '#src/ui/kit/fill';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { upper } from '#src/upper/index';
import type { ContinueGame } from './ContinueGame';
import { askHome, type Home, takeUpWaitingRun } from './waitingRuns';

export interface AdventureData {
  /** The tutorial has led the player to this page. */
  drawCardEnter?: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    adventure: AdventureData;
  }
}

/** The buttons at the left edge appear after this many finished runs. */
const HELPERS_FROM = 5;

/** The season's countdown stays hidden up to this phase of the contest. */
const LAST_PHASES = 3;
const SPIRITS = 5;

/** Without a network, a new run may never begin: after this time the player can leave the page. */
const PATIENCE_MS = 8000;

const newcomerReports = {
  opened: { 1: ReportDef.newUserReport50, 2: ReportDef.newUserReport83, 3: ReportDef.newUserReport127 },
  pressed: { 3: ReportDef.newUserReport128 },
  started: { 1: ReportDef.newUserReport51, 2: ReportDef.newUserReport84 },
} as const;

function reportNewcomer(step: keyof typeof newcomerReports): void {
  const ids: Readonly<Partial<Record<number, number>>> = newcomerReports[step];
  const id = ids[gg.userMgr.getAllRoundNum()];
  if (id) gg.userMgr.newUserReport(id, platform.version);
}

/** Home page of the adventure: shows the team and the stamina cost, and starts a run or continues the last one. */
export class Adventure extends BaseClass<AdventureData> {
  static override readonly className: string = 'Adventure';
  static override readonly settings: readonly string[] = ['labCostVit', 'labTeam', 'continueGame'];

  /** The stamina cost, on the start button. */
  labCostVit!: Label;
  labTeam!: Label;
  continueGame!: ContinueGame;
  drawCardEnter = false;

  /** False while an earlier run may have to be continued or settled first. */
  private _canClick = false;
  private _isBusy = false;
  /** True while a newcomer's tutorial is still to be shown, after the opening animation; no run starts before that. */
  private _isLessonDue = false;
  private _isLeaving = false;
  private _endTime = 0;

  /** The page also listens while another one covers it, since a day may begin meanwhile. */
  override onLoad(): void {
    gg.eventManager.on('onTeamChange', this._showTeam, this);
    gg.eventManager.on('onResetClose', this._continueGame, this);
    gg.eventManager.on('UnlockBuffCardRedPoint', this._showBuffCards, this);
    gg.eventManager.on('TransskyUpdate', this._renew, this);
    gg.eventManager.on('ServerIsBack', this._renew, this);
  }

  override onEnable(): void {
    this._showTeam();
  }

  override show({ data, onShowed }: ShowRequest<AdventureData>): void {
    const { userMgr } = gg;
    const runs = userMgr.getAllRoundNum();
    vq_common.mpsdk.reportEvent(ReportDef.P2001, ReportDef.getUserLevelPlantDes(), String(runs));
    vq_common.mpsdk.reportEvent(ReportDef.EnterAdventure, String(ReportDef.ReportDeltaT(ReportDef.P_NewLogin)));
    reportNewcomer('opened');
    onShowed();
    if (!this.isValid) return;
    this.drawCardEnter = data?.drawCardEnter ?? false;
    this.continueGame.node.active = false;
    this.continueGame.triedToGiveUp = () => {
      this._showCost();
      this._showRank();
      // The answer to giving up may be lost: ask the server what has become of the run.
      this._canClick = false;
      void this._askHome();
    };
    this._showCost();
    this.$('_tries')!.active = userMgr.checkNewUserNeed(runs + 1).newAllRound === NOMALMODE_WINNUM.forever;
    this.$('_btMessage')!.active = false;
    this.$('_helpers')!.active = runs >= HELPERS_FROM;
    this._showBuffCards();
    this._showRank();
    this._isLessonDue = this._isTaught;
    const isFirstEntry = !userMgr.hasGuide(GUIDETYPE.FRISTENTER);
    if (isFirstEntry) gg.audioMgr?.playEffect('main/feiTing');
    this.$('_content', ClipPlayer)!.play(isFirstEntry ? 'ftjc2' : 'ftjc', {}, () => this._checkGuide());
    gg.audioMgr?.playBgm('main/BJBGM');
    void this._askHome();
    SubPkgMgr.Inst.preLoadSub(BundleConfigs.ResLaterLoad);
  }

  // What is shown

  private _showCost(): void {
    const { gameMgr } = gg;
    this.labCostVit.text = String(-gameMgr.checkProUnlock(ProStuck.LuanDouGame).costTl || 0);
    const progress = gameMgr.keptProgress(GAMEMODE.nomal);
    const button = this.$('_btStart')!;
    for (const name of ['cost', 'labCostVit']) button.need(name).active = !isPaid(progress);
    // The lesson calls the button by its usual name.
    const goesOn = progress === Progress.begun && !this._isTaught;
    setText(button.need('label'), goesOn ? '继续战斗' : '开始战斗');
  }

  private _showTeam(): void {
    const { userMgr } = gg;
    const team = userMgr.getCurrTeamIndex(GAMEMODE.nomal) ?? 1;
    // Until there are teams to choose from, the button keeps its own caption.
    if (userMgr.isOpenTeam()) this.labTeam.text = userMgr.getTeamName(team) ?? '';
    this._showSpirits();
  }

  /** Shows the best plants of the team. */
  private _showSpirits(): void {
    const team = bestOfTeam();
    for (let place = 0; place < SPIRITS; place++) {
      const holder = this.$(`_spirit${place}`)!;
      const cardId = team[place];
      holder.active = cardId !== undefined;
      if (cardId === undefined) continue;
      showLiving({ cardId, skinId: gg.userMgr.getCurrPlantSkin(cardId) }, holder);
    }
  }

  private _renew(): void {
    this._showRank();
    askServer('pve/homePageV1', {}, (home) => this.isValid && this._showHome(home), true);
  }

  private _showRank(): void {
    askServer(
      'cup/getCupNumRankV1',
      {},
      ({ userRankInfo }) => {
        if (!userRankInfo || !this.isValid) return;
        const { score = 0 } = userRankInfo;
        setText(this.$('_tenWinLabel'), score);
        setText(this.$('_tenWinRank'), `${gg.gameMgr.getPveRankSegment(score)}阶乱斗场`);
      },
      true,
    );
  }

  private _showBuffCards(): void {
    this.$('_btBuffCard')!.need('red').active = upper.buffCards.checkRedPoint();
  }

  private _showHome(home: Home): void {
    setText(this.$('_tries'), `剩余次数：${endlessTries(home)}`);
    if (upper.meleeRank.loopPhase <= LAST_PHASES) return;
    this._endTime = home.seasonResetTime ?? 0;
    this._countDown();
    this.schedule(this._countDown, 1);
  }

  private _countDown(): void {
    const left = this._endTime - vq_common.servertime.now;
    this.$('_btMessage')!.active = left > 0;
    if (left > 0) setText(this.$('_seasonEnd'), TimeUtils.getDH(left));
  }

  // Tutorials

  private _checkGuide(): void {
    // A player who is leaving already is taught the next time.
    if (this._isLeaving) return;
    const { storage, userMgr } = gg;
    this._isLessonDue = false;
    // The lobby's tutorial hint may have come back meanwhile.
    ViewMgr.Inst.hideGuidPanel();
    // The player may have just opened this window, which couldn't be closed below a lesson.
    if (this._isTaught) this.$('_badges')!.active = false;
    if (!userMgr.hasGuide(GUIDETYPE.FRISTENTER)) {
      ViewMgr.Inst.showGudieNew(GUIDETYPE.FRISTENTER);
      return;
    }
    storage.setItem(FIRST_FIGHT_SEEN, 'true');
    if (userMgr.getGuideStepNew() === 2) ViewMgr.Inst.showGudieNew(GUIDETYPE.NEWUSER);
    else if (this._isTaught) ViewMgr.Inst.showGudieNew(GUIDETYPE.NEWUSER, null, false, null, 2);
  }

  private get _isTaught(): boolean {
    return !gg.userMgr.hasGuide(GUIDETYPE.NEWUSER) || this.drawCardEnter;
  }

  fristGuideEnter(): void {
    this.$('_content', ClipPlayer)!.play('ftjc3');
    this.scheduleOnce(() => void this._onBtStart(), 1);
  }

  // Starting a run, or continuing one

  /** False also while the page closes or a match opens: both may come before the server answers. */
  private get _isThere(): boolean {
    return this.isValid && !this._isLeaving && !gg.gameMgr.isEntering;
  }

  /** Asks the server whether a run waits, and takes it up. No new run starts before the server has answered. */
  private async _askHome(isAwaited = false): Promise<void> {
    this._isBusy = true;
    // Block the screen for the request only: taking up a waiting run may block it for longer.
    const home = isAwaited ? await gg.tzUtils.blockForAnswer(askHome) : await askHome();
    this._isBusy = false;
    if (!home || !this._isThere) return;
    gg.gameMgr.setPveHomeData(home);
    this._showHome(home);
    const leave = (): void => gg.panelRouter.hide({ panel: PanelConfigs.adventure });
    this._canClick = !takeUpWaitingRun(home, leave);
    this._showCost();
  }

  async _onBtStart(): Promise<void> {
    if (this._isBusy || this._isLessonDue) {
      gg.tzUtils.showToast('请稍后');
      return;
    }
    if (!this._canClick) await this._askHome(true);
    if (this._canClick && this.isValid) this._start();
  }

  private _start(): void {
    const { gameMgr, userMgr } = gg;
    const state = [userMgr.getAllRoundNum(), ReportDef.getUserTLDes()].join('_');
    vq_common.mpsdk.reportEvent(ReportDef.P2002, ReportDef.getUserLevelPlantDes(), state);
    reportNewcomer('pressed');
    if (this._isTaught) ViewMgr.Inst.hideGuidPanel();
    if (!gameMgr.isPlaying(GAMEMODE.nomal).playing) void this._begin();
    else if (userMgr.checkNewUserNeed().isNew || !userMgr.hasGuide(GUIDETYPE.NEWUSER)) this._continueGame();
    else this.continueGame.initData();
    reportNewcomer('started');
  }

  /** Starts a new run: the server opens it, and the stamina is paid on the way in. */
  private async _begin(): Promise<void> {
    this._isBusy = true;
    const asked = succeeds((done, fail) => PVERequest.getInstance().reqStartBattle(done, fail));
    await gg.tzUtils.blockForAnswer(() => Promise.race([asked, wait(PATIENCE_MS)]));
    const isOpen = await asked;
    this._isBusy = false;
    if (!isOpen || !this._isThere) return;
    gg.gameMgr.setGameMode(GAMEMODE.nomal);
    ViewMgr.Inst.goGame();
  }

  private _continueGame(): void {
    const { gameMgr, userMgr } = gg;
    const isEndless = gameMgr.checkIsForever(userMgr.getGameData(GAMEMODE.nomal));
    gameMgr.setGameMode(isEndless ? GAMEMODE.forever : GAMEMODE.nomal);
    ViewMgr.Inst.startGame();
  }

  // The ways out

  _onBtClose(): void {
    if (this._isLeaving) return;
    this._isLeaving = true;
    const { panelRouter, tzUtils } = gg;
    const { adventure, mainUiPanel } = PanelConfigs;
    if (panelRouter.isShow({ panel: mainUiPanel })) {
      void fadeAway(adventure, () => gg.audioMgr?.playBgm('main/BJBGMMAIN'));
      return;
    }
    tzUtils.showCommonAni(false, () => {
      panelRouter.hide({ panel: adventure });
      ViewMgr.Inst.backMain(() => tzUtils.showCommonAni(true));
    });
  }

  // What badges are for

  _onBtShowInfo(): void {
    this.$('_badges')!.active = true;
    playAnimalWindowOpen(this.$('_badges')!.need('window'));
  }

  _onBtHideInfo(): void {
    const badges = this.$('_badges')!;
    playAnimalWindowClose(badges.need('window'), () => {
      badges.active = false;
    });
  }

  // Other panels

  _onBtTeamEditor(): void {
    ViewMgr.Inst.openTeamEdit(GAMEMODE.nomal);
  }

  _onBtPack(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.propPack);
  }

  _onBtRank(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.leaderboards);
  }

  _onBtRankToTen(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.leaderboards, null, { rankType: RankType.LD_Self, data: 0 });
  }

  _onBtMap(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.mapChoose);
  }

  _onBtBuffCard(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.buffUnlockView);
  }

  _onBtRule(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: ETipID.pve });
  }

  /** Explains what the end of the season changes. */
  _onBtMessage(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: ETipID.AdventureReset });
  }
}

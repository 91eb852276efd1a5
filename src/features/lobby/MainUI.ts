import { ClipPlayer, join, TouchBlocker } from '#engine';
import { PeakBattleMgr } from '#src/features/modes/tournament/PeakBattleMgr';
import { NewPlayerTaskNewMgr } from '#src/features/rewards/newcomers/NewPlayerTaskNewMgr';
import { WelfareCenterMgr } from '#src/features/rewards/welfare/WelfareCenterMgr';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';
import { serverBattleState } from '#src/player/record/ServerRecord';
import { AccMgr } from '#src/start/account/AccMgr';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { upper } from '#src/upper/index';
import { actions } from './actions';
import { arrival } from './arrival';
import { banner } from './banner';
import { bossCall } from './bossCall';
import { bringTheRest } from './bringTheRest';
import { buttonRow } from './buttonRow';
import { carousel } from './carousel';
import { diamondVideo } from './diamondVideo';
import { drawer } from './drawer';
import { garden } from './garden';
import { header } from './header';
import { hints, isAlone } from './hints';
import { type LobbyData, LobbyState } from './LobbyState';
import { orders } from './orders';
import { peak } from './peak';
import { profile } from './profile';
import { recommended } from './recommended';
import { redPoints } from './redPoints';
import { tutorials } from './tutorials';

const MUSIC = 'main/BJBGMMAIN';
const BUTTONS_SECONDS = 30;
/**
 * Some requests start only after this time, so that a player who goes straight on to the next page needn't wait for
 * their answers.
 */
const STAY_SECONDS = 0.5;
/** After the lobby has come, touches are ignored for this long: they were meant for what was there before. */
const COVER_SECONDS = 0.5;

/** The garden in which the player arrives, and to which everything returns. */
export class MainUI extends join(
  LobbyState,
  actions,
  arrival,
  banner,
  buttonRow,
  carousel,
  diamondVideo,
  drawer,
  garden,
  header,
  hints,
  orders,
  peak,
  profile,
  recommended,
  redPoints,
  tutorials,
  bossCall,
) {
  static override readonly className: string = 'MainUI';

  override onLoad(): void {
    gg.userMgr.checkNewUserGuide();
    this.initMiddleBtns();
    this.middleBntsData();
    this.node.on('touchStartCapture', this._touchBeside, this);
    this.addEvt();
  }

  private addEvt(): void {
    const { eventManager } = gg;
    eventManager.emit('MainUI');
    eventManager.on('backMain', this.onBackMain, this);
    eventManager.on('UserExpChange', this.refreshPlayer, this);
    eventManager.on('updateAvatarFrame', this.refreshUserInfo, this);
    eventManager.on('PlayerGetNewHeadBox', this._checkHeadBox, this);
    eventManager.on('onTeamChange', this._showSpirits, this);
    eventManager.on('CultivateSkinUpdate', this._showSpirits, this);
    eventManager.on('OnUserCoinChange', this.middleBntsData, this);
    eventManager.on('updateRisingStarStatus', this._rankingChanged, this);
    eventManager.on('UpdateMailState', this._checkAllBtnShow, this);
    eventManager.on('NewYearRedPointUpdate', this._checkAllBtnShow, this);
    eventManager.on('updateOptionalCompensationData', this._checkAllBtnShow, this);
    eventManager.on('PeakBattleStateChange', this.upDatePeakBtn, this);
    eventManager.on('OnUpdateRedPot', this.updateRedpotsByEvt, this);
    eventManager.on('TransskyUpdate', this._dayBegan, this);
    eventManager.on('UpdateWorldBossCountDown', this._checkWorldBossRedPoint, this);
    eventManager.on('UpdateRecommonActivityCountDown', this._checkActivities, this);
    eventManager.on('CloseRecommonActivity', this._closeRecommonPlantPanel, this);
    eventManager.on('showWXRankBtn', this._showInfoBtn, this);
    eventManager.on('hideWXRankBtn', this._hideInfoBtn, this);
    for (const event of redEvents) eventManager.on(event, this._redPointsChanged, this);
    vq_common.event.on('GET_USERINFO_OK', this, this.refreshUserInfo);
    vq_common.event.on('EVT_PLATFORM_ONSHOW', this, this.platFromOnShow);
  }

  override show({ data, onShowed }: ShowRequest<LobbyData>): void {
    onShowed();
    this._ignoreTouches();
    // This comes first, so that the spirits' pictures start loading before the server is asked anything.
    this._showSpirits();
    this.refreshPlayer();
    this.refreshUserInfo();
    // A video that never told its end has left the sound paused.
    gg.audioMgr?.resumeAll();
    gg.audioMgr?.playBgm(MUSIC);
    this._report();
    NewPlayerTaskNewMgr.Inst.updateShowLevel();
    NewPlayerTaskNewMgr.Inst.welcomeGuest();
    void WelfareCenterMgr.Inst.getFlRaffleTicketHomePage();
    this._checkAllBtnShow();
    // A player who is taken back into a match doesn't see the activities first.
    this.at('leftBox').active = gg.userMgr.getServerData().battleState === serverBattleState.none;
    this.schedule(this._checkAllBtnShow, BUTTONS_SECONDS);
    this.node.needComponent(ClipPlayer).play('jmjc', {}, () => this._arrive(data ?? {}));
  }

  /** Called on a new day: trophies and seasons may have been reset, and new gifts wait. */
  private _dayBegan(): void {
    this.refreshPlayer();
    this.middleBntsData();
    this._askSummary();
    // A week or a season that has ended sends mail.
    void this._updateMail();
    this._checkAllBtnShow();
  }

  private _askAround(): void {
    void this._drawSeason();
    this._soon(this._refreshMail);
  }

  private _report(): void {
    const { goldCoin, diamonds, skinCoin } = gg.userMgr.getServerData();
    const state = [ReportDef.ReportAndUpdate10006T(), gg.userMgr.getAllRoundNum(), goldCoin, diamonds, skinCoin];
    vq_common.mpsdk.reportEventOnce(ReportDef.enterMainUI, ReportDef.getUserLevelPlantDes(), state.join('_'));
  }

  /** Called when the opening animation is over. */
  private _arrive({ isGameOver = false, muteEmitBackMain = false }: LobbyData): void {
    this._isGameOverBack = isGameOver;
    const isFirst = !this.isInit;
    this.isInit = true;
    gg.gameMgr.recallLvUp();
    this._ignoreTouches();
    upper.tasks.completeTaskTip();
    ViewMgr.Inst.oweStarterPack();
    this._offerProfile();
    void bringTheRest(() => this.isValid);
    if (this._goesOn()) return;
    // If another panel is open or about to open, the player is greeted on coming back.
    if (!isAlone()) this._currentCheckCharge = !muteEmitBackMain;
    else if (muteEmitBackMain) this._mainCheckOver();
    else this._mainShowEdCb(isFirst, isGameOver);
  }

  private _ignoreTouches(): void {
    this._cover.enabled = true;
    this.scheduleOnce(this.hideFlagBtn, COVER_SECONDS);
  }
  hideFlagBtn(): void {
    this._cover.enabled = false;
  }
  /** Its node stays: when one goes from under a finger, the next taps at that place don't count either. */
  private get _cover(): TouchBlocker {
    return this.at('flagBtn').needComponent(TouchBlocker);
  }

  /** A player who left in the middle of a match is taken back there. */
  private _goesOn(): boolean {
    const record = gg.userMgr.getServerData();
    const isInRoom = record.battleState === serverBattleState.pvp;
    record.battleState = serverBattleState.none;
    const stay = (): boolean => {
      if (!this.isValid) return false;
      this.at('leftBox').active = true;
      return this._goesOnInTournament();
    };
    // The room may be over, or out of reach.
    if (isInRoom) void upper.pvp.enterPVP(true).finally(stay);
    return isInRoom || stay();
  }

  override start(): void {
    super.start();
    this.initRedpots();
    this.filterOpenDebug();
    gg.userMgr.checkTeamRankChange();
    gg.userMgr.reportUnlockPlant();
    connect();
    void upper.arenaHub.resume();
    void this._askForPeak();
    void this._lookForBoss();
  }

  override onDestroy(): void {
    super.onDestroy();
    this._dropInfoBtn();
    // Not set yet if this lobby has led the player straight back into a match.
    PeakBattleMgr.Inst.isOpenMain = true;
  }

  /** Called when the last panel above the lobby has closed. */
  onBackMain(): void {
    upper.peakBattle.quitBattleHome();
    this.hideFinger();
    this._showInfoBtn();
    this._checkAllBtnShow();
    // A lobby that is still starting asks for all of this by itself.
    if (this.isInit) {
      this._ignoreTouches();
      this._askRedPoints();
      this.scheduleOnce(this._askAround, STAY_SECONDS);
    }
    gg.audioMgr?.playBgm(MUSIC);
    if (this.isInit && this._goesOnInTournament()) return;
    // A panel that is about to open goes first: when it closes, the player comes back once more.
    if (isAlone()) this._mainShowEdCb(false, false);
  }
}

/** Events after which red points may appear or disappear. */
const redEvents = [
  'Card_Upgrade',
  'Card_GetUpudate',
  'Item_Data_Update',
  'CultivateNewUpdate',
  'UpdatePlantProficiency',
  'runeRedPoint',
  'OnUserGoldSeed',
  'diamonds',
  'DiamondDrawTicket',
  'updateVipRedPoint',
  'GameClubStatusUpdate',
] as const;

/** Called by every new lobby; an existing connection stays as it is. */
function connect(): void {
  AccMgr.instance.init();
  NetMgr.instance.addNet();
  NetMgr.instance.connect();
}

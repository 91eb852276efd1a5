import { wait } from '#engine';
import { GAMEMODE, ProStuck } from '#src/enums/run';
import { PeakBattleMgr } from '#src/features/modes/tournament/PeakBattleMgr';
import { MailMgr } from '#src/features/rewards/mail/MailMgr';
import { MeleeRankActivityMgr } from '#src/features/rewards/rankedWeek/MeleeRankActivityMgr';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { isArenaUnlocked, isOpen, isUnlocked } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { ReportMgr } from '#src/start/reports/ReportMgr';
import { setText } from '#src/ui/kit/fill';
import { goMall } from '#src/ui/popups/ways/jumps';
import { BookType, EShopMenuIndex, EWelfareCenterActivity } from '#src/ui/popups/ways/menus';
import { upper } from '#src/upper/index';
import { communityPanel, pays } from './buttons';
import { flySpark } from './spark';
import { topic } from './topic';

const ENTRY_MS = 3000;
const CULTIVATE_PAUSE_MS = 500;
const SPARK_MS = 1400;

const report = (id: number, ...extra: (string | number)[]): void => ReportMgr.inst.reportEvent(id, ...extra);

/** What the buttons do: `buttons` refers to these methods by name. */
export const actions = topic({
  /** Opens a panel, which is what most buttons do. Settles when the panel shows or couldn't be loaded. */
  _open<D>(panel: PanelRecord<D>, data?: NoInfer<D>, closed?: () => void): Promise<void> {
    this._onBtSound();
    ViewMgr.Inst.hideGuideNode();
    gg.eventManager.emit('hideWXRankBtn');
    const opened = new Promise<void>((resolve) => {
      const settle = (): void => {
        // Without this panel a lesson that led to it can't go on, and only the lesson's way out would be left on the
        // screen.
        if (!gg.panelRouter.isShow({ panel })) ViewMgr.Inst.hideGuidPanel();
        resolve();
      };
      ViewMgr.Inst.showResViewWindow(panel, settle, data, true, closed);
    });
    // Another page that came between would lead the lesson on, and past what it was to teach here.
    if (gg.panelRouter.isShow({ panel: PanelConfigs.GuideNew }))
      void gg.tzUtils.blockWhile(() => Promise.race([opened, wait(ENTRY_MS)]));
    return opened;
  },
  /** Tells the player why a button opens nothing. */
  _refuse(why: string): void {
    this._onBtSound();
    gg.tzUtils.showToast(why);
  },

  // Starting to play

  /** Enters the adventure. The curtain takes a moment, in which nothing else may open. */
  enterStart(): void {
    this._onBtSound();
    const { guide } = upper;
    const isTaught = gg.panelRouter.isShow({ panel: PanelConfigs.GuideNew }) && guide.getGuideStep() !== 1;
    const shown = new Promise<void>((resolve) => ViewMgr.Inst.goAdventure(() => resolve(), isTaught));
    void gg.tzUtils.blockWhile(() => Promise.race([shown, wait(ENTRY_MS)]));
  },
  enterPK(): void {
    if (isUnlocked(ProStuck.DungeonChallenge)) this._open(PanelConfigs.CopyActivityEntrance);
    else this._onBtSound();
  },
  enterPvP(): void {
    if (isArenaUnlocked()) void upper.arenaHub.enterArena();
  },

  // What the player does between two runs

  async onBtCardView(): Promise<void> {
    report(ReportDef.ver2_9_8Port06);
    await this._open(PanelConfigs.cultivateNew, undefined, () => void this._autoPopRecommonPlant());
    await wait(CULTIVATE_PAUSE_MS);
  },
  onBtTeamEditorChoose(): void {
    this._onBtSound();
    ViewMgr.Inst.hideGuidPanel();
    ViewMgr.Inst.openTeamEdit(GAMEMODE.main, 0);
  },
  onTask(): void {
    this._open(PanelConfigs.task);
    report(ReportDef.ver2_9_8Port08);
  },
  onBtGba(): void {
    this._open(PanelConfigs.gba);
    report(ReportDef.ver2_9_8Port13);
  },
  onBtMall(): void {
    this._openMall();
    report(ReportDef.ver2_9_8Port05);
  },
  _openMall(): void {
    this._onBtSound();
    ViewMgr.Inst.hideGuideNode();
    goMall(EShopMenuIndex.discount);
  },
  onBtDrawCard(): void {
    if (!isUnlocked(ProStuck.MainLottery)) return;
    this._open(PanelConfigs.drawCard);
    report(ReportDef.ver2_9_8Port17, gg.userMgr.getServerData().diamonds);
  },
  onBtDispatchTask(): void {
    this._open(PanelConfigs.dispatch);
  },

  // Activities

  onBtNewPlayer(): void {
    this._open(PanelConfigs.newPlayerTaskNew);
    report(ReportDef.ver2_9_8Port01);
  },
  /** The first time, a spark flies from the button before the panel opens. */
  newPlayerFirstOpen(): void {
    const button = this.node.descendant('newPlayerBtn');
    void gg.tzUtils.blockWhile(async () => {
      if (button) flySpark(this.node, button);
      await wait(SPARK_MS);
      if (this.isValid) await this._open(PanelConfigs.newPlayerTaskNew);
    });
  },
  onBtMail(): void {
    if (MailMgr.Inst.canMail()) {
      this._open(PanelConfigs.mail);
      return;
    }
    // The last letter has just expired.
    this._onBtSound();
    this._checkAllBtnShow();
  },
  onBtnGetDiamond(): void {
    this._open(PanelConfigs.getDiamond);
    report(ReportDef.ver2_9_8Port11);
  },
  onBtFirstCharge(): void {
    this._open(PanelConfigs.firstCharge);
  },
  onBtnWelfareCenter(): void {
    this._open(PanelConfigs.welfareCenter);
  },
  onBtnSeven(): void {
    this._open(PanelConfigs.welfareCenter, { type: EWelfareCenterActivity.sign });
    report(ReportDef.ver2_9_8Port03);
  },
  onBtSevenAdventure(): Promise<void> {
    report(ReportDef.ver2_9_8Port19);
    return this._open(PanelConfigs.sevenAdventure);
  },
  onOperationActivity(): void {
    this._open(PanelConfigs.rechargeActivity);
  },
  onBtnRunActivity(): void {
    this._open(PanelConfigs.RuneActivity);
  },
  onBtnClickTotalTopUp(): void {
    this._open(PanelConfigs.totalTopUp);
  },
  onBtnRecommonPlant(): void {
    this._open(PanelConfigs.RecommonPlantActivity);
  },
  /** Opens the ranking's panel, or tells the player what comes next if the ranking's time has run out. */
  async _openRanking<D>(panel: PanelRecord<D>): Promise<void> {
    const ranking = MeleeRankActivityMgr.INST;
    if (ranking.resetTime > vq_common.servertime.now) return this._open(panel);
    this._onBtSound();
    if (!(await ranking.getRisingStarStatus(true))) gg.tzUtils.showToast('网络错误');
  },
  onBtnRisingStar(): Promise<void> {
    return this._openRanking(PanelConfigs.RisingStarActivity);
  },
  onBtnMeleeRank(): Promise<void> {
    return this._openRanking(PanelConfigs.meleeRankActivity);
  },
  onBtnPeakBattle(): void {
    if (!isUnlocked(ProStuck.PeakGame)) return;
    this._onBtSound();
    PeakBattleMgr.Inst.openPeakBattleActivity();
  },
  onBtNewYear(): void {
    this._open(PanelConfigs.NewYearActivity);
  },
  onBtnOptional(): void {
    this._open(PanelConfigs.optionalCompensation);
  },
  onBtCardAward(): void {
    if (gg.userMgr.isPayCard()) this._open(PanelConfigs.mallCardAward);
    else this._openMall();
  },
  onTTEnter(): void {
    this._open(PanelConfigs.ttRewardWindow);
  },
  onBtnVip(): void {
    this._open(PanelConfigs.vipCustomerService);
  },

  // The player's picture, trophies, leaderboards and passes

  /** A tap on the player's picture opens the frames. */
  onBtnHead(): void {
    this._open(PanelConfigs.AvatarFrame);
  },
  onBtnPveTrophy(): void {
    this._open(PanelConfigs.trophyReward);
    report(ReportDef.ver2_9_8Port15);
  },
  onBtnRank(): void {
    if (isOpen(ProStuck.RisingStar)) this._open(PanelConfigs.leaderboards);
    else this._refuse('暂未开启!');
  },
  onBtnBaodian(): void {
    if (isUnlocked(ProStuck.Tower)) this._open(PanelConfigs.ValuableBookEntrance, BookType.LuandouBook);
    else this._onBtSound();
  },

  // The drawer

  onBtnTest(): void {
    if (isUnlocked(ProStuck.TeachLv)) this._open(PanelConfigs.TeachMain);
  },
  onBtnGoToTest(): void {
    this._onBtSound();
    ViewMgr.Inst.toTestGame();
  },
  onBtnMiniGame(): void {
    this._open(PanelConfigs.miniGameMain);
  },
  onBtnGongLve(): void {
    this._open(PanelConfigs.groupTeach);
    gg.storage.setItem('gongLueRed', 'true');
    this._showRedPoints();
  },
  onGongGaoBtn(): void {
    if (pays()) this._open(PanelConfigs.gongGao, { isGongGao: true });
    else this._refuse('暂无公告!');
  },
  onBtnKefuGroup(): void {
    if (pays()) this._open(communityPanel());
    else this._refuse('暂未开放!');
  },
  onBtnFeedback(): void {
    this._open(PanelConfigs.FeadBack);
  },

  /** Makes the debug tools available to testers, and shows their button. */
  filterOpenDebug(): void {
    const { config, mpsdk } = vq_common;
    if (platform.debug || config.getOpenTestID().includes(mpsdk.openid ?? '')) platform.isOpenServerSave = false;
    this.checkBug();
  },
  checkBug(): void {
    const button = this.node.descendant('debug')!;
    button.active = !platform.isOpenServerSave;
    setText(button, `bug_${gg.userMgr.getAllRoundNum() + 1}`);
  },
  onBtDebug(): void {
    this._open(PanelConfigs.lotteryDebug);
  },

  onBtnSet(): void {
    this._open(PanelConfigs.gameSettingPanel);
  },
});

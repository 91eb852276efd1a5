import { type ClickEvent, EditBox } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE } from '#src/enums/run';
import { type PlantCategories, PlantCategoriesName } from '#src/enums/team';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { slotsOf } from '#src/player/teams/defaultTeams';
import { EditorTeamNum, MaxRank } from '#src/player/teams/EditorTeamNum';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { fadeAway } from '#src/ui/base/fadeAway';
import { PagePanel } from '#src/ui/base/PagePanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import { agrees } from '#src/ui/popups/nomalTipWIndow/agrees';
import { From } from '#src/ui/popups/ways/menus';
import { CustomList } from '#src/ui/widgets/CustomList';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { upper } from '#src/upper/index';
import { countSchools } from './schoolCounts';
import { fillSpirit } from './spiritCell';
import { type LockedTeam, TEAM_PRICE, TeamEditorMgr } from './TeamEditorMgr';

interface ChooseData {
  gameMode: GAMEMODE;
  /** 1 shows the team with plants that the season lends. */
  editorType?: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    teamEditorChoose: ChooseData;
  }
}

/** The `editorType` of the team with lent plants. */
const TRIAL = 1;
const TEAMS = [1, 2, 3, 4, 5, 6] as const;
const ranks = Array.from({ length: MaxRank }, (_, i) => i + 1);

/** The player's six teams: which one a mode plays with, their names, and the way to change them. */
export class TeamEditorChoose extends PagePanel<ChooseData> {
  static override readonly className: string = 'TeamEditorChoose';
  protected override readonly panel = PanelConfigs.teamEditorChoose;

  /** The panel that is open now, if any. */
  static instance: TeamEditorChoose | null = null;

  private _team = 1;
  private _gameMode = GAMEMODE.main;
  private _isTrial = false;

  override onLoad(): void {
    TeamEditorChoose.instance = this;
    gg.eventManager.on('onTeamChange', this._drawTabs, this);
    this.$('_name', EditBox)!.node.on('textEnded', this.onEditorEnd, this);
    void TeamEditorMgr.Inst.checkTeamNames();
    void TeamEditorMgr.Inst.openPaidTeams();
  }

  override onDestroy(): void {
    super.onDestroy();
    if (TeamEditorChoose.instance === this) TeamEditorChoose.instance = null;
  }

  override async show(request: ShowRequest<ChooseData>): Promise<void> {
    gg.userMgr.checkTeamConfigNumChange();
    gg.userMgr.teamEditor.isEntered = true;
    await super.show(request);
  }

  protected override fill(data?: ChooseData): void {
    const { userMgr } = gg;
    this._gameMode = data?.gameMode ?? GAMEMODE.main;
    this._isTrial = data?.editorType === TRIAL;
    this.$('_tabs')!.active = !this._isTrial;
    this.$('_names')!.active = !this._isTrial;
    this.$('_trialNote')!.active = this._isTrial;
    if (this._isTrial) {
      this.schedule(this._countTrial, 1);
      this._countTrial();
    }
    const isMode = this._gameMode !== GAMEMODE.main;
    const current = isMode ? userMgr.getCurrTeamIndex(this._gameMode) : 1;
    this.showIndex(Math.max(0, TEAMS.indexOf(current as 1)));
    if (!userMgr.hasGuide(GUIDETYPE.TEAMEDITCHOOSE)) this._teach();
  }

  /** A hand points at the edit button once the lesson is over, or at once if there is none. */
  private _teach(): void {
    const point = (): void => {
      if (this.isValid) this.$('_spFinger')!.active = true;
    };
    if (!ViewMgr.Inst.showGudieNew(GUIDETYPE.TEAMEDITCHOOSE, point)) point();
  }

  /** Counts down to the time when the season takes its plants back. */
  private _countTrial(): void {
    const { pvpCardTrialEndTime: end = 0, pvpCardTrialType: school = 0 } = upper.pvp.pvpPlayerData ?? {};
    const left = end - vq_common.servertime.now;
    this.$('_trialMark', CustomSprite)!.index = gg.gameMgr.getSeriesIndex(school);
    setText(this.$('_trialSchool'), `本期可试用派系：${PlantCategoriesName[school as PlantCategories] ?? ''}`);
    setText(this.$('_trialTime'), `刷新倒计时:${TimeUtils.getTimeHHMMSS0(Math.max(0, left))}`);
    if (left >= 0) return;
    this.unschedule(this._countTrial);
    // The rooms' page below still tells of those plants: the player comes back to the lobby.
    void fadeAway(PanelConfigs.teamEditorChoose, () => gg.panelRouter.hideOpen(PanelConfigs.pvpView));
    gg.audioMgr?.playBgm('main/BJBGMMAIN');
  }

  /** Shows a team, or offers to unlock it. `index` counts from 0. */
  showIndex(index: number): void {
    const team = this._isTrial ? EditorTeamNum.TeamTryUse : index + 1;
    if (!this._isTrial && isLocked(team)) {
      void this._askToUnlock(team as LockedTeam);
      return;
    }
    this._team = team;
    const members = gg.userMgr.getTeamData(team);
    const byRank = gg.userMgr.formatTeamDataToObj(team);
    for (const rank of ranks) {
      const own = byRank[rank] ?? [];
      const places = Array.from({ length: slotsOf(rank) }, (_, i) => own[i] ?? null);
      this.$(`_rank${rank}`, CustomList)!.setList(places, (cell, id) => fillSpirit(cell!, id, this._isTrial));
    }
    countSchools(this.$('_schools')!, members);
    this._drawTabs();
  }

  private _drawTabs(): void {
    const { userMgr } = gg;
    const mgr = TeamEditorMgr.Inst;
    for (const team of TEAMS) {
      const tab = this.$(`_btTeam#${team}`)!;
      tab.needComponent(BoxSwitch).index = team === this._team ? 1 : 0;
      setText(tab.need('name'), userMgr.getTeamName(team) ?? '');
      tab.need('used').active = mgr.isTeamUsed(team);
      tab.need('lock').active = isLocked(team);
      tab.need('name').active = !isLocked(team);
    }
    const name = this.$('_name', EditBox)!;
    // The server's answer about the old names may come while the player writes a new one.
    if (!name.isFocused) name.text = userMgr.getTeamName(this._team) ?? '';
    this.switchTeam();
  }

  /**
   * Shows the button that chooses the team for the mode, with a tick once it is chosen. Opened from the lobby, the panel
   * has no mode.
   */
  switchTeam(): void {
    const isMode = this._gameMode !== GAMEMODE.main;
    const isCurrent = isMode && gg.userMgr.getCurrTeamIndex(this._gameMode) === this._team;
    const button = this.$('_btSwitchTeam')!;
    button.active = isMode;
    button.need('tick').active = isCurrent;
  }

  _onBtTeam(_event: ClickEvent, team: string): void {
    if (Number(team) !== this._team) this.showIndex(Number(team) - 1);
  }

  private async _askToUnlock(team: LockedTeam): Promise<void> {
    if (!(await agrees(`是否花费${TEAM_PRICE}钻石解锁队伍?`, { yes: '是的', no: '不了' }))) return;
    const isOpen = await TeamEditorMgr.Inst.unlockTeam(team);
    const id = isOpen ? ReportDef.P7004 : ReportDef.P7005;
    vq_common.mpsdk.reportEvent(id, ReportDef.getUserLevelPlantDes(), String(team));
    if (isOpen && this.isValid) this.showIndex(team - 1);
  }

  _onBtSwitchTeam(): void {
    const { gameMgr, tzUtils, userMgr } = gg;
    if (gameMgr.modeCanChangeTeam(this._gameMode)) {
      tzUtils.showToast('战斗中,不能切换阵容');
      return;
    }
    userMgr.setCurrTeamIndex(this._gameMode, this._team);
    userMgr.saveData(2);
    tzUtils.showToast('已选择当前队伍');
    gg.eventManager.emit('onTeamChange');
    const members = userMgr.getCurrTeam(this._gameMode) ?? [];
    vq_common.mpsdk.reportEvent(ReportDef.P7010, String(this._team), members.join(','));
  }

  _onBtEdit(): void {
    this.$('_spFinger')!.active = false;
    if (TeamEditorMgr.Inst.isTeamUsed(this._team)) gg.tzUtils.showToast('战斗中,不能修改');
    else ViewMgr.Inst.showResViewWindow(PanelConfigs.teamEditorEdit, null, { teamIndex: this._team });
  }

  _onBtCard({ target }: ClickEvent): void {
    const cardId = this.getJs(target, 0)?.getData<number | null>();
    if (cardId) ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId, from: From.teamEditor });
  }

  _onBtChangeTeamName(): void {
    this.$('_name', EditBox)!.focus();
  }

  /** Renames the team. The server may change the typed name. */
  async onEditorEnd(): Promise<void> {
    const typed = this.$('_name', EditBox)!.text.trim();
    if (typed && typed !== gg.userMgr.getTeamName(this._team))
      await gg.tzUtils.blockForAnswer(() => TeamEditorMgr.Inst.renameTeam(this._team, typed));
    if (this.isValid) this._drawTabs();
  }
}

const isLocked = (team: number): boolean => team >= 4 && gg.userMgr[`team${team as LockedTeam}isLock`];

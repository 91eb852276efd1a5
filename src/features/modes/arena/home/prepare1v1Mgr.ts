import { bonusesOf } from '#src/battle/run/bonuses';
import type { Plant } from '#src/battle/units/Plant';
import type { ServerUnit } from '#src/battle/units/serverRecords';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { GAMEMODE } from '#src/enums/run';
import { longerLists, readIdLists } from '#src/framework/data/collections';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { single } from '#src/framework/single';
import { type DivisionBand, divisionOf } from '#src/network/messages/ranks';
import type { RequestReply, Told } from '#src/network/messages/requests/index';
import type { GivenRow } from '#src/network/messages/rooms';
import { askOnce, askRoom, isRefusal } from '#src/network/requests/askRoom';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { did } from '#src/upper/deeds';
import { readRow } from '../match/records';

const PLACES = [1, 2, 3];

export type SoloHome = { -readonly [K in keyof Told<'soloArena/homePageV1'>]: Told<'soloArena/homePageV1'>[K] };

/** What the arena knows between matches: the player's season, talents, and the three rows built for it. */
export class prepare1v1Mgr {
  static get INST(): prepare1v1Mgr {
    return single(prepare1v1Mgr);
  }

  soloHomePage: SoloHome | null = null;
  segmentConfig: readonly DivisionBand[] = [];
  /** The stored rows by place, from 1; an empty list where none is stored. */
  private readonly _teams = new Map<number, GivenRow>();
  /** Unlocked levels, by talent. */
  private _talents: Readonly<Record<string, readonly number[]>> = {};
  /** The place for which the player wants to build a row; 0 continues with the place of the run under way. */
  challengeIndex = 0;
  /** The player has been told why the server refuses the season. */
  private _hasTold = false;

  // The season. These return false when the request fails; what is known stays.

  async getSegmentConfig(): Promise<boolean> {
    if (this.segmentConfig.length === 0) {
      const { error, reply } = await askRoom('soloArena/getConfigV1', {});
      this._tell('获取1v1配置失败', error);
      this.segmentConfig = Object.values(reply?.segmentConfig ?? {});
    }
    return this.segmentConfig.length > 0;
  }

  async getSoloHomePage(): Promise<boolean> {
    const { error, reply } = await askRoom('soloArena/homePageV1', {});
    this._tell('获取1v1主页信息失败', error);
    if (!reply) return false;
    this.soloHomePage = { ...reply };
    this.updateGame1v1TalentUnlock(reply.userSoloTalentMap);
    const { userMgr } = gg;
    userMgr.setSoloCompleteNum(1, reply.soloDailyCompletionNum);
    userMgr.setSoloCompleteNum(2, reply.soloWeeklyCompletionNum);
    userMgr.setSoloCompleteNum(3, reply.soloMaxSectionId);
    did('divisionReached');
    return true;
  }

  private _tell(what: string, error: number): void {
    if (!isRefusal(error)) return;
    this._hasTold = true;
    gg.tzUtils.showToast(`${what}:${error}`);
  }

  async requestGameHomePageAndCfg(): Promise<boolean> {
    const known = await Promise.all([this.getSegmentConfig(), this.getSoloHomePage()]);
    return !known.includes(false);
  }

  getScoreSegment(score: number): number {
    return divisionOf(score, this.segmentConfig);
  }

  /** Opens the home page of the arena. Always resolves: to false when the page isn't shown. */
  async enterGame1v1(): Promise<boolean> {
    this._hasTold = false;
    if (!(await this.requestGameHomePageAndCfg())) {
      if (!this._hasTold) gg.tzUtils.showToast('网络异常!');
      return false;
    }
    return new Promise((resolve) =>
      ViewMgr.Inst.showResViewWindow(PanelConfigs.prepareMain, (error) => resolve(!error)),
    );
  }

  // Talents

  /** Returns the highest unlocked level of a talent; 0 for none. */
  game1v1TalentUnlockLevel(talentId: number): number {
    return Math.max(0, ...(this._talents[talentId] ?? []));
  }
  /** Takes over the unlocked levels of talents, which the server sends as JSON text by talent id. */
  updateGame1v1TalentUnlock(levels: RequestReply<'soloArenaTalent/unlockTalentV1'>['userSoloTalentMap']): void {
    this._talents = longerLists(this._talents, readIdLists(levels));
  }

  // The rows

  teamAt(place: number): GivenRow {
    return this._teams.get(place) ?? [];
  }
  get knowsTeams(): boolean {
    return this._teams.size > 0;
  }
  hasTeam(place: number): boolean {
    return this.teamAt(place).some(Boolean);
  }
  /** The chosen place, or the first place with a row when the chosen one is empty. */
  getChooseMatchTeamIndex(): number {
    const chosen = gg.userMgr.data.chooseMatchTeamIndex || 1;
    return this.hasTeam(chosen) ? chosen : (PLACES.find((place) => this.hasTeam(place)) ?? chosen);
  }
  setChooseMatchTeamIndex(place: number): void {
    gg.userMgr.data.chooseMatchTeamIndex = place;
    gg.userMgr.saveData();
    gg.eventManager.emit('Game1v1LineupChooseMatchTeamUpdate');
  }

  /** Fetches the player's three rows. False when the request fails. */
  async getPrepareTeams(): Promise<boolean> {
    const { error, reply } = await askRoom('soloArena/getTeamLineupV1', {});
    if (isRefusal(error)) gg.tzUtils.showToast(`获取队伍失败:${error}`);
    for (const [place, text] of Object.entries(reply?.lineupMap ?? {})) this._teams.set(Number(place), readRow(text));
    return !!reply;
  }

  // Building a row

  getPrepareMaxRound(): number {
    return gg.gameMgr.getGlobalConfg(GlobalSetting.arenaRounds)?.globalNum || 1;
  }
  toChallenge(place = 0): void {
    this.challengeIndex = place;
    gg.gameMgr.setGameMode(GAMEMODE.prepare1v1);
    ViewMgr.Inst.goGame();
  }

  /** Stores the current row at the place for which it was built. Returns 0, or the error code. */
  async saveTeam(): Promise<number> {
    const { battle } = gg.gameMgr;
    gg.gameMgr.clearTempPlant();
    const lineup = battle.getAllPlants(true).map((unit, place) => unit && plainRecord(unit, place));
    const otherData = bonusesOf(battle.left);
    const { lineupPlace: teamId } = gg.gameMgr;
    const { error } = await askOnce('soloArena/syncTeamLineupV1', { teamId, lineup, otherData }, true);
    return error;
  }
}

/** The unit without the food that it has eaten, and without parasitic grass. */
function plainRecord(unit: Plant, place: number): ServerUnit {
  unit.clearAllFoodData();
  const record = unit.changeToServeData(place);
  return { ...record, parasiticTimes: 0, isHaveShellForever: record.isHaveShellForever && !record.parasiticTimes };
}

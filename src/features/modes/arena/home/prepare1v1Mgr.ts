import { bonusesOf } from '#src/battle/run/bonuses';
import type { Plant } from '#src/battle/units/Plant';
import type { ServerUnit } from '#src/battle/units/serverRecords';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { single } from '#src/framework/single';
import { type DivisionBand, divisionOf } from '#src/network/messages/ranks';
import type { RequestReply, Told } from '#src/network/messages/requests/index';
import type { GivenRow } from '#src/network/messages/rooms';
import { askRoom } from '#src/network/requests/askRoom';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { did } from '#src/upper/deeds';
import { readRow } from '../match/records';

/** Row of the global settings: rounds in which a row is built. */
const ROUNDS = 118;
const PLACES = [1, 2, 3];

export type SoloHome = { -readonly [K in keyof Told<'soloArena/homePageV1'>]: Told<'soloArena/homePageV1'>[K] };

/** What the arena knows between matches: the player's season, his talents, and the three rows that he has built. */
export class prepare1v1Mgr {
  static get INST(): prepare1v1Mgr {
    return single(prepare1v1Mgr);
  }

  soloHomePage: SoloHome | null = null;
  segmentConfig: readonly DivisionBand[] = [];
  /** By place, from 1; an empty row for none. */
  private readonly _teams = new Map<number, GivenRow>();
  /** Unlocked levels, by talent. */
  private readonly _talents = new Map<number, readonly number[]>();
  /** The place for which the player wants to build a row; 0 to go on with the one that he was at. */
  challengeIndex = 0;

  // The season. False when it can't be had; what is known stays.

  async getSegmentConfig(): Promise<boolean> {
    if (this.segmentConfig.length === 0) {
      const { error, reply } = await askRoom('soloArena/getConfigV1', {});
      if (error > 0) gg.tzUtils.showToast(`获取1v1配置失败:${error}`);
      this.segmentConfig = Object.values(reply?.segmentConfig ?? {});
    }
    return this.segmentConfig.length > 0;
  }

  async getSoloHomePage(): Promise<boolean> {
    const { error, reply } = await askRoom('soloArena/homePageV1', {});
    if (error > 0) gg.tzUtils.showToast(`获取1v1主页信息失败:${error}`);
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

  async requestGameHomePageAndCfg(): Promise<boolean> {
    const known = await Promise.all([this.getSegmentConfig(), this.getSoloHomePage()]);
    return !known.includes(false);
  }

  getScoreSegment(score: number): number {
    return divisionOf(score, this.segmentConfig);
  }

  /** Opens the home of the arena. Answers in any case: false when the player doesn't see it. */
  async enterGame1v1(): Promise<boolean> {
    const isPlaying = (): boolean => gg.gameMgr.getGameMode() === GAMEMODE.battle1v1;
    const comesBack = isPlaying();
    if (!(await this.requestGameHomePageAndCfg())) {
      gg.tzUtils.showToast('网络请求失败，请稍后再试');
      return false;
    }
    // Meanwhile the lobby may have led him back into a match.
    if (isPlaying() && !comesBack) return false;
    return new Promise((resolve) =>
      ViewMgr.Inst.showResViewWindow(PanelConfigs.prepareMain, (error) => resolve(!error)),
    );
  }

  // Talents

  /** The highest level; 0 for none. */
  game1v1TalentUnlockLevel(talentId: number): number {
    return Math.max(0, ...(this._talents.get(talentId) ?? []));
  }
  /** JSON text of the levels, by talent. */
  updateGame1v1TalentUnlock(levels: RequestReply<'soloArenaTalent/unlockTalentV1'>['userSoloTalentMap']): void {
    for (const [id, text] of Object.entries(levels))
      this._talents.set(Number(id), text ? JSON.parse(text).map(Number) : []);
  }

  // The rows

  teamAt(place: number): GivenRow {
    return this._teams.get(place) ?? [];
  }
  hasTeam(place: number): boolean {
    return this.teamAt(place).some(Boolean);
  }
  /** The chosen one, or the first that there is. */
  getChooseMatchTeamIndex(): number {
    const chosen = gg.userMgr.data.chooseMatchTeamIndex || 1;
    return this.hasTeam(chosen) ? chosen : (PLACES.find((place) => this.hasTeam(place)) ?? chosen);
  }
  setChooseMatchTeamIndex(place: number): void {
    gg.userMgr.data.chooseMatchTeamIndex = place;
    gg.userMgr.saveData();
    gg.eventManager.emit('Game1v1LineupChooseMatchTeamUpdate');
  }

  /** False when they couldn't be had. */
  async getPrepareTeams(): Promise<boolean> {
    const { error, reply } = await askRoom('soloArena/getTeamLineupV1', {});
    if (error > 0) gg.tzUtils.showToast(`获取队伍失败:${error}`);
    for (const [place, text] of Object.entries(reply?.lineupMap ?? {})) this._teams.set(Number(place), readRow(text));
    return !!reply;
  }

  // Building one

  getPrepareMaxRound(): number {
    return gg.gameMgr.getGlobalConfg(ROUNDS)?.globalNum || 1;
  }
  toChallenge(place = 0): void {
    this.challengeIndex = place;
    gg.gameMgr.setGameMode(GAMEMODE.prepare1v1);
    ViewMgr.Inst.goGame();
  }

  /** The row as it stands takes the place for which it was built. 0 when the server has it, or why not. */
  async saveTeam(): Promise<number> {
    const { battle } = gg.gameMgr;
    gg.gameMgr.clearTempPlant();
    const lineup = battle.getAllPlants(true).map((unit, place) => unit && plainRecord(unit, place));
    const otherData = bonusesOf(battle.left);
    const { lineupPlace: teamId } = gg.gameMgr;
    const { error } = await askRoom('soloArena/syncTeamLineupV1', { teamId, lineup, otherData });
    return error;
  }
}

/** What it has eaten is gone, and so is the grass on it. */
function plainRecord(unit: Plant, place: number): ServerUnit {
  unit.clearAllFoodData();
  const record = unit.changeToServeData(place);
  return { ...record, parasiticTimes: 0, isHaveShellForever: record.isHaveShellForever && !record.parasiticTimes };
}

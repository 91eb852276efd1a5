import { guarded } from '#engine';
import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { Card_Level_Config } from '#src/tables/configs';
import { upper } from '#src/upper/index';
import { plantRow, plantRows } from '../plants/plantRows';
import type { PlantRecord } from '../record/ServerRecord';
import { topic } from '../topic';
import { ranks, slotsOf } from './defaultTeams';
import { EditorTeamNum, MaxTeam } from './EditorTeamNum';

/** The plants of a team, by rank. */
export type TeamByRank = Record<number, number[]>;

const KEPT_TEAMS = Array.from({ length: MaxTeam }, (_, i) => i + 1);

/** Keeps the teams in step with the plants that the player gains, and with tables that change. */
export const teamUpkeep = topic({
  /** Returns a team's plants by rank. Plants that the tables no longer know are left out. */
  formatTeamDataToObj(teamNumber: number): TeamByRank {
    const byRank: TeamByRank = {};
    for (const id of this.getTeamData(teamNumber)) {
      const row = plantRow(id);
      if (row) (byRank[row.rank] ??= []).push(id);
    }
    return byRank;
  },

  formatTeamDataToArray(byRank: TeamByRank): number[] {
    return ranks.flatMap((rank) => byRank[rank] ?? []);
  },

  getCardByRank(rank: number): number[] {
    return Object.keys(this.getServerData().userCardMap)
      .map(Number)
      .filter((id) => plantRow(id)?.rank === rank);
  },

  /** Fits a team to the number of places in each rank. */
  checkTeamData(teamNumber: number): void {
    const byRank = this.formatTeamDataToObj(teamNumber);
    for (const [rank, team] of Object.entries(byRank)) {
      const places = slotsOf(Number(rank));
      const more = this.getCardByRank(Number(rank)).filter((id) => !team.includes(id));
      byRank[Number(rank)] = [...team, ...more].slice(0, places);
    }
    this.setTeamData(teamNumber, this.formatTeamDataToArray(byRank));
    this.saveData();
  },

  checkTeamConfigNumChange(): void {
    for (const team of KEPT_TEAMS) this.checkTeamData(team);
    // Made before the season is known, the trial team would lack the plants that the season lends.
    if (this.hasTrialTeam) this.checkTeamData(EditorTeamNum.TeamTryUse);
  },

  /** Mends the teams after plants have moved to another rank. */
  checkTeamRankChange(): void {
    for (const team of KEPT_TEAMS.map((n) => this.getTeamData(n))) {
      for (const rank of ranks) this._fitRank(team, rank);
    }
    this.saveData();
  },

  _fitRank(team: number[], rank: number): void {
    const isOfRank = (id: number) => plantRow(id)?.rank === rank;
    let missing = slotsOf(rank) - team.filter(isOfRank).length;
    for (; missing < 0; missing++) team.splice(team.findIndex(isOfRank), 1);
    const more = plantRows().filter((row) => row.rank === rank && !team.includes(row.id) && this.getOwnPlant(row.id));
    team.push(...more.slice(0, missing).map(({ id }) => id));
  },

  /** A new plant joins every team that has room in its rank. */
  onUnlockPlant(plantId: number): void {
    if (!plantId || typeof plantId !== 'number') return;
    const row = plantRow(plantId);
    if (!row) {
      console.warn('没有找到植物id:', plantId);
      return;
    }
    for (const team of KEPT_TEAMS.map((n) => this.getTeamData(n))) {
      const ofRank = team.filter((id) => plantRow(id)?.rank === row.rank);
      if (ofRank.length < slotsOf(row.rank) && !team.includes(plantId)) team.push(plantId);
    }
    this.saveData();
  },

  /** Records a plant that was gained or changed; without a record it is a new one. */
  updateMyPlantData(plantId: number, record: PlantRecord | null = null, skipReport = false): void {
    if (!plantId) return;
    const own = this.getOwnPlant(plantId);
    // a late or repeated reply may come without a record for a plant that has grown since
    this._addMyPlant(plantId, record ?? own);
    this.onUnlockPlant(plantId);
    if (!skipReport) this.reportUnlockPlant();
    upper.cultivate.addNewPlant(plantId);
    if (!record && !own) upper.teamEditor.addNewPlantReplaceTip(plantId);
    // A listener that fails must not keep further copies from being added.
    guarded('plant gained', () => gg.eventManager.emit('Card_GetUpudate'));
  },

  /** Adds copies of a plant: the first one is the plant itself, the others help toward its next star. */
  addPlantCards(plantId: number, copies: number): void {
    const own = this.getOwnPlant(plantId);
    if (own) {
      this.updateMyPlantData(plantId, { ...own, excessCardsNum: own.excessCardsNum + copies });
      return;
    }
    this.updateMyPlantData(plantId, null);
    if (copies > 1) this.addPlantCards(plantId, copies - 1);
  },

  /** Is the team editor offered? */
  isOpenTeam(): boolean {
    return this.isNewPlayerVer3() || this.teamToMoreForRanks(ranks) || gg.gameMgr.getServerUnlock(ProStuck.TeamEditor);
  },

  /** Does the player own more plants of one of the ranks than a team takes? */
  teamToMoreForRanks(inRanks: readonly number[]): boolean {
    return inRanks.some((rank) => this._ownedOfRank(rank) > slotsOf(rank));
  },

  teamHasOneForRanks(inRanks: readonly number[]): boolean {
    return inRanks.some((rank) => this._ownedOfRank(rank) >= slotsOf(rank));
  },

  /** Says for each rank whether the player owns enough plants to fill its places in a team; here ranks count from 0. */
  teamHasOverForRanks(positions: readonly number[]): boolean[] {
    return ranks.filter((rank) => positions.includes(rank - 1)).map((rank) => this._ownedOfRank(rank) >= slotsOf(rank));
  },

  _ownedOfRank(rank: number): number {
    return Card_Level_Config.getDatasByKey(rank, 'rank').filter(({ cardID }) => this.getMyPlant(cardID)).length;
  },
});

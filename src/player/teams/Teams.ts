import { GAMEMODE } from '#src/enums/run';
import { PlantCategories } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { upper } from '#src/upper/index';
import type { TeamEditorData } from '../record/SaveRecord';
import { topic } from '../topic';
import { defaultTeam, schoolTeam } from './defaultTeams';
import { EditorTeamNum } from './EditorTeamNum';

type TeamIndexField =
  | 'currTeamIndex'
  | 'currTeamIndexPvp'
  | 'currTeamIndexWorldBoss'
  | 'currTeamIndexTower'
  | 'currTeamIndexPeak'
  | 'currTeamindexPeakFinals'
  | 'currTeamindexGame1v1'
  | 'currTeamindexChanllengeBoss';

/** Modes that play with the adventure's team, but can't choose it. */
const followers = [GAMEMODE.main, GAMEMODE.test, GAMEMODE.teach] as const;
type Follower = (typeof followers)[number];

/** The field that holds the number of the team with which a mode plays. */
const indexFields: Readonly<Partial<Record<GAMEMODE, TeamIndexField>>> = {
  [GAMEMODE.nomal]: 'currTeamIndex',
  [GAMEMODE.forever]: 'currTeamIndex',
  [GAMEMODE.pvp]: 'currTeamIndexPvp',
  [GAMEMODE.worldBoss]: 'currTeamIndexWorldBoss',
  [GAMEMODE.tower]: 'currTeamIndexTower',
  [GAMEMODE.peak_qualifier]: 'currTeamIndexPeak',
  [GAMEMODE.peak_finals]: 'currTeamindexPeakFinals',
  [GAMEMODE.peak_replay]: 'currTeamindexPeakFinals',
  [GAMEMODE.prepare1v1]: 'currTeamindexGame1v1',
  [GAMEMODE.battle1v1]: 'currTeamindexGame1v1',
  [GAMEMODE.battle1v1_replay]: 'currTeamindexGame1v1',
  [GAMEMODE.chanllenge]: 'currTeamindexChanllengeBoss',
} satisfies Record<Exclude<GAMEMODE, Follower | GAMEMODE.dispatch>, TeamIndexField>;

const defaultedIndexes = [
  'currTeamIndexPvp',
  'currTeamIndexForever',
  'currTeamIndexWorldBoss',
  'currTeamIndexTower',
  'currTeamIndexPeak',
  'currTeamindexPeakFinals',
  'currTeamindexGame1v1',
  'currTeamindexChanllengeBoss',
] as const;

const EDITABLE = [1, 2, 3, 4, 5, 6] as const;
type EditableTeam = (typeof EDITABLE)[number];
type TeamField = `team${EditableTeam}Data` | 'teamTryUseData' | 'teamChallengeBossData';

/** The teams of plants that the player takes into the modes. */
export const teams = topic({
  get teamEditor(): TeamEditorData {
    const editor = this.data.teamEditor;
    for (const field of defaultedIndexes) editor[field] ||= 1;
    return editor;
  },

  get team1isLock(): boolean {
    return (this.teamEditor.team1isLock ??= false);
  },

  set team1isLock(isLocked: boolean) {
    this.teamEditor.team1isLock = isLocked;
  },

  /** Teams 2 and 3 are open to everybody by now. */
  get team2isLock(): boolean {
    return false;
  },

  set team2isLock(isLocked: boolean) {
    this.teamEditor.team2isLock = isLocked;
  },

  get team3isLock(): boolean {
    return false;
  },

  set team3isLock(isLocked: boolean) {
    this.teamEditor.team3isLock = isLocked;
  },

  get team4isLock(): boolean {
    return (this.teamEditor.team4isLock ??= true);
  },

  set team4isLock(isLocked: boolean) {
    this.teamEditor.team4isLock = isLocked;
  },

  get team5isLock(): boolean {
    return (this.teamEditor.team5isLock ??= true);
  },

  set team5isLock(isLocked: boolean) {
    this.teamEditor.team5isLock = isLocked;
  },

  get team6isLock(): boolean {
    return (this.teamEditor.team6isLock ??= true);
  },

  set team6isLock(isLocked: boolean) {
    this.teamEditor.team6isLock = isLocked;
  },

  get team1Data(): number[] {
    return this._team('team1Data');
  },

  set team1Data(team: number[]) {
    this.teamEditor.team1Data = team;
  },

  get team2Data(): number[] {
    return this._team('team2Data');
  },

  set team2Data(team: number[]) {
    this.teamEditor.team2Data = team;
  },

  get team3Data(): number[] {
    return this._team('team3Data');
  },

  set team3Data(team: number[]) {
    this.teamEditor.team3Data = team;
  },

  get team4Data(): number[] {
    return this._team('team4Data');
  },

  set team4Data(team: number[]) {
    this.teamEditor.team4Data = team;
  },

  get team5Data(): number[] {
    return this._team('team5Data');
  },

  set team5Data(team: number[]) {
    this.teamEditor.team5Data = team;
  },

  get team6Data(): number[] {
    return this._team('team6Data');
  },

  set team6Data(team: number[]) {
    this.teamEditor.team6Data = team;
  },

  /** Checks without creating the trial team, as reading `teamTryUseData` would. */
  get hasTrialTeam(): boolean {
    return !!this.teamEditor.teamTryUseData?.length;
  },

  get teamTryUseData(): number[] {
    return this._team('teamTryUseData');
  },

  set teamTryUseData(team: number[]) {
    this.teamEditor.teamTryUseData = team;
  },

  get teamChallengeBossData(): number[] {
    return this._team('teamChallengeBossData');
  },

  set teamChallengeBossData(team: number[]) {
    this.teamEditor.teamChallengeBossData = team;
  },

  get currTryUseType(): number | null | undefined {
    return this.teamEditor.currTryUseType;
  },

  set currTryUseType(school: number | null | undefined) {
    this.teamEditor.currTryUseType = school;
  },

  get watchVideoNum(): number {
    return this.teamEditor.watchVideoNum ?? 0;
  },

  set watchVideoNum(count: number) {
    this.teamEditor.watchVideoNum = count;
  },

  get isEntered(): boolean {
    return this.teamEditor.isEntered ?? false;
  },

  set isEntered(isEntered: boolean) {
    this.teamEditor.isEntered = isEntered;
    if (isEntered) this.saveData();
  },

  /** Returns the team's own list of plants: changes to it change the team. */
  getTeamData(teamNumber: number): number[] {
    const field = fieldOf(teamNumber);
    return field ? this._team(field) : [];
  },

  setTeamData(teamNumber: number, team: number[]): void {
    const field = fieldOf(teamNumber);
    if (field) this.teamEditor[field] = team;
  },

  /** Returns the number of the team with which a mode plays; -1 for a mode without a team. */
  getCurrTeamIndex(mode: GAMEMODE): number | undefined {
    if (mode === GAMEMODE.dispatch) return -1;
    const field = followers.includes(mode as Follower) ? 'currTeamIndex' : indexFields[mode];
    if (field) return (this.teamEditor[field] ??= 1);
    gg.tzUtils.showToast('未获取到游戏模式');
    return undefined;
  },

  setCurrTeamIndex(mode: GAMEMODE, teamNumber: number): void {
    if (mode === GAMEMODE.dispatch) return;
    const field = indexFields[mode];
    if (field) this.teamEditor[field] = teamNumber;
    else gg.tzUtils.showToast('未获取到游戏模式');
  },

  getCurrTeam(mode: GAMEMODE): number[] | undefined {
    const teamNumber = this.getCurrTeamIndex(mode);
    return teamNumber === undefined ? undefined : this.getTeamData(teamNumber);
  },

  isExistTeam(plantId: number, mode: GAMEMODE): boolean {
    return !!this.getCurrTeam(mode)?.includes(plantId);
  },

  getTeamName(teamNumber: number): string | undefined {
    if (teamNumber < 1) {
      console.error('队伍下标错误');
      return undefined;
    }
    const name = this.teamEditor.teamNameArray?.[teamNumber - 1];
    if (name) return name;
    const standard = `队伍${teamNumber}`;
    this.setTeamName(teamNumber, standard);
    return standard;
  },

  setTeamName(teamNumber: number, name: string): void {
    if (teamNumber < 1) console.error('队伍下标错误');
    else (this.teamEditor.teamNameArray ??= [])[teamNumber - 1] = name;
  },

  getDefaultTeamData(): number[] {
    return defaultTeam((id) => !!this.getOwnPlant(id));
  },

  /** Returns a default team in which plants on trial come first. */
  getTryUseDefaultTeamData(): number[] {
    return defaultTeam(
      (id) => upper.pvp.editor_isTryPlant(id, null),
      (id) => !!this.getOwnPlant(id),
    );
  },

  /** Returns a default team of one school in which rented plants come first. */
  getPxDefaultTeamData(school: PlantCategories = PlantCategories.Guo): number[] {
    return schoolTeam(
      school,
      (id) => upper.market.plantIsBorrow(id),
      (id) => !!this.getOwnPlant(id),
    );
  },

  /** Returns a team's list of plants. An empty team is filled first. */
  _team(field: TeamField): number[] {
    const stored = this.teamEditor[field];
    if (stored?.length) return stored;
    const team = this._fresh(field);
    this.teamEditor[field] = team;
    this.saveData();
    return team;
  },

  _fresh(field: TeamField): number[] {
    if (field === 'teamTryUseData') return this.getTryUseDefaultTeamData();
    return field === 'teamChallengeBossData' ? this.getPxDefaultTeamData() : this.getDefaultTeamData();
  },
});

function fieldOf(teamNumber: number): TeamField | undefined {
  if (teamNumber === EditorTeamNum.TeamTryUse) return 'teamTryUseData';
  if (teamNumber === EditorTeamNum.TeamChangeBoss) return 'teamChallengeBossData';
  const editable = EDITABLE.find((team) => team === teamNumber);
  return editable && `team${editable}Data`;
}

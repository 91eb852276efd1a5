import { Ecurrency } from '#src/enums/Ecurrency';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { single } from '#src/framework/single';
import { readMap } from '#src/framework/storage/storedMap';
import { KeptPayment } from '#src/player/purchases/KeptPayment';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { checkNames } from './checkNames';
import { findReplacements, type Replacements } from './replacements';

const NEW_PLANTS = '_NewPlantReplaceTip_';
/** Storage key that is set once the player wants no more offers. */
const NO_OFFERS = '_TeamEditNotTipReplace_';

/** What a locked team costs, in diamonds. */
export const TEAM_PRICE = 1000;

export type LockedTeam = 4 | 5 | 6;

const modes = [
  GAMEMODE.nomal,
  GAMEMODE.pvp,
  GAMEMODE.worldBoss,
  GAMEMODE.tower,
  GAMEMODE.peak_finals,
  GAMEMODE.battle1v1,
] as const;

/**
 * Offers new plants for the player's teams, unlocks teams and renames them; the teams themselves are kept by `userMgr`.
 */
export class TeamEditorMgr {
  static get Inst(): TeamEditorMgr {
    return single(TeamEditorMgr);
  }

  private _newPlants: number[] | null = null;
  /** Teams that are being paid for. */
  private readonly _opening: { [T in LockedTeam]?: Promise<boolean> } = {};

  /** Plants that came for the first time, until they have been offered for the team. */
  get addNewPlant(): number[] {
    return (this._newPlants ??= Object.values(readMap<number>(NEW_PLANTS)));
  }

  addNewPlantReplaceTip(plantId: number): void {
    if (!this.addNewPlant.includes(plantId)) this._keep([...this.addNewPlant, plantId]);
  }

  private _keep(plantIds: number[]): void {
    this._newPlants = plantIds;
    gg.storage.setItem(NEW_PLANTS, JSON.stringify(plantIds));
  }

  /** Offers new plants for places in the adventure's team; answers whether the offer opens. */
  openTeamEditReplaceTip(): boolean {
    const { userMgr } = gg;
    // Somebody else who plays on this device may have got the others.
    const own = this.addNewPlant.filter((id) => userMgr.getOwnPlant(id));
    if (!userMgr.isOpenTeam() || gg.storage.getItem(NO_OFFERS) || own.length === 0) return false;
    const offer = findReplacements(own, userMgr.getCurrTeam(GAMEMODE.nomal) ?? []);
    this._keep(this.addNewPlant.filter((id) => !own.includes(id)));
    if (offer.replacePlantId.length === 0) return false;
    const teamName = userMgr.getTeamName(userMgr.getCurrTeamIndex(GAMEMODE.nomal) ?? 1);
    ViewMgr.Inst.showResViewWindow(PanelConfigs.teamEditReplaceTip, null, { ...offer, teamName });
    return true;
  }

  stopOffers(): void {
    gg.storage.setItem(NO_OFFERS, '1');
  }

  /** Replaces the team's plants as offered; false while the team is fighting. */
  replacePlants({ replacePlantId }: Replacements): boolean {
    const { userMgr } = gg;
    const teamNumber = userMgr.getCurrTeamIndex(GAMEMODE.nomal) ?? 1;
    if (this.isTeamUsed(teamNumber)) {
      gg.tzUtils.showToast('编队正在战斗中，暂时无法进行替换');
      return false;
    }
    const places = new Map(replacePlantId.map(([fresh, old]) => [old, fresh]));
    userMgr.setTeamData(
      teamNumber,
      userMgr.getTeamData(teamNumber).map((id) => places.get(id) ?? id),
    );
    userMgr.saveData();
    gg.eventManager.emit('onTeamChange');
    gg.tzUtils.showToast('替换成功');
    return true;
  }

  getModeByTeam(teamNumber: number): GAMEMODE[] {
    return modes.filter((mode) => gg.userMgr.getCurrTeamIndex(mode) === teamNumber);
  }

  /** Whether a run that was begun with this team is still going on. */
  isTeamUsed(teamNumber: number): boolean {
    return this.getModeByTeam(teamNumber).some((mode) => gg.gameMgr.modeCanChangeTeam(mode));
  }

  /** Opens a team for its price, once; false when that isn't paid. */
  unlockTeam(teamNumber: LockedTeam): Promise<boolean> {
    return this._open(teamNumber, () => {
      if (gg.userMgr.getCurrencyNum(Ecurrency.Jewel) >= TEAM_PRICE) return true;
      gg.tzUtils.showToast('钻石不足');
      return false;
    });
  }

  /** Opens teams that the player was paying for when the game was closed. */
  async openPaidTeams(): Promise<void> {
    const locked = ([4, 5, 6] as const).filter((team) => gg.userMgr[`team${team}isLock`]);
    const opened = await Promise.all(locked.map((team) => this._open(team, () => false)));
    if (opened.includes(true)) gg.eventManager.emit('onTeamChange');
  }

  private _open(teamNumber: LockedTeam, mayPay: () => boolean): Promise<boolean> {
    const opening = (this._opening[teamNumber] ??= this._payTeam(teamNumber, mayPay));
    return opening.finally(() => delete this._opening[teamNumber]);
  }

  private async _payTeam(teamNumber: LockedTeam, mayPay: () => boolean): Promise<boolean> {
    const { userMgr } = gg;
    if (!userMgr[`team${teamNumber}isLock`]) return true;
    const payment = new KeptPayment(`teamPayment${teamNumber}_`, '解锁编队', true);
    if (!(await payment.pay(TEAM_PRICE, mayPay))) return false;
    userMgr[`team${teamNumber}isLock`] = false;
    userMgr.saveData(2);
    return true;
  }

  /** Gives a team the name that the server makes of the typed one; without an answer the old name stays. */
  async renameTeam(teamNumber: number, typed: string): Promise<void> {
    this._rename(teamNumber, (await checkNames([typed]))?.[0]);
    gg.eventManager.emit('onTeamChange');
  }

  /** Has the server check all team names again, as its rules may have changed since they were chosen. */
  async checkTeamNames(): Promise<void> {
    const teams = [1, 2, 3, 4, 5, 6];
    const names = await checkNames(teams.map((team) => gg.userMgr.getTeamName(team)!));
    if (!names) return;
    for (const team of teams) this._rename(team, names[team - 1]);
    gg.eventManager.emit('onTeamChange');
  }

  private _rename(teamNumber: number, name: string | undefined): void {
    if (name) gg.userMgr.setTeamName(teamNumber, name);
  }
}

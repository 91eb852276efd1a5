import { EAwardType } from '#src/enums/EAwardType';
import { Ecurrency } from '#src/enums/Ecurrency';
import { GAMEMODE } from '#src/enums/run';
import { HOUR } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { single } from '#src/framework/single';
import { readMap } from '#src/framework/storage/storedMap';
import { bookedAt } from '#src/network/requests/booked';
import { claim } from '#src/network/requests/claim';
import { newRequestId } from '#src/platform/server/GameServerCall';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { checkNames } from './checkNames';
import { findReplacements, type Replacements } from './replacements';

const NEW_PLANTS = '_NewPlantReplaceTip_';
/** Set once the player wants no more offers. */
const NO_OFFERS = '_TeamEditNotTipReplace_';

/** What a locked team costs, in diamonds. */
export const TEAM_PRICE = 1000;

export type LockedTeam = 4 | 5 | 6;

/** So long the server knows a payment again. */
const KNOWN_MS = 20 * HOUR;

interface Payment {
  id: string;
  at: number;
}

/** Payments for teams that the server hasn't answered yet, also while the game is closed. */
const paymentsKey = (): string => `teamPayments${vq_common.mpsdk.openid ?? ''}`;

const modes = [
  GAMEMODE.nomal,
  GAMEMODE.pvp,
  GAMEMODE.worldBoss,
  GAMEMODE.tower,
  GAMEMODE.peak_finals,
  GAMEMODE.battle1v1,
] as const;

/** The player's teams, beside what the record itself keeps of them. */
export class TeamEditorMgr {
  static get Inst(): TeamEditorMgr {
    return single(TeamEditorMgr);
  }

  private _newPlants: number[] | null = null;
  /** Teams that are being paid. */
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
    if (!userMgr.isOpenTeam() || gg.storage.getItem(NO_OFFERS) || this.addNewPlant.length === 0) return false;
    const offer = findReplacements(this.addNewPlant, userMgr.getCurrTeam(GAMEMODE.nomal) ?? []);
    this._keep([]);
    if (offer.replacePlantId.length === 0) return false;
    const teamName = userMgr.getTeamName(userMgr.getCurrTeamIndex(GAMEMODE.nomal) ?? 1);
    ViewMgr.Inst.showResViewWindow(PanelConfigs.teamEditReplaceTip, null, { ...offer, teamName });
    return true;
  }

  stopOffers(): void {
    gg.storage.setItem(NO_OFFERS, '1');
  }

  /** Carries the offer out; false while the team is fighting. */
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

  /** Has a run begun with the team that isn't over yet? */
  isTeamUsed(teamNumber: number): boolean {
    return this.getModeByTeam(teamNumber).some((mode) => gg.gameMgr.modeCanChangeTeam(mode));
  }

  /** Opens a team for its price, once; false when that isn't paid. */
  unlockTeam(teamNumber: LockedTeam): Promise<boolean> {
    const opening = (this._opening[teamNumber] ??= this._payTeam(teamNumber));
    return opening.finally(() => delete this._opening[teamNumber]);
  }

  private async _payTeam(teamNumber: LockedTeam): Promise<boolean> {
    const { userMgr } = gg;
    if (!userMgr[`team${teamNumber}isLock`]) return true;
    const { [teamNumber]: known, ...others } = readMap<Payment>(paymentsKey());
    if (!known && userMgr.getCurrencyNum(Ecurrency.Jewel) < TEAM_PRICE) {
      gg.tzUtils.showToast('钻石不足');
      return false;
    }
    const payment = known ?? { id: newRequestId(), at: vq_common.servertime.now };
    gg.storage.setItem(paymentsKey(), JSON.stringify({ ...others, [teamNumber]: payment }));
    const reply = await claim('itemSpend/spendItemV1', { itemId: EAwardType.JEWEL, spendNum: TEAM_PRICE }, payment.id);
    this._endPayment(teamNumber);
    if (!reply) return false;
    // What was paid before the login is missing from the purse already.
    if (bookedAt(reply) >= (vq_common.servertime.loginTime ?? 0))
      userMgr.changeCurrency(-TEAM_PRICE, Ecurrency.Jewel, true, null, false, '解锁编队');
    userMgr[`team${teamNumber}isLock`] = false;
    userMgr.saveData(2);
    return true;
  }

  private _endPayment(teamNumber: number): void {
    const { [teamNumber]: _, ...others } = readMap<Payment>(paymentsKey());
    gg.storage.setItem(paymentsKey(), JSON.stringify(others));
  }

  /** Opens teams that the player was paying for when the game was closed. */
  async openPaidTeams(): Promise<void> {
    for (const [name, { at }] of Object.entries(readMap<Payment>(paymentsKey()))) {
      const team = Number(name) as LockedTeam;
      const isOpen = !gg.userMgr[`team${team}isLock`];
      if (isOpen || vq_common.servertime.now >= at + KNOWN_MS) this._endPayment(team);
      else if (await this.unlockTeam(team)) gg.eventManager.emit('onTeamChange');
    }
  }

  /** Gives a team the name that the server makes of the typed one; the old one stays without its answer. */
  async renameTeam(teamNumber: number, typed: string): Promise<void> {
    this._rename(teamNumber, (await checkNames([typed]))?.[0]);
    gg.eventManager.emit('onTeamChange');
  }

  /** The rules for names may have changed since they were given. */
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

import { bonusesOf } from '#src/battle/run/bonuses';
import type { ServerUnit } from '#src/battle/units/serverRecords';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import { type SkippedFight, SkipState } from '#src/network/messages/requests/pve';
import { askRoom, UNHEARD } from '#src/network/requests/askRoom';
import { askServer } from '#src/network/requests/askServer';
import { Endless } from '#src/upper/Endless';

/** The server may fight out the rest of an endless run; its last fight is played back. */
export class PVE_ForeverMgr extends Endless {
  static get Inst(): PVE_ForeverMgr {
    return single(PVE_ForeverMgr);
  }

  /** The server's last fight, which is shown on the next floor. */
  override fightServerData: SkippedFight | null = null;
  override isPlayingServerFight = false;
  private _myPlants: readonly (ServerUnit | null)[] | null = null;

  override resetPlayingServerFight(): void {
    this.fightServerData = null;
    this.isPlayingServerFight = false;
    this._myPlants = null;
  }

  /** Stores the row as it stands on the first floor, before anything has happened to it. */
  createMyPlants(): void {
    if (gg.gameMgr.getGameMode() !== GAMEMODE.forever) return;
    const row = gg.gameMgr.battle.getAllPlants();
    this._myPlants ??= row.map((unit, place) => unit?.changeToServeData(place) ?? null);
  }

  /** Asks the server to fight out the rest of the run. `accepted` is called when it has begun. */
  requestPVE_Forever_Pass(accepted: () => void): void {
    const body = { lineup: this._myPlants ?? [], otherData: bonusesOf(gg.gameMgr.battle.left) };
    askServer('pve/endlessSkipV1', body, accepted);
  }

  /** Asks for the server's last fight, and puts it into `fightServerData`. Without an answer, it may be under way. */
  async requestPVE_Forever_Pass_Result(done: (state: SkipState) => void): Promise<void> {
    const row = this._myPlants;
    const { error, reply } = await askRoom('pve/getEndlessSkipResultV1', {});
    // A result that comes after its run is over would end the next run.
    if (reply?.skipResult && row && row === this._myPlants) this.fightServerData = reply.skipResult;
    if (reply) done(reply.skipResult ? SkipState.done : reply.skipState);
    else done(error === UNHEARD ? SkipState.underWay : SkipState.none);
  }

  override checkToFight(): boolean {
    const { gameMgr, userMgr } = gg;
    const row = userMgr.getForeverSaveLeftPlantData();
    const isOpen = gameMgr.getGameMode() === GAMEMODE.forever && gameMgr.isEndless();
    if (isOpen && row) gameMgr.toForeverFight(row);
    return isOpen && !!row;
  }
}

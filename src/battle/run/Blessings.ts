import type { BuffCard } from '#src/battle/cards/BuffCard';
import type { BuffCardType } from '#src/enums/BuffCardType';
import { Ecurrency } from '#src/enums/Ecurrency';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { single } from '#src/framework/single';
import { isBlessed } from '#src/player/runs/adventureRules';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { buff_Config } from '#src/tables/configs';
import type { BuffRow } from '#src/tables/rows/index';
import { BuffCards } from '#src/upper/BuffCards';

/** The blessings that the player has unlocked, and those of the run. */
export class Blessings extends BuffCards {
  static get Inst(): Blessings {
    return single(Blessings);
  }

  // Blessings of the run

  override checkBuffCardValidGameMode(): boolean {
    return gg.gameMgr.getGameMode() === GAMEMODE.nomal;
  }
  override getBuff(type: BuffCardType): BuffCard | null {
    return gg.gameMgr.battle.buffCards.getBuff(type);
  }
  override useBuff(type: BuffCardType): boolean {
    return gg.gameMgr.battle.buffCards.useBuff(type);
  }
  override clearAllBuffCard(): void {
    gg.gameMgr.battle.buffCards.clearAllBuffCard();
  }

  override checkShowBuffCard(): boolean {
    const isDue = isBlessed(gg.gameMgr.getRound() + 1, gg.userMgr.getAllRoundNum());
    return this.checkBuffCardValidGameMode() && isDue && this.getUnlockBuffCard().length > 0;
  }

  override showView(failed?: () => void): boolean {
    if (!this.checkShowBuffCard()) return false;
    ViewMgr.Inst.showResViewWindow(PanelConfigs.buffView, (error) => error && failed?.());
    return true;
  }

  // Blessings that the player has unlocked

  getUnlockBuffCard(): readonly BuffRow[] {
    const rows = buff_Config.GetDataList();
    return gg.userMgr.buffCardUnlock.flatMap((id) => rows.find(({ buffid }) => buffid === id) ?? []);
  }

  /** Blessings that cost nothing are unlocked by trophies alone. */
  override initUnlockBuffCard(): void {
    for (const { buffid, cost, level } of buff_Config.GetDataList())
      if (cost === 0 && level <= gg.userMgr.getCup()) gg.userMgr.addBuffCardUnlock(buffid);
  }

  /** Sorted by the trophies that they need. */
  get buffConfigArrBySort(): readonly BuffRow[] {
    return buff_Config.GetDataList().toSorted((a, b) => a.level - b.level);
  }

  override checkRedPoint(): boolean {
    const { userMgr } = gg;
    const gold = userMgr.getCurrencyNum(Ecurrency.JB);
    return buff_Config
      .GetDataList()
      .some(
        ({ buffid, cost, level }) =>
          cost > 0 && cost <= gold && level <= userMgr.getCup() && !userMgr.buffCardUnlock.includes(buffid),
      );
  }
}

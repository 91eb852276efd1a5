import { GAMEMODE } from '#src/enums/run';
import type { PlantCategories } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { mpsdk } from '#src/platform/sdk/current';
import { vq_common } from '#src/platform/vq_common';
import { Card_Level_Config } from '#src/tables/configs';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { CardConfigRow } from '#src/tables/server/index';
import { upper } from '#src/upper/index';
import { newPlant, type PlantRecord } from '../record/ServerRecord';
import { topic } from '../topic';
import { plantRow, plantRows } from './plantRows';

/** The plants that the player owns, or may use in the current mode. */
export const ownedPlants = topic({
  /**
   * Returns the plant as the player can use it in this mode; null when they can't. Trial and rented plants stand in for
   * weaker ones; they are never stored.
   */
  getMyPlant(plantId: number): PlantRecord | null {
    const own = this.getOwnPlant(plantId);
    const mode = gg.gameMgr.getGameMode();
    const { market, pvp } = upper;
    if (mode === GAMEMODE.pvp && pvp.editor_isTryPlant(plantId, own)) {
      return newPlant(plantId, pvp.editor_getTryUseStarLevel() + 1);
    }
    if (mode === GAMEMODE.chanllenge && market.plantIsBorrow(plantId)) {
      const level = Math.max(market.getBorrowPlantStarLevel(plantId), own?.level ?? 0);
      return newPlant(plantId, level);
    }
    return own;
  },

  getAllMyPlants(): Record<string, PlantRecord | null> {
    const ids = Object.keys(this.getServerData().userCardMap);
    return Object.fromEntries(ids.map((id) => [id, this.getMyPlant(Number(id))]));
  },

  /** The plant as it is stored, whatever the mode. */
  getOwnPlant(plantId: number): PlantRecord | null {
    const text = this.getServerData().userCardMap[plantId];
    return text ? JSON.parse(text) : null;
  },

  get _ownPlants(): PlantRecord[] {
    return Object.values(this.getServerData().userCardMap).map((text) => JSON.parse(text));
  },

  /** Stores a plant's record. Without a record the plant starts at level 1, also when it is owned already. */
  _addMyPlant(plantId: number, record: PlantRecord | null): void {
    const plants = this.getServerData().userCardMap;
    const isOwned = plants[plantId] !== undefined;
    plants[plantId] = JSON.stringify((isOwned && record) || newPlant(plantId));
    gg.eventManager.emit('OnUpdateRedPot', { gba: true });
  },

  reportUnlockPlant(): void {
    const count = Object.keys(this.getAllMyPlants()).filter((id) => Number(id) >= 0).length;
    console.log('上报卡牌数量', count);
    mpsdk.Account.setAccountParameter1(count);
  },

  reportAllPlant(): void {
    const owned_heros_info = this._ownPlants.flatMap(({ id, level, excessCardsNum }) => {
      const row = Card_Level_Config.getDataByCardId(id);
      if (!row) return [];
      return {
        hero_id: row.cardID,
        hero_name: row.cardName,
        hero_stars: level,
        hero_cards_num: excessCardsNum,
        hero_rank: row.rank,
        hero_rarity: row.quality,
      };
    });
    vq_common.mpsdk.tdReportUserSet({ owned_heros_info });
  },

  getAllSeries(school: PlantCategories): CardConfigRow[] {
    return plantRows().filter((row) => row.id > 0 && row.type === school);
  },

  getSeriesMyPlantNum(school: PlantCategories): number {
    return this.getAllSeries(school).filter(({ id }) => (this.getMyPlant(id)?.level ?? 0) > 0).length;
  },

  get totalMyRarePlantCount(): number {
    return this._ofQuality(PlantRareType.rare).filter(({ level }) => level > 0).length;
  },

  get totalMyPlantsLevel(): number {
    return totalLevel(this._ofQuality(PlantRareType.None));
  },

  get totalMySpeciPlantsLevel(): number {
    return totalLevel(this._ofQuality(PlantRareType.superRare));
  },

  get totalMySpeciPlantsCnt(): number {
    return this._ofQuality(PlantRareType.superRare).length;
  },

  _ofQuality(least: PlantRareType): PlantRecord[] {
    return this._ownPlants.filter(({ id }) => (plantRow(id)?.quality ?? -1) >= least);
  },

  /** Always 0, since plants no longer come in pieces. */
  getPlantChip(_plantId: number): number {
    return 0;
  },
});

const totalLevel = (plants: readonly PlantRecord[]): number => plants.reduce((sum, { level }) => sum + level, 0);

import type { Stats } from '#src/battle/units/records';
import { ActionPlant } from '#src/enums/ActionPlant';
import { PlantCategories } from '#src/enums/team';
import type { CardLevelRow } from '#src/tables/rows/index';
import type { ShopMotion } from '../Stage';
import type { ShopBasic } from './SideState';
import type { Offer } from './slots';
import { topic } from './topic';

const FIELDS = ['hp', 'att', 'dotHp', 'dotAtt'] as const;

/** Parts are hundredths; their sums aren't quite. */
const rounded = (value: number): number => Math.round(value * 1e6) / 1e6;

/** What the shop adds to its plants. */
export const shopBonus = topic({
  /** For all that the shop offers, so much and a part of it. A change that would take more than there is does nothing. */
  addShopPlantBasic(change: Partial<ShopBasic>, isSeen = false): void {
    const sum = { ...this._addShopPlantBasicData };
    for (const field of FIELDS) sum[field] = rounded(sum[field] + (change[field] ?? 0));
    if (FIELDS.some((field) => sum[field] < 0)) return;
    this._addShopPlantBasicData = sum;
    this._showOffers(() => true, isSeen ? 'pulse' : 'still');
  },

  /** For what the shop offers now and later; frozen plants have it already. */
  addShopPlantBuff({ hp, att }: Stats): void {
    this._addShopPlantBuffData.hp += hp;
    this._addShopPlantBuffData.att += att;
    for (const { plantData } of this.shopPlants) {
      if (!plantData) continue;
      plantData.hp += hp;
      plantData.att += att;
    }
    this._showOffers(() => true, 'pulse');
  },

  addShopFlowerBuff({ hp, att }: Stats): void {
    this._flower_addShopPlantData.hp += hp;
    this._flower_addShopPlantData.att += att;
    this._showOffers(({ cardType }) => isFlower(cardType));
  },
  setParasiticgrass_addShopPlantData({ hp, att }: Stats): void {
    this._parasiticgrass_addShopPlantData = { hp, att };
    this._showOffers(({ cardID }) => cardID === ActionPlant.parasiticgrass);
  },
  get parasiticgrass_addShopPlantData(): Stats {
    return { ...this._parasiticgrass_addShopPlantData };
  },

  /** Another floor of the tower begins. */
  resetShopAddBuffToZero(): void {
    this._addShopPlantBasicData = { hp: 0, att: 0, dotHp: 0, dotAtt: 0 };
    this._addShopPlantBuffData = { hp: 0, att: 0 };
    this._flower_addShopPlantData = { hp: 0, att: 0 };
    this._parasiticgrass_addShopPlantData = { hp: 0, att: 0 };
    this.setShopGhostAddData(0, 0);
  },

  /** What the run has added to a card's school. */
  _schoolBonus({ cardID, cardType }: CardLevelRow): Stats {
    const bonus = { hp: 0, att: 0 };
    const add = ({ hp, att }: Stats): void => {
      bonus.hp += hp;
      bonus.att += att;
    };
    if (cardType === PlantCategories.Ghost) add(this._shopGhostAddData);
    if (isFlower(cardType)) add(this._flower_addShopPlantData);
    if (cardID === ActionPlant.parasiticgrass) add(this._parasiticgrass_addShopPlantData);
    return bonus;
  },

  /** What the shop's own bonus comes to for a plant; the bought unit counts it as its own. */
  _basicBonus({ action, cultivateLV }: Offer): Stats {
    const { battle } = this;
    const card = battle.world.tool.getCfg(action);
    if (!card) return { hp: 0, att: 0 };
    const own = battle.world.tool.getStrength(card, cultivateLV);
    const rune = battle.runeStrength(battle.wornRunes(action, true));
    const { hp, att, dotHp, dotAtt } = this._addShopPlantBasicData;
    return {
      hp: hp + Math.ceil(rounded((own.hp + rune.hp + hp) * dotHp)),
      att: att + Math.ceil(rounded((own.att + rune.att + att) * dotAtt)),
    };
  },

  _showOffers(fits: (card: CardLevelRow) => boolean, motion?: ShopMotion): void {
    const { stage, world } = this.battle;
    for (const [place, { plantData }] of this.shopPlants.entries()) {
      const card = plantData && world.tool.getCfg(plantData.action);
      if (card && fits(card)) stage.shop(place, motion);
    }
  },
});

const isFlower = (school: number): boolean => school === PlantCategories.Flower || school === PlantCategories.Almighty;

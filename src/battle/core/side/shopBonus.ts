import { noStats, type Stats } from '#src/battle/units/records';
import { ActionPlant } from '#src/enums/ActionPlant';
import { PlantCategories } from '#src/enums/team';
import type { CardLevelRow } from '#src/tables/rows/index';
import type { ShopMotion } from '../Stage';
import type { ShopBasic } from './SideState';
import type { Offer } from './slots';
import { topic } from './topic';

const FIELDS = ['hp', 'att', 'dotHp', 'dotAtt'] as const;

/** Parts are numbers like 0.05, whose sums have rounding errors. */
const rounded = (value: number): number => Math.round(value * 1e6) / 1e6;

const sumOf = (...all: readonly Stats[]): Stats => ({
  hp: all.reduce((sum, { hp }) => sum + hp, 0),
  att: all.reduce((sum, { att }) => sum + att, 0),
});

const own = [
  '_addShopPlantBasicData',
  '_addShopPlantBuffData',
  '_flower_addShopPlantData',
  '_parasiticgrass_addShopPlantData',
] as const;

/** What the shop adds to its plants. */
export const shopBonus = topic(own, {
  /** Changes the bonus of all plants of the shop. A change that would bring a number below 0 does nothing. */
  addShopPlantBasic(change: Partial<ShopBasic>, isSeen = false): void {
    const sum = { ...this._addShopPlantBasicData };
    for (const field of FIELDS) sum[field] = rounded(sum[field] + (change[field] ?? 0));
    if (FIELDS.some((field) => sum[field] < 0)) return;
    this._addShopPlantBasicData = sum;
    this._showOffers(() => true, isSeen ? 'pulse' : 'still');
  },

  /** Strengthens the plants that the shop offers now, which keep it while they are frozen, and all later ones. */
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

  /** Strengthens one plant of the shop alone. */
  strengthenOffer(place: number, { hp, att }: Stats): void {
    const offer = this.shopPlants[place]?.plantData;
    if (!offer) return;
    offer.hp += hp;
    offer.att += att;
    this.battle.stage.shop(place, 'pulse');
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
    this._addShopPlantBuffData = noStats();
    this._flower_addShopPlantData = noStats();
    this._parasiticgrass_addShopPlantData = noStats();
    this.setShopGhostAddData(0, 0);
  },

  /** What the run has added to a card's school. */
  _schoolBonus({ cardID, cardType }: CardLevelRow): Stats {
    return sumOf(
      cardType === PlantCategories.Ghost ? this._shopGhostAddData : noStats(),
      isFlower(cardType) ? this._flower_addShopPlantData : noStats(),
      cardID === ActionPlant.parasiticgrass ? this._parasiticgrass_addShopPlantData : noStats(),
    );
  },

  /** The strength of the plant's card with its runes. */
  _cardStrength({ action, cultivateLV }: Offer): Stats {
    const { battle } = this;
    const card = battle.world.tool.getCfg(action);
    const rune = battle.runeStrength(battle.wornRunes(action, true));
    return card ? sumOf(battle.world.tool.getStrength(card, cultivateLV), rune) : noStats();
  },

  /** What the bonus of all plants adds to this one. The bought unit counts it as its own strength. */
  _basicBonus(offer: Offer): Stats {
    const own = this._cardStrength(offer);
    const { hp, att, dotHp, dotAtt } = this._addShopPlantBasicData;
    return {
      hp: hp + Math.ceil(rounded((own.hp + hp) * dotHp)),
      att: att + Math.ceil(rounded((own.att + att) * dotAtt)),
    };
  },

  /** The strength that others take from a plant in the shop: a `part`, without what it has gained there. */
  getShopPlantHpAttData(offer: Offer, part = 1): Stats {
    const { hp, att } = sumOf(this._cardStrength(offer), this._basicBonus(offer));
    return { hp: Math.ceil(rounded(hp * part)), att: Math.ceil(rounded(att * part)) };
  },

  /** The strength that the plant will have on the board. */
  strengthOf(offer: Offer): Stats {
    const { tool } = this.battle.world;
    const card = tool.getCfg(offer.action);
    if (!card) return noStats();
    const sum = sumOf(this.getShopPlantHpAttData(offer), offer, this._schoolBonus(card));
    return sumOf(sum, tool.getPlantTalentSelfAdd(card, sum.att, sum.hp, offer.cultivateLV));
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

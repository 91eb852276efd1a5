import type { EventPlaces } from '#src/battle/core/events';
import type { Steps } from '#src/battle/core/steps';
import { SkillTime } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';
import { COPIES_FOR_SUPER, getEatAdd, levelOf } from './creation';
import type { Plant } from './Plant';
import { topic } from './topic';

type MergeEvent = { fromshop: boolean } | null;

/** Seconds in which the bar of a unit that becomes super fills. */
const FILLING = 0.2;
/** Seconds from then until stars burst from the unit. */
const BURST = 0.4;
const STAT_LAYERS = ['tempData', 'buffData', 'baseOtherData'] as const;

/** How a unit takes in others of its kind, and grows to a super unit. */
export const merging = topic({
  /**
   * Takes in another unit of its kind: one from the shop, or one of its row, which is removed from there. The steps end
   * when all that this sets off is over; the other unit is gone then.
   */
  *eatSelfToLevelUp(eaten: Plant, fromShop = true, places?: EventPlaces): Steps {
    const { battle, _platData: own } = this;
    const { _platData: other } = eaten;
    for (const layer of STAT_LAYERS) {
      const { hp, att } = other[layer];
      own[layer] = { hp: Math.max(own[layer].hp, hp), att: Math.max(own[layer].att, att) };
    }
    if (eaten.isHaveGuoKe_forever && !this.isHaveGuoKe_forever) {
      this.isHaveGuoKe_forever = true;
      this.addGuoKeBuff({ isSeen: false, tells: false });
      this.effect('shieldIn');
    }
    const level = Math.max(own.lv, other.lv);
    const copies = other.eatSelfNum + 1;
    own.eatLSJNum += other.eatLSJNum;
    this._grow(copies, other.eatLSJNum + getEatAdd(this._selfCfgInfo.rank));
    this.onMerged(eaten, fromShop);
    if (!fromShop) this._takeFromRow(eaten);
    battle.world.tell('merged', this, own.lv > level);
    yield* this._showMerge(own.lv > level, copies + other.eatLSJNum, { fromshop: fromShop }, places);
    eaten.destroy();
  },

  _takeFromRow(eaten: Plant): void {
    const side = this.battle.side(this.isLeft);
    const index_eat = side.buyedPlants.indexOf(eaten);
    side.delBuyedItemData(index_eat);
    this.battle.stage.vanish(eaten, 0);
    this.battle.PlantEvent({ eventTime: SkillTime.SelfHeChengToDisappear, plant: eaten }, this.isLeft, {
      index_eat,
      index_self: this.place,
    });
  },

  /** Feeds the unit a music box, which counts as one more copy. */
  eatLSJToLevelUp(): void {
    const wasSuper = this.isSuperPlant();
    this._platData.eatLSJNum++;
    this._grow(0, 1);
    this.battle.clock.run(this._showMerge(this.isSuperPlant() && !wasSuper, 1, null));
  },

  /** Makes the unit super for the run, however many copies it lacks. `isSeen` false leaves the motion out. */
  levelUpToTop(isSeen = true): void {
    if (this.isSuperPlant()) return;
    const missing = COPIES_FOR_SUPER - this._platData.eatSelfNum;
    this._grow(missing, missing);
    this.battle.clock.run(this._becomeSuper(1, isSeen));
  },

  /** Gives the unit copies that make it super for the run. */
  eatFoeverToSuperPlant(count: number): void {
    const growth = count * getEatAdd(this._selfCfgInfo.rank);
    this._grow(count, growth);
    this.sound('game/plantlevelup');
    this.battle.clock.run(this._becomeSuper(growth));
  },

  /** Makes the unit super until the fight is over, by copies that are only lent. */
  eatTmpNumToSuperPlant(count: number): void {
    this._eatNumTmp = count;
    this._grow(0, 0);
    this.sound('game/plantlevelup');
    this.battle.clock.run(this._becomeSuper(count));
  },
  _removeEatTmpNumToSuperPlant(): void {
    this._eatNumTmp = 0;
    this._grow(0, 0);
  },

  /** The copies that the unit still lacks to be super. */
  getMissingCopies(): number {
    const { eatLSJNum, eatSelfNum } = this._platData;
    return Math.max(0, COPIES_FOR_SUPER - eatSelfNum - eatLSJNum);
  },

  _grow(copies: number, growth: number): void {
    const data = this._platData;
    data.eatSelfNum += copies;
    data.lv = levelOf(this.getAllEatNum());
    this._eatGrowth += growth;
    if (growth !== 0) this.addBaseData(growth, growth);
  },

  /** Shows the merge. The numbers that rise are the copies, not the strength that they bring. */
  *_showMerge(isSuper: boolean, copies: number, event: MergeEvent, places?: EventPlaces): Steps {
    yield this.battle.clock.all([
      isSuper ? this._becomeSuper(copies) : this._showCopies(copies),
      this._tellMerge(isSuper ? FILLING : 0, event, places),
    ]);
  },
  *_showCopies(copies: number): Steps {
    const { stage } = this.battle;
    stage.sound('game/plantlevelup');
    this.effect(this.isCategories(PlantCategories.Ghost) ? 'ghostGainEff' : 'buffEff');
    stage.bounce(this);
    yield stage.labels(this, copies, copies);
  },
  *_tellMerge(delay: number, param: MergeEvent, places?: EventPlaces): Steps {
    if (delay > 0) yield delay;
    yield this.battle.told({ eventTime: SkillTime.SelfHeCheng, plant: this, param }, this.isLeft, places);
  },

  /**
   * Shows how the unit becomes super: its bar fills while the card lands, then it grows, and shines at last. No fight
   * begins before that is over.
   */
  *_becomeSuper(shown: number, isSeen = true): Steps {
    const { battle, isLeft } = this;
    const { stage, world } = battle;
    const speed = battle.isAniTimeScale ? 3 : 1;
    this.isLevelUp = true;
    if (isSeen) yield FILLING;
    stage.sound('game/superplant');
    battle.clock.after(BURST / speed, () => {
      if (this.isValid) this.effect('levelUpEff');
    });
    stage.bounce(this);
    stage.labels(this, shown, shown);
    if (isSeen) yield stage.clip(this, 'plantLevel', speed);
    this.isLevelUp = false;
    if (!this.isValid) return;
    stage.refresh(this);
    battle.PlantEvent({ eventTime: SkillTime.SelfLevelUp, plant: this }, isLeft);
    if (isLeft && battle.getIsOnBeiZhan()) this._reward = battle.left.refreshShopOne();
    world.tell('levelUp', this);
  },
});

import type { SplashResult } from '#src/battle/core/events';
import type { FloatLook } from '#src/battle/core/Stage';
import type { Steps } from '#src/battle/core/steps';
import { FoodType } from '#src/enums/skill';
import type { BlowValue } from './damage';
import type { Plant } from './Plant';
import { topic } from './topic';

/** What a unit takes from a blow, and what its own blow does besides. */
export interface Blow {
  damage: number;
  /** The attacker's attack before anything changed it. */
  realAtt: number;
  splash: SplashResult | null;
  /** The parts of the damage that team-mates have taken. */
  shares: readonly BlowShare[];
}

export interface BlowShare {
  unit: Plant;
  blow: Blow;
}

export const shareOf = (damage: number): Blow => ({ damage, realAtt: 0, splash: null, shares: [] });

/** How the two front units strike each other. */
export const fighting = topic({
  /** Takes a blow: booked at once, then the unit's own lunge is seen and its splash lands. */
  *attPlant(attacker: Plant): Steps<Blow> {
    const { world } = this.battle;
    if (this.battle.isPlayingBack()) return yield* this._playBlow(attacker);
    const { attNum, realAtt } = this.bookBlow(attacker);
    world.tell('skillHarm', attacker, attNum);
    if (attacker.isLeft) world.tell('clash');
    yield* this.playAttAni();
    const splash = this.attSputtering(attacker);
    this.doAttOverCb();
    return {
      damage: attNum,
      realAtt,
      splash,
      shares: this._shares.map(({ damage, unit }) => ({ unit, blow: shareOf(damage) })),
    };
  },

  bookBlow(attacker: Plant): BlowValue {
    const blow = this._shareBlow(this.getSelfCurrntAttNum(attacker, true), attacker);
    this._currentAttCritical = blow.isCritica;
    this.addFantanHp(Math.ceil(blow.attNum / 2), attacker);
    this.addHurtHp(blow.attNum);
    this.addTempData(0 - blow.attNum, 0);
    return blow;
  },

  /** Plays a blow as a server has worked it out. */
  *_playBlow(attacker: Plant): Steps<Blow> {
    const blow = attacker.book?.read(this) ?? { hp: 0, shield: 0 };
    const { hp, shield } = blow;
    this.notePlayedHit(blow, attacker, true);
    this._wearOutWeb();
    this._protectHP = shield;
    this.addTempData(hp, 0);
    this.battle.world.tell('skillHarm', attacker, 0 - hp);
    yield* this.playAttAni();
    return shareOf(0 - hp);
  },

  /** Called before this unit and `_other`, the two in front, strike each other. */
  beforeExchange(_other: Plant): void {},

  /** How the number of a blow on this unit looks. */
  blowLook(attacker: Plant): FloatLook {
    if (this._currentAttCritical) return 'critical';
    const school = this.getFoodData(FoodType.Categories_YiShang)?.parameter?.[2];
    return school && attacker.isCategories(school) ? 'school' : 'damage';
  },

  /** The damage that blows have done to the unit. */
  getHurtHp(): number {
    return this._hurtHp;
  },
  addHurtHp(damage: number): void {
    this._hurtHp += damage;
  },
  resetHurtHp(): void {
    this._hurtHp = 0;
  },

  *playAttAni(): Steps {
    yield this.battle.stage.clip(this, 'attack_gj');
  },

  /** Goes back to its place, if it `hasLunged`. A shell that took a blow breaks there. */
  *backPos(blocked: number, hasLunged = true): Steps {
    if (hasLunged) yield this.battle.stage.clip(this, 'attack_hl');
    // In a fight that is played back, the record says when a shell breaks.
    if (!this.isHaveGuoKeBuff() || this.battle.isPlayingBack()) return;
    this.battle.recorder?.breakShell(this);
    yield this.removeGuoKeBuff(blocked);
  },

  *playDieAni(): Steps {
    yield this.battle.stage.clip(this, 'attack_fei');
    this.battle.stage.vanish(this, 0);
  },

  *playZhongDuDie(): Steps {
    const { stage } = this.battle;
    stage.sound('game/jifei');
    stage.effect('lajBoomEff', this, { part: 'top' });
    yield stage.clip(this, 'fly_up');
    stage.vanish(this, 0);
  },
});

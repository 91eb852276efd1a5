import { join } from '#engine';
import { askerOf, type BattleEvent, type SkillCall } from '#src/battle/core/events';
import type { HitNumbers } from '#src/battle/core/record/HitBook';
import type { Steps } from '#src/battle/core/steps';
import { SkillTime } from '#src/enums/skill';
import { absorbing } from './absorbing';
import { canning } from './canning';
import { choosing } from './choosing';
import { config } from './config';
import { creation } from './creation';
import { damage } from './damage';
import { dying } from './dying';
import { earning } from './earning';
import { eating } from './eating';
import { fighting } from './fighting';
import { fightReset } from './fightReset';
import { foodActions } from './foodActions';
import { foodStates } from './foodStates';
import { helped } from './helped';
import { hits } from './hits';
import { layers } from './layers';
import { linking } from './linking';
import { merging } from './merging';
import { type Aim, aimOf, type Plan, reachesAnybody } from './Plan';
import { reaching } from './reaching';
import { saving } from './saving';
import { shields } from './shields';
import { showing } from './showing';
import { skills } from './skills';
import { sparks } from './sparks';
import { splashing } from './splashing';
import { status } from './status';
import { summoning } from './summoning';
import { UnitState } from './UnitState';
import { wornRunes } from './wornRunes';

/** What a unit carries, as a small picture below its strength. */
export interface UnitMark {
  picture: string;
  /** The number on the picture; 0 for none. */
  count: number;
}

/** A stance with poses of its own: a unit braces itself, is still in its egg, or is angry. */
export type Posture = 'braced' | 'egg' | 'angry';

/** What is seen around a unit for as long as a power of its own lasts. */
export type Power = 'shell' | 'splash' | 'fire' | 'lightning' | 'rage' | 'weakness';

/**
 * A unit on a board. A kind says when it acts (`skillTime`), what it plans and what is seen of it; everything else it
 * may replace, as bosses and shells do.
 */
export abstract class Plant extends join(
  UnitState,
  layers,
  config,
  creation,
  skills,
  helped,
  choosing,
  reaching,
  damage,
  shields,
  hits,
  fighting,
  linking,
  splashing,
  status,
  sparks,
  dying,
  summoning,
  earning,
  canning,
  foodStates,
  foodActions,
  eating,
  absorbing,
  merging,
  saving,
  wornRunes,
  fightReset,
  showing,
) {
  /** Whether the skill fires, whom it reaches and with what; null for nothing. Without waiting. */
  plan(_call: SkillCall): Plan | null {
    return null;
  }
  /** Shows the skill and makes its changes. */
  *perform(_aim: Aim): Steps {}

  /** Runs the skill, a withering plant's death skill as often as its row lets it. */
  *launchingSkills(call: SkillCall): Steps {
    if (this.followsAhead && (this.isDie || !(yield* this.checkSYCLunch(call.trigger)))) return;
    const isDeath = call.skillTime === SkillTime.SelfDie;
    const askedBy = isDeath ? askerOf(call.param) : null;
    for (let { repeatIdx } = call; ; repeatIdx++) {
      const plan = this.plan({ ...call, repeatIdx });
      if (!plan) return;
      const reaches = reachesAnybody(plan);
      if (reaches || this.actsAlone) yield* this.carryOut(askedBy ? { ...plan, askedBy } : plan);
      const canRepeat = isDeath && this.isDiaoLinPlant() && (reaches || this.repeatsAlone);
      if (!canRepeat || !(yield* this.checkDiaoLinLunchTime(repeatIdx))) return;
    }
  }
  /** All that a skill does goes through here, so that it can be written down and played back. */
  *carryOut(plan: Plan): Steps {
    const aim = aimOf(plan);
    this._askedBy = aim.askedBy;
    const over = this.battle.recorder?.begin({ unit: this, type: aim.type, plan, actsAlone: true });
    yield* this.perform(aim);
    over?.();
  }

  // What a kind may add

  /** A death skill that is announced by withering, may be repeated, and may be asked for while the unit lives. */
  isDiaoLinPlant(): boolean {
    return false;
  }
  /** Called before the unit has its numbers, and once it is complete. */
  onCreate(): void {}
  onInitOver(): void {}
  /** Called once the whole row has been built from a record. */
  onRowReady(): void {}
  /** The kind's own part of a record: how often it has fired in this preparation, unless it keeps something else. */
  getOtherData(): unknown {
    return this.getBeizhanMaxSkillCount() > 0 ? this._beizhanSkillCount : undefined;
  }
  initOtherData(other: unknown): void {
    this._beizhanSkillCount = typeof other === 'number' ? other : 0;
  }
  /** Called when the unit has taken in another one of its kind. It may be super by now. */
  onMerged(_eaten: Plant, _fromShop: boolean): void {}
  /** Called after every fight, for counters of the kind's own. */
  clearOther(): void {}
  /** Called for events in the unit's row, before the unit hears them: an imitator may have to stop imitating. */
  beforeRowEvent(_event: BattleEvent): void {}
  setClonePlantPos(): void {}
  /** Called when the unit is summoned with `baseData` in its record, or with a `setup`: see `Summoning`. */
  onSummoned(_summoner: Plant, _isRevival: boolean): void {}
  /**
   * Called when a summoned unit takes the place of a dead one. In a revival it is that unit itself, or a parasitic
   * grass that had joined it.
   */
  relife(_dead: Plant, _isRevival: boolean): void {}
  _getGuoKe(): void {}
  _removeGuoKe(): void {}
  /** Called before a hit counts in a fight that is played back, for kinds that count the hits they withstand. */
  notePlayedHit(_hit: HitNumbers, _attacker: Plant | null, _isBlow: boolean): void {}
  /** Returns how much of this harm one withering does to the unit, for kinds that limit it. */
  limitBlight(harm: number): number {
    return harm;
  }
  /** How often its skill may fire in a preparation; 0 for no limit that is shown. */
  getBeizhanMaxSkillCount(): number {
    return 0;
  }
  /** The unit that it will join, leaving the row, as soon as its skill has its turn; null for none. */
  get nextHost(): Plant | null {
    return null;
  }
  /** The stance that changes all its poses; null for the usual one. */
  get posture(): Posture | null {
    return null;
  }
  /** The animation in which it withers. */
  get witheringPose(): string {
    return 'die';
  }
  /** Powers of the kind's own that last now. */
  get powers(): readonly Power[] {
    return [];
  }
  /** Marks of the kind's own below its strength. */
  ownMark(): UnitMark | readonly UnitMark[] | null {
    return null;
  }
  /** A black rose lets a death skill of its row run once more. */
  grantRepeat?(repeatIdx: number): Steps<boolean>;
  /** A three-leaf plant lets somebody else's attack count for this unit. */
  bless?(relay: Plant, attacker: Plant): Steps<boolean>;
  /** A cabbage adds to the can that somebody has eaten. False when it has done so often enough. */
  eatGTExtraAdd?(eater: Plant): boolean;
  /** Protects this unit of its row, or itself, from silence. */
  guardsFromSilence?(unit: Plant): boolean;
}

/** A kind without a skill. */
export class PlainPlant extends Plant {}

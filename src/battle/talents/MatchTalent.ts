import type { Battle } from '#src/battle/core/Battle';
import type { BattleEvent } from '#src/battle/core/events';
import type { ActionType } from '#src/battle/core/record/FightServerState';
import type { playerMgr } from '#src/battle/core/side/playerMgr';
import type { Draw } from '#src/battle/core/side/refreshing';
import type { Steps, Wait } from '#src/battle/core/steps';
import type { EffectName } from '#src/battle/units/effects';
import { type Aim, aimOf, type Plan, reachesAnybody } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import { type Reach, type Shots, shootAt } from '#src/battle/units/reaching';
import type { ActionPlant } from '#src/enums/ActionPlant';
import type { SUNCHANGE_CHANNEL } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import type { RoundRow } from '#src/tables/rows/index';
import type { TalentName } from './matchTalents';

/** What is kept of a talent between two rounds, and travels beside its player's row. */
export interface TalentState {
  name: TalentName;
  /** Its level, from 1; only talents of the arena have more than one. */
  level: number;
  /** From 0: in the arena the round in which it was picked, in ranked rooms the one for which its counts hold. */
  round: number;
  /** How often it has worked. */
  uses: number;
  /** What it counts, or what its owner has chosen. */
  count: number;
  /** What it wants to know of the last fight, or of the unit that it belongs to. */
  facts: readonly number[];
  /** Used in place of the numbers of its text; null for those. */
  numbers: readonly number[] | null;
}

/** A talent in a fight is a skill of the unit through which it acts: the foremost one, unless it names another. */
export interface TalentPlan extends Plan {
  unit?: Plant;
}

/**
 * A talent that a player brings into a match. It belongs to that player's side of a battle: the left one in the
 * player's own preparation, either of them in a fight. A kind replaces the hooks that it needs.
 */
export abstract class MatchTalent {
  /** The name of its action in the records of fights; null when it does nothing there. */
  static readonly deed: ActionType | null = null;
  /** True for talents without a sound of their own. */
  static readonly isSilent: boolean = false;

  constructor(
    readonly battle: Battle,
    readonly isLeft: boolean,
    readonly state: TalentState,
  ) {}

  /** The numbers of its text, at its level or in this round. */
  abstract get numbers(): readonly number[];
  /** Id of its row in the table of talents. */
  abstract get id(): number;
  protected abstract readonly formChannel: SUNCHANGE_CHANNEL;

  get side(): playerMgr {
    return this.battle.side(this.isLeft);
  }

  // In the preparation

  /** Why its owner can't use it now, as the text that is shown; null when it can be used. */
  refusal(_unit?: Plant): string | null {
    return null;
  }
  /**
   * Called when it was picked or its button pressed, with a unit if it needs one. What it costs is paid inside the
   * call. Null when there is nothing to wait for. Call it through `side.useTalent`.
   */
  use(_unit?: Plant): Steps | null {
    return null;
  }
  /** What a plant and a refresh cost more, or less. */
  surcharge(): { plant: number; refresh: number } {
    return { plant: 0, refresh: 0 };
  }
  /** Called when a plant was bought. `_unit` is the new unit, or the one that it has joined or is about to join. */
  bought(_unit: Plant): Steps | null {
    return null;
  }
  /** Called when the owner refreshes the shop: the new offers are drawn, but don't lie in the shop yet. */
  refreshed(_draws: readonly Draw[], _row: RoundRow): void {}
  /** Plants that fill the next shop in place of those that would be drawn. */
  takeCopies(): readonly ActionPlant[] {
    return [];
  }
  /** Returns true if the gain from the can that is eaten now stays for the run. */
  keepsCan(): boolean {
    return false;
  }
  /** Called when its can was eaten: the talent belongs to this unit from now on. */
  adopt(_unit: Plant): void {}
  /** Called when something has happened on its side. Returns null when it has nothing to do. */
  hear(_event: BattleEvent): Steps | null {
    return null;
  }

  // In the fight, between the landing and the first wave

  /** Decides what it does in this fight, without waiting; null for nothing. All chance belongs in here. */
  plan(): TalentPlan | null {
    return null;
  }
  /** Does what was planned, also when a fight is played back: then there are no numbers but those of the plan. */
  *perform(_unit: Plant, _aim: Aim): Steps {}

  /** Answers an event before all others do. */
  answer(event: BattleEvent): Steps | null {
    if (event.eventTime === SkillTime.Nomal) return this._act();
    return this.battle.getIsOnBeiZhan() && event.eventTime !== SkillTime.EndBeiZhan ? this.hear(event) : null;
  }
  /** Answers the end of the preparation after all others, and so has the last word on the row that fights. */
  answerLast(event: BattleEvent): Steps | null {
    return event.eventTime === SkillTime.EndBeiZhan ? this.hear(event) : null;
  }

  private *_act(): Steps {
    const { deed } = this.constructor as typeof MatchTalent;
    const plan = this.plan();
    const unit = plan?.unit ?? this.side.getFristLifePlant();
    if (!deed || !plan || !unit || !reachesAnybody(plan)) return;
    const over = this.battle.recorder?.begin({ unit, type: deed, plan });
    yield* this.show(unit, aimOf(plan));
    over?.();
  }
  /** Shows that it acts, and performs its plan, also when a fight is played back. */
  abstract show(unit: Plant, aim: Aim): Steps;

  /** Lets its owner's picture glow, and plays its sound. */
  protected act(): number {
    this.playSound();
    return this.glow();
  }
  protected glow(): number {
    return this.battle.stage.talent(this.isLeft);
  }
  protected playSound(): void {
    const { isSilent } = this.constructor as typeof MatchTalent;
    if (!isSilent) this.battle.stage.sound(`talent/${this.state.name}`);
  }
  /** Lets something fly from its owner to each unit, and runs `land` where it lands. */
  protected send(units: readonly Plant[], land: Reach, shots: Shots & { look?: EffectName } = {}): Wait {
    const { look = 'talentEff' } = shots;
    const arrive: Reach = (unit, i) => {
      this.battle.stage.effect(look, unit);
      return land(unit, i);
    };
    return shootAt(this, units, arrive, { ...shots, look });
  }
  /** Gives its owner sunshine, which counts at once and is shown afterwards. */
  protected earn(count: number): number {
    const { world } = this.battle;
    const { formChannel, id } = this;
    world.run.subJBNum({ subNum: -count, changeNum: count, formChannel, plantID: id });
    return this.showSunshine(count);
  }
  protected showSunshine(count: number): number {
    return this.battle.stage.sunshine(this, count);
  }

  /** A hit that comes from no unit: no unit's luck makes it worse, and no unit counts as the killer. */
  protected *hit(unit: Plant, target: Plant, harm: number): Steps {
    const hit = target.skillAttPlantTemp(null, -harm, 0, { book: unit.book });
    if (hit.hasDied) yield* target.chuSi(null);
    else yield hit.seconds;
  }

  /** Removes the unit at once. No skill reacts to its death. */
  protected *takeAway(unit: Plant): Steps {
    yield* unit.chuSi(null, { isAnimated: false, tellsOwnDeath: false });
  }
}

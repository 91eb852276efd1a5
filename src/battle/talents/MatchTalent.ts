import type { Battle } from '#src/battle/core/Battle';
import type { BattleEvent } from '#src/battle/core/events';
import type { ActionType } from '#src/battle/core/record/FightServerState';
import type { Shot } from '#src/battle/core/Stage';
import type { playerMgr } from '#src/battle/core/side/playerMgr';
import type { Draw } from '#src/battle/core/side/refreshing';
import type { Steps, Wait } from '#src/battle/core/steps';
import { type Aim, aimOf, type Plan, reachesAnybody } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import { type Reach, shootAt } from '#src/battle/units/reaching';
import type { ActionPlant } from '#src/enums/ActionPlant';
import type { SUNCHANGE_CHANNEL } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import type { RoundRow } from '#src/tables/rows/index';
import type { TalentName } from './matchTalents';

/** What is kept of a talent between two rounds, and travels beside its player's row. */
export interface TalentState {
  name: TalentName;
  /** Of the arena: its level, from 1. */
  level: number;
  /** Counted from 0. In the arena, when it was picked; in ranked rooms, for which its counts hold. */
  round: number;
  /** How often it has worked. */
  uses: number;
  /** What it counts, or what its owner has chosen. */
  count: number;
  /** What it wants to know of the last fight, or of the unit that it belongs to. */
  facts: readonly number[];
  /** In place of those of its text. */
  numbers: readonly number[] | null;
}

/** A talent in a fight is a skill of the unit through which it acts: the foremost one, unless it names another. */
export interface TalentPlan extends Plan {
  unit?: Plant;
}

/**
 * What a player brings into a match. It belongs to his side of a battle, whoever he is: in his own preparation that is the
 * left one, in a fight either of them. A kind replaces the hooks that it needs.
 */
export abstract class MatchTalent {
  /** What records of fights call its deed; null for who does nothing there. */
  static readonly deed: ActionType | null = null;

  constructor(
    readonly battle: Battle,
    readonly isLeft: boolean,
    readonly state: TalentState,
  ) {}

  /** Those of its text, at its level or in this round. */
  abstract get numbers(): readonly number[];
  /** Of its row in the table. */
  abstract get id(): number;
  protected abstract readonly formChannel: SUNCHANGE_CHANNEL;

  get side(): playerMgr {
    return this.battle.side(this.isLeft);
  }

  // In the preparation

  /** Why its owner can't use it now, in the words that he reads; null when he can. */
  refusal(_unit?: Plant): string | null {
    return null;
  }
  /**
   * It was picked, or its button pressed, for a unit where it needs one. What it costs is paid inside the call; null when
   * there is nothing to wait for. Ask for it with `side.useTalent`.
   */
  use(_unit?: Plant): Steps | null {
    return null;
  }
  /** What a plant and a refresh cost more, or less. */
  surcharge(): { plant: number; refresh: number } {
    return { plant: 0, refresh: 0 };
  }
  /** A plant was bought, and this is the unit that has come of it; it may have joined one that was there. */
  bought(_unit: Plant): Steps | null {
    return null;
  }
  /** A shop that its owner has asked for was drawn, and isn't filled yet. */
  refreshed(_draws: readonly Draw[], _row: RoundRow): void {}
  /** Plants that fill the next shop in place of those that would be drawn. */
  takeCopies(): readonly ActionPlant[] {
    return [];
  }
  /** What a can gives stays for the run. */
  keepsCan(): boolean {
    return false;
  }
  /** Its can was eaten: it belongs to this unit from now on. */
  adopt(_unit: Plant): void {}
  /** Something happened on its side; null when it has nothing to do. */
  hear(_event: BattleEvent): Steps | null {
    return null;
  }

  // In the fight, between the landing and the first wave

  /** Without waiting, as units plan; all chance belongs in here. */
  plan(): TalentPlan | null {
    return null;
  }
  /** Here or on a screen that plays the fight back; there it has no numbers but those of the plan. */
  *perform(_unit: Plant, _aim: Aim): Steps {}

  /** Before all others. */
  answer(event: BattleEvent): Steps | null {
    if (event.eventTime === SkillTime.Nomal) return this._act();
    return this.battle.getIsOnBeiZhan() && event.eventTime !== SkillTime.EndBeiZhan ? this.hear(event) : null;
  }
  /** It has the last word on the row that goes into the fight. */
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
  /** Its owner's frame glows before it acts, in a played fight too. */
  *show(unit: Plant, aim: Aim): Steps {
    yield this.act();
    yield* this.perform(unit, aim);
  }

  /** Its owner's frame glows, and it is heard. */
  protected act(): number {
    const { stage } = this.battle;
    stage.sound(`talent/${this.state.name}`);
    return stage.talent(this.isLeft);
  }
  /** Something flies from its owner to each of them, and does its work where it lands. */
  protected send(units: readonly Plant[], land: Reach, { look = 'talentEff', ...shot }: Shot = {}): Wait {
    const arrive: Reach = (unit, i) => {
      this.battle.stage.effect(look, unit);
      return land(unit, i);
    };
    return shootAt(this, units, arrive, { look, ...shot });
  }
  /** Sunshine counts at once; then it is seen. */
  protected earn(count: number): number {
    const { stage, world } = this.battle;
    const { formChannel, id } = this;
    world.run.subJBNum({ subNum: -count, changeNum: count, formChannel, plantID: id });
    return stage.sunshine(this, count);
  }

  /** Nobody's hit: no unit's luck makes it worse, and no unit has killed who dies of it. */
  protected *hit(unit: Plant, target: Plant, harm: number): Steps {
    const hit = target.skillAttPlantTemp(null, -harm, 0, { book: unit.book });
    if (hit.hasDied) yield* target.chuSi(null);
    else yield hit.seconds;
  }

  /** The unit is gone at once, and nobody mourns it. */
  protected *takeAway(unit: Plant): Steps {
    yield* unit.chuSi(null, { isAnimated: false, tellsOwnDeath: false });
  }
}

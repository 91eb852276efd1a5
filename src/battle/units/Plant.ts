import { join } from '#engine';
import type { BattleEvent, SkillCall } from '#src/battle/core/events';
import type { Steps } from '#src/battle/core/steps';
import { config } from './config';
import { creation } from './creation';
import { damage } from './damage';
import { dying } from './dying';
import { fighting } from './fighting';
import { fightReset } from './fightReset';
import { foodActions } from './foodActions';
import { foodStates } from './foodStates';
import { layers } from './layers';
import { reaching } from './reaching';
import type { UnitRecord } from './records';
import { showing } from './showing';
import { skills } from './skills';
import { sparks } from './sparks';
import { status } from './status';
import { summoning } from './summoning';
import { UnitState } from './UnitState';
import { wornRunes } from './wornRunes';

/** Whom a skill reaches and with what. A fight that a server has computed hands it in as it is. */
export interface Aim {
  targets: readonly Plant[];
  hp?: number;
  att?: number;
  /** A count of the skill's own. */
  times?: number;
  silenceRounds?: number;
  /** Who comes, and where. */
  summons?: readonly UnitRecord[];
  index?: number;
  /** A mark of the skill's own. */
  subType?: number;
}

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
  damage,
  fighting,
  status,
  sparks,
  reaching,
  dying,
  summoning,
  foodStates,
  foodActions,
  wornRunes,
  fightReset,
  showing,
) {
  /** Whether the skill fires, whom it reaches and with what; null for nothing. Without waiting. */
  plan(_call: SkillCall): Aim | null {
    return null;
  }
  /** What is seen of the skill and what it changes. */
  *perform(_aim: Aim): Steps {}

  /** Runs the skill; a kind whose skill runs more than once replaces it. */
  *launchingSkills(call: SkillCall): Steps {
    const aim = this.plan(call);
    if (aim) yield* this.carryOut(aim);
  }
  /** All that a skill does goes through here, so that it can be written down. */
  *carryOut(aim: Aim): Steps {
    yield* this.perform(aim);
  }

  // What a kind may add

  /** Before the unit has its numbers. */
  onCreate(): void {}
  /** The kind's own part of a record. */
  initOtherData(_other: unknown): void {}
  /** After every fight. */
  clearOther(): void {}
  /** Something happened in its row; it may have to forget whom it watches. */
  beforeRowEvent(_event: BattleEvent): void {}
  setClonePlantPos(): void {}
  onSummoned(_summoner: Plant, _isRevival: boolean): void {}
  /** It takes the place of this dead unit. */
  relife(_dead: Plant): void {}
  _getGuoKe(): void {}
  _removeGuoKe(): void {}
  plantSound(): void {}
  getBeizhanMaxSkillCount(): number {
    return 0;
  }
}

/** A kind without a skill. */
export class PlainPlant extends Plant {}

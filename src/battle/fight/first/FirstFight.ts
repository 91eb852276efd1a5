import type { Battle } from '#src/battle/core/Battle';
import { Fight } from '#src/battle/core/Fight';
import type { Steps } from '#src/battle/core/steps';
import type { Plant } from '#src/battle/units/Plant';
import { SkillTime } from '#src/enums/skill';

/** The exchange before which help arrives. */
const TURNING_POINT = 3;

interface Host {
  /** Called once both rows stand. */
  lunchFightSkill(): void;
  /** 0 for the mushroom, 1 for the pitaya. Each shows itself once; hands back the seconds for which the fight waits. */
  playEnterPlantSke(which: 0 | 1): number;
}

/** A staged fight for players who have never seen one: help arrives in time and turns it. */
export class FirstFight extends Fight {
  private _begun = 0;

  constructor(
    battle: Battle,
    private readonly _host: Host,
  ) {
    super(battle);
    for (const unit of battle.getAlivePlants(false)) if (unit.name === 'gtg') this._announce(unit);
  }

  /** Plays the unit's entrance before its first skill. */
  private _announce(unit: Plant): void {
    const perform = unit.perform.bind(unit);
    const enter = (): number => this._host.playEnterPlantSke(0);
    unit.perform = function* (...plan) {
      yield enter();
      return yield* perform(...plan);
    };
  }

  protected override *land(): Steps {
    yield* super.land();
    this._host.lunchFightSkill();
  }

  protected override *exchange(): Steps {
    if (++this._begun === TURNING_POINT) yield* this._bringHelp();
    yield* super.exchange();
  }

  private *_bringHelp(): Steps {
    const { battle } = this;
    yield this._host.playEnterPlantSke(1);
    const front = battle.getFristLifePlant(true);
    if (!front) return;
    const pitaya = { name: 'pitaya', eatNum: 1, cultivateLV: 1 } as const;
    yield* front.ZhaoHuan(0, [pitaya], { staysWhole: true });
    battle.left.resetGamebeginpre_gamebegin_arr();
    yield battle.told({ eventTime: SkillTime.GameBegin, param: [0] }, true);
    yield battle.closeUpBoth();
  }
}

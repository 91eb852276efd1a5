import type { Battle } from '#src/battle/core/Battle';
import type { Screen } from '#src/battle/core/Stage';
import { kinds } from '#src/battle/plants/kinds';
import { MatchTalent } from '#src/battle/talents/MatchTalent';
import type { Aim } from '#src/battle/units/Plan';
import { Plant } from '#src/battle/units/Plant';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';

/** Calls to the screen that show a skill where it arrives. */
const arrivals: readonly PropertyKey[] = ['effect', 'float', 'labels', 'eat', 'appear', 'sunshine', 'can', 'prices'];
/** Effects of a unit that falls, not of a skill. */
const FALLING = /^(nomalDiaoling|dieSmoke)/;

/** Skills that act through a blow, a state or somebody else, and what is seen of them. */
const others: Partial<Record<PlantName, (call: PropertyKey, what: unknown[]) => boolean>> = {
  pepper: (call, [name]) => call === 'effect' && name === 'lajBoomEff',
  blockMG: (call, [unit, pose]) => call === 'skeleton' && (unit as Plant).name === 'blockMG' && pose === 'skill',
  liulian: (call, [unit]) => call === 'clip' && (unit as Plant).name === 'liulian',
  fruit: (call) => call === 'appear',
  Wluobo: (call, [unit]) => call === 'labels' && (unit as Plant).name === 'Wluobo',
};

/** Looks at everything that a battle shows, and calls `onArrive` each time that it sees what it waits for. */
export abstract class Watch {
  onArrive: () => void = () => {};

  protected abstract isArrival(call: PropertyKey, what: unknown[]): boolean;

  follow(battle: Battle, screen: Screen): void {
    const see = (call: PropertyKey, what: unknown[]): void => {
      if (this.isArrival(call, what)) this.onArrive();
    };
    battle.stage.attach(
      new Proxy(screen, {
        get(target, call) {
          const show = Reflect.get(target, call) as ((...what: unknown[]) => void) | undefined;
          return (...what: unknown[]) => {
            show?.apply(target, what);
            see(call, what);
          };
        },
      }),
    );
  }
}

/** Waits until a player's talent has acted and reaches somebody. */
export class TalentWatch extends Watch {
  private _hasActed = false;

  /** `_isRefresh`: the talent acts in a refresh of the shop, which shows by itself what has changed. */
  constructor(private readonly _isRefresh: boolean) {
    super();
  }

  protected override isArrival(call: PropertyKey, [from, seconds]: unknown[]): boolean {
    this._hasActed ||= (call === 'talent' && seconds !== 0) || (call === 'shot' && from instanceof MatchTalent);
    return this._hasActed && (this._isRefresh || [...arrivals, 'shop', 'vanish'].includes(call));
  }
}

/** Waits until a plant's skill has begun and reaches somebody. */
export class SkillWatch extends Watch {
  onBegin: () => void = () => {};
  private _aim: Aim | null = null;
  private readonly _isOwnSign;

  constructor(name: PlantName) {
    super();
    this._isOwnSign = others[name];
    const kind = kinds.get(ActionPlant[name]);
    const { perform } = kind.prototype as Plant;
    const begin = (aim: Aim): void => {
      this._aim = aim;
      this.onBegin();
    };
    kind.prototype.perform = function* (this: Plant, aim: Aim) {
      if (this.isLeft) begin(aim);
      yield* perform.call(this, aim);
    };
  }

  protected override isArrival(call: PropertyKey, what: unknown[]): boolean {
    if (this._isOwnSign) return this._isOwnSign(call, what);
    if (!this._aim || !arrivals.includes(call) || FALLING.test(String(what[0]))) return false;
    const unit = what.find((value) => value instanceof Plant);
    const { summons, targets } = this._aim;
    if (summons.length > 0) return unit?.isClone() === true && call === 'effect';
    return !unit || targets.includes(unit) || call === 'labels' || call === 'sunshine';
  }
}

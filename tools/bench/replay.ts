import { Battle } from '#src/battle/core/Battle';
import type { Fight } from '#src/battle/core/Fight';
import { recordFight } from '#src/battle/core/record/computeFight';
import type { Turn } from '#src/battle/core/record/FightRecord';
import { Playback } from '#src/battle/core/record/Playback';
import { Recorder } from '#src/battle/core/record/Recorder';
import type { Steps } from '#src/battle/core/steps';
import { FoodType } from '#src/enums/skill';

/** Who stands where, with all that a fight changes. */
const boards = (battle: Battle): string =>
  [true, false]
    .map((isLeft) =>
      battle
        .getAllPlants(isLeft)
        .map((unit) => {
          if (!unit || unit.isDie) return '-';
          const marks = [
            unit.isHaveGuoKeBuff() && 'shell',
            (unit._isHaveZhongDu || unit._isHaveZhongDuTemp) && 'poison',
            unit.isHaveSilence() && 'silence',
            unit.getFoodDataIsHaveType(FoodType.goldenbellcover) && 'bell',
            unit.getFoodDataIsHaveType(FoodType.xiguazi) && 'splash',
            unit.getSDNum() > 0 && `sparks ${unit.getSDNum()}`,
            ...[unit.ownMark() ?? []].flat().map(({ count, picture }) => `${picture} ${count}`),
          ].filter(Boolean);
          return `${unit.name} ${[unit.getHp(), unit.getAtt(), unit.getProtectHP(), ...marks].join('/')}`;
        })
        .join(', '),
    )
    .join(' | ');

/** Notes the boards before each exchange. */
class Watching extends Recorder {
  readonly seen = new Map<number, string>();

  override catchUp(isQuiet = true): void {
    super.catchUp(isQuiet);
    if (isQuiet) this.seen.set(this.action_list.length, boards(this.battle));
  }
}

/** Stops at the first turn before which the boards aren't those of the fight. */
class Comparing extends Playback {
  difference = '';
  constructor(
    battle: Battle,
    turns: readonly Turn[],
    private readonly _seen: ReadonlyMap<number, string>,
  ) {
    super(battle, turns);
  }

  compare(index: number): void {
    const truth = this._seen.get(index);
    const played = boards(this.battle);
    if (this.difference || index === 0 || !truth || truth === played) return;
    const actions = this.turns.slice(Math.max(1, index - 4), index).flat();
    this.difference = [truth, played, ...actions.map((action) => JSON.stringify(action))].join('\n');
  }

  protected override *playTurn(turn: Turn): Steps {
    this.compare(this._doingIndex);
    yield* super.playTurn(turn);
  }
}

export interface Replay {
  text: string;
  /** Empty when the playback has shown the fight as it was; else the boards of both, and the actions before. */
  difference: string;
}

/** Runs a fight, writes it down and plays back what was written. */
export function replay(fight: Fight): Replay {
  const recorder = new Watching(fight.battle);
  const text = JSON.stringify(recordFight(fight, recorder));
  const turns = JSON.parse(text).action_list as readonly Turn[];
  const playback = new Comparing(new Battle(fight.battle.world), turns, recorder.seen);
  let ends = 0;
  playback.start(() => ends++);
  playback.battle.clock.finish();
  playback.compare(turns.length - 1);
  const isSame = ends === 1 && playback.result === fight.result;
  return { text, difference: playback.difference || (isSame ? '' : 'it ends otherwise') };
}

import { Battle } from '#src/battle/core/Battle';
import type { Fight } from '#src/battle/core/Fight';
import { recordFight } from '#src/battle/core/record/computeFight';
import type { Turn } from '#src/battle/core/record/FightRecord';
import { Playback } from '#src/battle/core/record/Playback';
import { Recorder } from '#src/battle/core/record/Recorder';
import type { Steps } from '#src/battle/core/steps';
import { marksOf } from '#src/battle/screen/unitMarks';
import { states } from '#src/battle/screen/unitStates';
import { RoundResult } from '#src/enums/RoundResult';

/** Luck, life steal and withering: no record tells of all that gives them or uses them up. */
const untold = ['buff_baoji', 'buff_xixue', 'buff_kuwei'];

/** The units of both sides at their places, with their numbers and all else that is seen of them. */
const boards = (battle: Battle, isViewerLeft = true): string =>
  [isViewerLeft, !isViewerLeft]
    .map((isLeft) =>
      battle
        .getAllPlants(isLeft)
        .map((unit) => {
          if (!unit || unit.isDie) return '-';
          const marks = marksOf(unit).map(({ count, picture }) => !untold.includes(picture) && `${picture} ${count}`);
          const parts = states.map(([path, shows]) => shows(unit) && path);
          const seen = [unit.getHp(), unit.getAtt(), unit.getProtectHP(), ...marks, ...parts];
          return `${unit.name} ${seen.filter((part) => part !== false).join('/')}`;
        })
        .join(', '),
    )
    .join(' | ');

/** Records a fight, and notes the units of both sides before each exchange of blows. */
class Watching extends Recorder {
  readonly seen = new Map<number, string>();

  override catchUp(isQuiet = true): void {
    super.catchUp(isQuiet);
    if (isQuiet) this.seen.set(this.action_list.length, boards(this.battle));
  }
}

/** Plays a record back, and notes the first turn before which the units differ from those of the fight. */
class Comparing extends Playback {
  difference = '';
  constructor(
    battle: Battle,
    turns: readonly Turn[],
    private readonly _seen: ReadonlyMap<number, string>,
    isViewerLeft: boolean,
  ) {
    super(battle, turns, { isViewerLeft });
  }

  compare(index: number): void {
    const truth = this._seen.get(index);
    const played = boards(this.battle, this.options.isViewerLeft);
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
  /**
   * Empty when the playback was the same as the fight; otherwise the units of both where they first differ, and the
   * actions before.
   */
  difference: string;
}

/** Runs a fight, writes it down and plays back what was written. */
export function replay(fight: Fight): Replay {
  const recorder = new Watching(fight.battle);
  const text = JSON.stringify(recordFight(fight, recorder));
  const turns = JSON.parse(text).action_list as readonly Turn[];
  const difference = [true, false].map((isLeft) => differenceFor(isLeft, fight, turns, recorder.seen));
  return { text, difference: difference.find(Boolean) ?? '' };
}

/** How the playback that one of the two players sees differs from the fight; empty if it doesn't. */
function differenceFor(
  isViewerLeft: boolean,
  { battle, result }: Fight,
  turns: readonly Turn[],
  seen: ReadonlyMap<number, string>,
): string {
  const playback = new Comparing(new Battle(battle.world), turns, seen, isViewerLeft);
  let ends = 0;
  playback.start(() => ends++);
  playback.battle.clock.finish();
  playback.compare(turns.length - 1);
  const shown = isViewerLeft || playback.result === null ? playback.result : mirrored[playback.result];
  return playback.difference || (ends === 1 && shown === result ? '' : 'it ends otherwise');
}

const mirrored = {
  [RoundResult.lost]: RoundResult.won,
  [RoundResult.drawn]: RoundResult.drawn,
  [RoundResult.won]: RoundResult.lost,
};

import { sheets } from '#content/sheets';
import { skills } from '#content/skills/index';
import { seededRandom } from '#engine';
import { Battle } from '#src/battle/core/Battle';
import { Phase } from '#src/battle/core/BattleState';
import { Fight } from '#src/battle/core/Fight';
import { plainWorld } from '#src/battle/core/plainWorld';
import { recordFight, serverBattle } from '#src/battle/core/record/computeFight';
import type { Turn } from '#src/battle/core/record/FightRecord';
import { Playback } from '#src/battle/core/record/Playback';
import { Recorder } from '#src/battle/core/record/Recorder';
import type { Steps } from '#src/battle/core/steps';
import { battleTables } from '#src/battle/core/tables';
import type { FoodName } from '#src/battle/foods/Food';
import { kinds } from '#src/battle/plants/kinds';
import type { UnitRecord } from '#src/battle/units/records';
import type { ServerUnit } from '#src/battle/units/serverRecords';
import type { PlantName } from '#src/enums/ActionPlant';

const plants = Object.keys(skills) as PlantName[];
const foods: FoodName[] = ['kele', 'xiguazi', 'zhongzi', 'shiZiJia', 'niudan', 'longjuanfeng', 'extinguisher'];
foods.push('goldenbellcover', 'sanjitou', 'jinkela', 'guantou_tomato', 'guantou_agave', 'guantou_baoji');

let random = seededRandom(1);
const world = plainWorld({ tables: battleTables(sheets), kinds, random: () => random() });
const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)]!;

/** A row as a player sends it in after a preparation. */
function sentRow(): (ServerUnit | null)[] {
  const battle = new Battle(world);
  battle.phase = Phase.prepare;
  const unit = (): UnitRecord => ({ name: pick(plants), cultivateLV: pick([1, 6, 16]), eatNum: pick([0, 0, 1, 3]) });
  const row = battle.setRow(
    Array.from({ length: 5 }, () => (random() < 0.1 ? null : unit())),
    true,
  );
  for (const eater of row)
    if (eater && random() < 0.4) eater.eatShopFood(battle.createFood({ name: pick(foods), gtlv: 5 }));
  battle.clock.finish();
  return row.map((unit, place) => unit?.changeToServeData(place) ?? null);
}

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
            unit._isHaveZhongDu && 'poison',
            unit.isHaveSilence() && 'silence',
            unit.getSDNum() > 0 && `sparks ${unit.getSDNum()}`,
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
  bytes: number;
  /** Empty when the playback has shown the fight as it was; else the boards of both and the turns before. */
  difference: string;
}

/** Computes a random fight as a server does, and plays what it hands out. */
export function replay(seed: number): Replay {
  random = seededRandom(seed);
  const fight = new Fight(serverBattle(world, sentRow(), sentRow()));
  const recorder = new Watching(fight.battle);
  const text = JSON.stringify(recordFight(fight, recorder));
  const turns = JSON.parse(text).action_list as readonly Turn[];
  const playback = new Comparing(new Battle(world), turns, recorder.seen);
  let ends = 0;
  playback.start(() => ends++);
  playback.battle.clock.finish();
  playback.compare(turns.length - 1);
  const difference = playback.difference || (ends === 1 && playback.result === fight.result ? '' : 'another result');
  return { bytes: text.length, difference };
}

import { bossLineup } from '#src/battle/run/opponents/bossLineup';
import type { Plant } from '#src/battle/units/Plant';
import type { PlantName } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import { ANY_SCHOOL } from '#src/enums/team';
import { type FightSpec, type FightWorld, fight, type UnitSpec, withNumbers } from '#tests/kit/fight';

interface LevelSpec extends FightSpec {
  condition?: number;
  /** Health of a world boss, since these have none of their own. */
  health?: number;
}

/** A fight against a boss in its level. */
export const level = (
  boss: PlantName,
  left: readonly UnitSpec[],
  { condition = ANY_SCHOOL, health = 0, ...spec }: LevelSpec = {},
): FightWorld =>
  fight({
    left,
    right: bossLineup(boss, {
      cultivateLV: 1,
      challengeBoss_condition: condition,
      tempData: { hp: health, att: 0 },
    }).map((record) => record && { [record.name]: record }),
    isBossLevel: true,
    ...spec,
  });

/** An apple with this health and attack; `more` adds to its record. */
export const apple = (hp: number, att = 1, more = {}): UnitSpec => ({ apple: { baseData: { hp, att }, ...more } });
export const apples = (count: number, hp = 9): UnitSpec[] => Array.from({ length: count }, () => apple(hp));
export const shelled = { isHaveGuoKe: true };
export const strengthOf = (unit: Plant): number[] => [unit.getAtt(), unit.getHp()];

export interface Staged extends FightWorld {
  boss: Plant;
  /** Raises an event of the fight's beginning: `GameBegin`, unless the earlier one is asked for. */
  begin(moment?: SkillTime.GameBegin | SkillTime.GameBeginPre): void;
  /** Takes so much health from the boss, by default 1. The boss has to survive it. */
  hurt(harm?: number): void;
  /** Lets both sides strike so many times, by default once, with the moments around each blow. */
  blows(count?: number): void;
  kill(unit: Plant): void;
  /** Health of the player's row. */
  row(): number[];
}

/** Sets up a boss with skill numbers of the test's own, in a fight in which nobody strikes unless the test says so. */
export function stage(
  name: PlantName,
  left: readonly UnitSpec[],
  numbers: Record<string, number> = {},
  spec: LevelSpec = {},
): Staged {
  const world = level(name, left, spec).stand();
  const { battle } = world;
  const boss = battle.getFristLifePlant(false)!;
  boss.x = battle.placeOf(boss);
  for (const unit of [...battle.getAlivePlants(true), boss]) unit.setBeginFightHpAndAtt(unit.getHp(), unit.getAtt());
  if (Object.keys(numbers).length > 0) withNumbers(boss, numbers);
  const play = (steps: () => Generator): void => {
    battle.clock.run(steps() as never);
    world.run();
  };
  return Object.assign(world, {
    boss,
    begin: (eventTime: SkillTime.GameBegin | SkillTime.GameBeginPre = SkillTime.GameBegin) =>
      world.tell({ eventTime, param: [0, 1, 2, 3, 4] }, false),
    hurt(harm = 1) {
      boss.skillAttPlantTemp(null, -harm);
      world.run();
    },
    blows(count = 1) {
      for (let i = 0; i < count; i++)
        play(function* () {
          yield* (world.fight as unknown as { exchange(): Generator }).exchange();
        });
    },
    kill(unit: Plant) {
      play(() => unit.chuSi(null));
    },
    row: () => battle.getAllPlants(true).map((unit) => (unit!.isDie ? 0 : unit!.getHp())),
  });
}

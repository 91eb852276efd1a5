import { runeConfig, runeSkillValueConfig } from '#content/battle/runes';
import { skills } from '#content/battle/skills/index';
import { sheets } from '#content/sheets';
import { seededRandom } from '#engine';
import { Battle } from '#src/battle/core/Battle';
import { Phase } from '#src/battle/core/BattleState';
import { Fight } from '#src/battle/core/Fight';
import { plainWorld } from '#src/battle/core/plainWorld';
import { computeFight, matchFight, serverBattle } from '#src/battle/core/record/computeFight';
import { battleTables } from '#src/battle/core/tables';
import * as cans from '#src/battle/foods/cans';
import type { FoodName } from '#src/battle/foods/Food';
import * as lasting from '#src/battle/foods/lasting';
import * as strengthening from '#src/battle/foods/strengthening';
import * as talentCans from '#src/battle/foods/talentCans';
import { kinds } from '#src/battle/plants/kinds';
import { giveTalent, matchTalents, type TalentName, type TalentRecord } from '#src/battle/talents/matchTalents';
import type { Plant } from '#src/battle/units/Plant';
import type { UnitRecord, WornRune } from '#src/battle/units/records';
import { PLANT_INFO_to_SAVEPLANTSTAUCK, type ServerUnit } from '#src/battle/units/serverRecords';
import { type PlantName, plantNameOf } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import { type Replay, replay } from './replay';

/** The plants of random fights. Those with a skill are listed twice, so they come up more often. */
const plants = [
  ...(Object.keys(skills) as PlantName[]),
  ...sheets.Card_card.flatMap(({ cardID }) => plantNameOf(cardID) ?? []),
];
const foods = Object.keys({ ...lasting, ...strengthening, ...cans, ...talentCans }) as FoodName[];

type Row = (ServerUnit | null)[];

let random = seededRandom(1);
const tables = battleTables(sheets, { runes: runeConfig, runeLevels: runeSkillValueConfig });
const world = plainWorld({ tables, kinds, random: () => random() });
const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)]!;

/** The rune that is made for this plant, or any other if there is none. */
function wornRune({ plantType }: Plant): WornRune {
  const { id } = runeConfig.find(({ exclusive }) => exclusive === plantType) ?? pick(runeConfig);
  return { incrementId: 1, id, level: pick([1, 5]) };
}

const someTalent = (name: TalentName): TalentRecord => ({
  name,
  level: pick([1, 2, 3]),
  round: pick([0, 6]),
  count: pick([0, 1, 2, 3]),
});

/** A row as a player sends it in after a preparation. */
function sentRow(talent: TalentRecord | null = null): Row {
  const battle = new Battle(world);
  battle.phase = Phase.prepare;
  const unit = (): UnitRecord => ({ name: pick(plants), cultivateLV: pick([1, 6, 16]), eatNum: pick([0, 0, 1, 3]) });
  const row = battle.setRow(
    Array.from({ length: 5 }, () => (random() < 0.1 ? null : unit())),
    true,
  );
  battle.PlantEvent({ eventTime: SkillTime.BeginBeiZhan });
  for (const eater of row)
    if (eater && random() < 0.4) eater.eatShopFood(battle.createFood({ name: pick(foods), gtlv: 5 }));
  battle.clock.finish();
  giveTalent(battle, true, talent);
  battle.left.useTalent(pick(row.filter((unit) => unit !== null)));
  for (const can of battle.left.guanTouFoods) if (can) pick(row.filter((unit) => unit !== null))?.eatShopFood(can);
  battle.clock.finish();
  return row.map((unit, place) => unit && { ...unit.changeToServeData(place), runes: [wornRune(unit)] });
}

/** A battle with bonds of schools. Fights that a server computes have none, but records must be able to hold them. */
function bondedBattle(left: Row, right: Row): Battle {
  const battle = new Battle(world);
  battle.setRow(PLANT_INFO_to_SAVEPLANTSTAUCK(left), true);
  battle.setRow(PLANT_INFO_to_SAVEPLANTSTAUCK(right), false);
  return battle;
}

const FIGHTS = 1000;

/**
 * Returns the milliseconds and kilobytes that a computed fight costs, and how many recorded fights a screen would show
 * differently.
 */
export function recordedFights(): { ms: number; kilobytes: number; differing: number } {
  const replays = Array.from({ length: FIGHTS }, (_, seed) =>
    seed % 2 === 0 ? randomReplay(seed) : replay(randomMatch(seed >> 1)),
  );
  const rows = replays.map(() => sentRow());
  const start = performance.now();
  for (const [i, row] of rows.entries()) computeFight(world, row, rows[FIGHTS - 1 - i]!);
  return {
    ms: (performance.now() - start) / FIGHTS,
    kilobytes: replays.reduce((sum, { text }) => sum + text.length, 0) / FIGHTS / 1024,
    differing: replays.filter(({ difference }) => difference).length,
  };
}

const talents = Object.keys(matchTalents) as TalentName[];
/** Among this many consecutive seeds, `randomMatch` has every talent on both sides. */
export const ALL_TALENTS = 2 * talents.length;

/** A random match of players with talents: one of them has the next talent in turn, the other one any or none. */
export function randomMatch(seed: number): Fight {
  random = seededRandom(seed);
  const next = someTalent(talents[seed % talents.length]!);
  const other = random() < 0.9 ? someTalent(pick(talents)) : null;
  const isLeft = seed % ALL_TALENTS < talents.length;
  const [leftTalent, rightTalent] = isLeft ? [next, other] : [other, next];
  const rows = [sentRow(leftTalent), sentRow(rightTalent)] as const;
  return matchFight(world, ...rows, { leftTalent, rightTalent, isRightFirst: random() < 0.5 });
}

/** A random fight as a server computes it, written down and played back. */
export function randomReplay(seed: number): Replay {
  random = seededRandom(seed);
  const rows = [sentRow(), sentRow()] as const;
  return replay(new Fight(seed % 4 === 0 ? bondedBattle(...rows) : serverBattle(world, ...rows)));
}

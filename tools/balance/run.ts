/**
 * What a plant's skill adds to the share of won fights, in percent: `npx tsx tools/balance/run.ts corn dlj`; without
 * names, for all plants. The same rows fight with and without the skill, three times in a row, so that lasting gains
 * count. Half of the plant's partners are of one kind, and only the kind that suits it best counts; the opponents have
 * such partners, too.
 */
import { plants } from '#content/battle/plants';
import { skills } from '#content/battle/skills/index';
import { sheets } from '#content/sheets';
import { seededRandom } from '#engine';
import { Battle } from '#src/battle/core/Battle';
import { Phase } from '#src/battle/core/BattleState';
import { Fight } from '#src/battle/core/Fight';
import { plainWorld } from '#src/battle/core/plainWorld';
import { battleTables } from '#src/battle/core/tables';
import { kinds } from '#src/battle/plants/kinds';
import { PlainPlant } from '#src/battle/units/Plant';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';
import { shareOf } from './strength';

/** Series of fights that find the company which suits a plant best, then those that measure its skill there. */
const TRIALS = 40;
const SERIES = 200;
const ROUNDS = 3;
const LEVEL = 6;
/** Part of the units that are super units, from 0 to 1. */
const SUPER = 0.25;
const LEAST_KINDS = 3;
/** Health and attack that units have gained by the middle of a run, and that they gain with each further round. */
const BUFF = { hp: 6, att: 4 };
const GROWTH = { hp: 2, att: 1 };

const tables = battleTables(sheets);
/**
 * Some sunshine is always left over, and the player owns all cards at `LEVEL`, which counts for units that a skill
 * calls.
 */
const world = { run: { getJBNum: () => 1 }, cards: { level: () => LEVEL } };
const probe = new Battle(plainWorld({ tables, kinds }));
const known = plants.filter(({ key }) => skills[key]);
const ofSchool = (school: PlantCategories) => known.filter((plant) => plant.school === school);

const circles = {
  any: known,
  fruits: ofSchool(PlantCategories.Guo),
  flowers: ofSchool(PlantCategories.Flower),
  shells: ofSchool(PlantCategories.Ke),
  vegetables: ofSchool(PlantCategories.Cai),
  ghosts: ofSchool(PlantCategories.Ghost),
  'death skills': known.filter(({ key }) => probe.createUnit({ name: key }, true)!.isDiaoLinPlant()),
};
type Circle = keyof typeof circles;

/** A plant is tried among its own school; one without a school among fruits and among vegetables. */
const companyOf: Partial<Record<PlantCategories, readonly Circle[]>> = {
  [PlantCategories.Guo]: ['fruits'],
  [PlantCategories.Flower]: ['flowers'],
  [PlantCategories.Ke]: ['shells'],
  [PlantCategories.Cai]: ['vegetables'],
  [PlantCategories.Ghost]: ['ghosts'],
  [PlantCategories.Other]: ['fruits', 'vegetables'],
};

/** Returns the share of won fights, with the luck of the seeds from `from` up to `to`, which is left out. */
function wins(name: PlantName, circle: Circle, hasSkill: boolean, from: number, to: number): number {
  const own = plants.find(({ key }) => key === name)!;
  const near = known.filter(({ key, tier }) => key !== name && Math.abs(tier - own.tier) <= 1);
  const friends = circles[circle].filter(({ key }) => key !== name);
  const close = friends.filter((plant) => near.includes(plant));
  const company = close.length < LEAST_KINDS ? friends : close;
  const id = ActionPlant[name];
  const ways = { get: (unitId: ActionPlant) => (unitId === id && !hasSkill ? PlainPlant : kinds.get(unitId)) };
  let won = 0;
  for (let seed = from; seed < to; seed++) {
    const random = seededRandom(seed);
    const pick = (list: typeof known): PlantName => list[Math.floor(random() * list.length)]!.key;
    const row = (fifth: PlantName, round: number) => {
      const buffData = { hp: BUFF.hp + GROWTH.hp * round, att: BUFF.att + GROWTH.att * round };
      const names = [pick(company), pick(near), pick(company), pick(near)];
      names.splice((seed + round) % 5, 0, fifth);
      return names.map((key) => ({ name: key, cultivateLV: LEVEL, eatNum: random() < SUPER ? 3 : 0, buffData }));
    };
    const battle = new Battle(plainWorld({ tables, kinds: ways, random: seededRandom(seed) }, world));
    const left = row(name, 0);
    const others = Array.from({ length: ROUNDS }, (_, round) => row(pick(near), round));
    battle.setRow(left, true);
    for (const right of others) {
      battle.phase = Phase.prepare;
      battle.setRow(right, false);
      for (const eventTime of [SkillTime.BeginBeiZhan, SkillTime.EndBeiZhan] as const)
        for (const isLeft of [true, false]) {
          battle.PlantEvent({ eventTime }, isLeft);
          battle.clock.finish();
        }
      new Fight(battle).start((result) => {
        won += shareOf(result);
      });
      battle.clock.finish();
      battle.right.clearTempPlant();
      battle.left.clearTempPlant();
      for (const unit of battle.left.buyedPlants) unit?.addBuffData(GROWTH.hp, GROWTH.att);
    }
    battle.destroy();
  }
  return won / (to - from) / ROUNDS;
}

const asked = process.argv.slice(2) as PlantName[];
for (const name of asked.length > 0 ? asked : known.map(({ key }) => key)) {
  const gain = (circle: Circle, from: number, to: number) => {
    const without = wins(name, circle, false, from, to);
    return { circle, without, added: wins(name, circle, true, from, to) - without };
  };
  const { school } = plants.find(({ key }) => key === name)!;
  const company: readonly Circle[] = ['any', 'death skills', ...(companyOf[school] ?? [])];
  const tried = company.map((circle) => gain(circle, 1, 1 + TRIALS));
  const { circle } = tried.reduce((a, b) => (b.added > a.added ? b : a));
  const { without, added } = gain(circle, 1 + TRIALS, 1 + TRIALS + SERIES);
  const percent = (share: number): string => (100 * share).toFixed(0);
  console.log(`${name}: ${percent(added)} (${percent(without)} without, among ${circle})`);
}
process.exit(0);

/**
 * What a plant's skill adds to the share of won fights, in percent: `npx tsx tools/balance/run.ts corn dlj`, or all of them.
 * The same rows fight with and without it, among partners of several kinds, of which those count that suit it best.
 */
import { plants } from '#content/plants';
import { sheets } from '#content/sheets';
import { skills } from '#content/skills/index';
import { seededRandom } from '#engine';
import { Battle } from '#src/battle/core/Battle';
import { Phase } from '#src/battle/core/BattleState';
import { Fight } from '#src/battle/core/Fight';
import { plainWorld } from '#src/battle/core/plainWorld';
import { battleTables } from '#src/battle/core/tables';
import { kinds } from '#src/battle/plants/kinds';
import { PlainPlant } from '#src/battle/units/Plant';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { RoundResult } from '#src/enums/RoundResult';
import { SkillTime } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';

const FIGHTS = 300;
const LEVEL = 6;
/** What a unit has gained by the middle of a run. */
const buffData = { hp: 6, att: 4 };

const tables = battleTables(sheets);
const probe = new Battle(plainWorld({ tables, kinds }));
const known = plants.filter(({ key }) => skills[key]);
const ofSchool = (school: PlantCategories) => known.filter((plant) => plant.school === school);

/** Partners of the usual kinds; the plants of its own tier stand on the other side. */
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

function wins(name: PlantName, circle: Circle, hasSkill: boolean): number {
  const own = plants.find(({ key }) => key === name)!;
  const near = known.filter(({ key, tier }) => key !== name && Math.abs(tier - own.tier) <= 1);
  const partners = circles[circle].filter((plant) => near.includes(plant));
  const company = partners.length > 0 ? partners : near;
  let won = 0;
  for (let seed = 1; seed <= FIGHTS; seed++) {
    const random = seededRandom(seed);
    const unit = (key: PlantName) => ({ name: key, cultivateLV: LEVEL, buffData });
    const pick = (list: typeof known) => unit(list[Math.floor(random() * list.length)]!.key);
    const left = Array.from({ length: 5 }, () => pick(company));
    left[seed % 5] = unit(name);
    const right = Array.from({ length: 5 }, () => pick(near));
    const id = ActionPlant[name];
    const ways = { get: (unitId: ActionPlant) => (unitId === id && !hasSkill ? PlainPlant : kinds.get(unitId)) };
    const battle = new Battle(plainWorld({ tables, kinds: ways, random: seededRandom(seed) }));
    battle.phase = Phase.prepare;
    battle.setRow(left, true);
    battle.setRow(right, false);
    for (const isLeft of [true, false]) battle.PlantEvent({ eventTime: SkillTime.EndBeiZhan }, isLeft);
    battle.clock.finish();
    new Fight(battle).start((result) => {
      won += result === RoundResult.won ? 1 : result === RoundResult.drawn ? 0.5 : 0;
    });
    battle.clock.finish();
  }
  return won / FIGHTS;
}

const asked = process.argv.slice(2) as PlantName[];
for (const name of asked.length > 0 ? asked : known.map(({ key }) => key)) {
  const results = (Object.keys(circles) as Circle[]).map((circle) => {
    const without = wins(name, circle, false);
    return { circle, without, added: wins(name, circle, true) - without };
  });
  const best = results.reduce((a, b) => (b.added > a.added ? b : a));
  const percent = (share: number): string => (100 * share).toFixed(0);
  console.log(`${name}: ${percent(best.added)} (${percent(best.without)} without, among ${best.circle})`);
}
process.exit(0);

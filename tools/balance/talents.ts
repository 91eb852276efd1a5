/**
 * How many of 100 fights somebody with a talent wins against somebody without one: `npx tsx tools/balance/talents.ts 400`
 * for all of them, or with names after it. Both have played the same rounds before shops of their own. Half is what a
 * talent is worth that does nothing; 40 to 60 is the aim.
 */
import { arenaRounds, rankedRounds } from '#content/modes/rounds';
import { sheets } from '#content/sheets';
import { seededRandom } from '#engine';
import { allCards } from '#localserver/rivals/collection';
import { playRound } from '#localserver/rivals/plainPlayer';
import { Shopper } from '#localserver/rivals/Shopper';
import { plainWorld } from '#src/battle/core/plainWorld';
import { computeFight } from '#src/battle/core/record/computeFight';
import { battleTables } from '#src/battle/core/tables';
import { kinds } from '#src/battle/plants/kinds';
import {
  arenaTalents,
  giveTalent,
  roomTalents,
  type TalentName,
  type TalentRecord,
} from '#src/battle/talents/matchTalents';
import { RoomTalent } from '#src/battle/talents/room/RoomTalent';
import type { ServerUnit } from '#src/battle/units/serverRecords';
import { SkillTime } from '#src/enums/skill';
import type { RoundRow } from '#src/tables/rows/index';

const CARDS = allCards(5);
const LIVES = 25;
const tables = battleTables(sheets);

interface Trial {
  rounds: readonly RoundRow[];
  /** The talent comes with this round. */
  from: number;
  /** The fight follows this one. */
  last: number;
}

const last = arenaRounds.at(-1)!;
/** Early, in the middle and late in a room; the arena begins with a row that was built in ten rounds. */
const roomTrials: readonly Trial[] = [3, 6, 9].map((round) => ({ rounds: rankedRounds, from: 1, last: round }));
const arenaTrials: readonly Trial[] = [
  { rounds: arenaRounds.map((row) => ({ ...last, round: row.round })), from: 11, last: 12 },
];

interface Prepared {
  row: (ServerUnit | null)[];
  talent: TalentRecord | null;
}

function prepare({ from, last, rounds }: Trial, seed: number, record: TalentRecord | null): Prepared {
  const shopper = new Shopper({ cards: CARDS }, rounds, seed);
  const { battle } = shopper;
  const { left } = battle;
  battle.initData({ plantLeftData: [null, null, null, null, null] });
  for (shopper.round = 1; shopper.round <= last; shopper.round++) {
    shopper.sunshine = rounds[Math.min(shopper.round, rounds.length) - 1]!.sunNum;
    shopper.lives = LIVES;
    left.refreshShop();
    if (record && shopper.round === from) giveTalent(battle, true, { ...record, round: from - 1 });
    battle.PlantEvent({ eventTime: SkillTime.BeginBeiZhan });
    shopper.settle();
    if (left.talent && record) Object.assign(left.talent.state, { facts: record.facts ?? [] });
    use(shopper);
    playRound(shopper);
    use(shopper);
    battle.PlantEvent({ eventTime: SkillTime.EndBeiZhan });
    shopper.settle();
  }
  const row = left.buyedPlants.map((unit, place) => unit?.changeToServeData(place) ?? null);
  const talent = left.talent && { ...left.talent.state };
  battle.destroy();
  return { row, talent };
}

/** As soon as there is a row for it, and in the arena whenever there is one to pick. */
function use(shopper: Shopper): void {
  const { left } = shopper.battle;
  const { talent } = left;
  const choices = talent instanceof RoomTalent ? talent.choices() : null;
  if (!talent || choices?.length === 0 || (talent.state.name === 'zhiWuDaJiSi' && talent.state.count > 0)) return;
  left.useTalent(choices?.[0]);
  shopper.settle();
}

/** What the last fight has told. */
const factsFor: Partial<Record<TalentName, readonly number[]>> = {
  feiLiaoZhiZaoShang: [0, 1, 2],
  sfby: [1],
  ygss: [4],
};

function share(trial: Trial, name: TalentName, level: number, count: number): number {
  let won = 0;
  for (let seed = 1; seed <= count; seed++) {
    const other = prepare(trial, seed + 10_000, null);
    const facts = name === 'fuZhiZhe' ? other.row.flatMap((unit) => unit?.id ?? []) : factsFor[name];
    const own = prepare(trial, seed, { name, level, facts });
    const isLeft = seed % 2 === 0;
    const world = plainWorld({ tables, kinds, random: seededRandom(seed) });
    const isRightFirst = seed % 4 < 2;
    const { battle_result } = isLeft
      ? computeFight(world, own.row, other.row, { leftTalent: own.talent, isRightFirst })
      : computeFight(world, other.row, own.row, { rightTalent: own.talent, isRightFirst });
    won += battle_result === 2 ? 0.5 : Number((battle_result === 1) === isLeft);
  }
  return Math.round((100 * won) / count);
}

const [count = '200', ...asked] = process.argv.slice(2);
const names =
  asked.length > 0 ? (asked as TalentName[]) : (Object.keys({ ...roomTalents, ...arenaTalents }) as TalentName[]);
for (const name of names) {
  const shares =
    name in roomTalents
      ? roomTrials.map((trial) => share(trial, name, 1, Number(count)))
      : [1, 2, 3].map((level) => share(arenaTrials[0]!, name, level, Number(count)));
  console.log(name.padEnd(20), shares.join('  '));
}

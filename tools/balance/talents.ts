/**
 * How many of 100 fights somebody with a talent wins against somebody without one, at each of its levels, or early, in the
 * middle and late in a ranked room: `npx tsx tools/balance/talents.ts 100 jdfy lhjs`, without names for all. Every pair
 * fights twice, each with the talent once, so 50 is what a talent is worth that does nothing.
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
import type { Plant } from '#src/battle/units/Plant';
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

/** The arena begins with a row that was built in ten rounds. */
const arena: Trial = { rounds: arenaRounds, from: 11, last: 12 };
const rooms: readonly Trial[] = [3, 6, 9].map((last) => ({ rounds: rankedRounds, from: 1, last }));

interface Prepared {
  row: (ServerUnit | null)[];
  talent: TalentRecord | null;
}

/** What the last fight has told. */
const factsFor: Partial<Record<TalentName, readonly number[]>> = { feiLiaoZhiZaoShang: [0, 1], sfby: [1], ygss: [3] };

function prepare({ from, last, rounds }: Trial, seed: number, record: TalentRecord | null): Prepared {
  const shopper = new Shopper({ cards: CARDS }, rounds, seed);
  const { battle } = shopper;
  const { left } = battle;
  battle.initData({ plantLeftData: [null, null, null, null, null] });
  for (shopper.round = 1; shopper.round <= last; shopper.round++) {
    shopper.sunshine = rounds[Math.min(shopper.round, rounds.length) - 1]!.sunNum;
    shopper.lives = LIVES;
    left.clearTempPlant();
    left.refreshShop();
    const isPicked = record && (record.name in arenaTalents ? shopper.round >= from : shopper.round === from);
    // What pays later was picked in the round before.
    battle.PlantEvent({ eventTime: SkillTime.BeginBeiZhan });
    shopper.settle();
    if (isPicked) giveTalent(battle, true, { ...record, round: shopper.round - 1 });
    if (left.talent) left.talent.state.facts = record?.facts ?? [];
    useTalent(shopper);
    playRound(shopper);
    useTalent(shopper);
    battle.PlantEvent({ eventTime: SkillTime.EndBeiZhan });
    shopper.settle();
  }
  const row = left.buyedPlants.map((unit, place) => unit?.changeToServeData(place) ?? null);
  const talent = left.talent && { ...left.talent.state };
  battle.destroy();
  return { row, talent };
}

const strength = (unit: Plant): number => unit.getHp() + unit.getAtt();
const weakening: readonly TalentName[] = ['hdcy', 'hljs', 'lyhm', 'wjlz', 'zsgj', 'yhms'];

/** As soon as there is a unit for it. Who loses his skill by a can is the one who can be spared best. */
function useTalent(shopper: Shopper): void {
  const { battle } = shopper;
  const { left } = battle;
  const { talent } = left;
  const units = battle.getAlivePlants().sort((a, b) => strength(a) - strength(b));
  const choices = talent instanceof RoomTalent ? talent.choices() : null;
  const isOn = talent?.state.name === 'zhiWuDaJiSi' && talent.state.count > 0;
  if (!talent || isOn || choices?.length === 0 || units.length === 0) return;
  left.useTalent(choices?.[0]);
  shopper.settle();
  const eater = weakening.includes(talent.state.name) ? units[0]! : units.at(-1)!;
  if (talent.state.name in arenaTalents) left.feedCan(0, eater.place);
  shopper.settle();
}

const plain = new Map<string, Prepared>();
function withoutTalent(trial: Trial, seed: number): Prepared {
  const key = `${trial.last} ${seed}`;
  const known = plain.get(key) ?? prepare(trial, seed, null);
  plain.set(key, known);
  return known;
}

function share(trial: Trial, name: TalentName, level: number, pairs: number): number {
  let won = 0;
  for (let i = 0; i < 2 * pairs; i++) {
    // Each of a pair has the talent once.
    const [seed, otherSeed] = i % 2 === 0 ? [i, i + 1] : [i, i - 1];
    const other = withoutTalent(trial, otherSeed!);
    const facts = name === 'fuZhiZhe' ? other.row.flatMap((unit) => unit?.id ?? []) : factsFor[name];
    const own = prepare(trial, seed!, { name, level, facts });
    const isLeft = i % 4 < 2;
    const world = plainWorld({ tables, kinds, random: seededRandom(i) });
    const isRightFirst = i % 8 < 4;
    const { battle_result } = isLeft
      ? computeFight(world, own.row, other.row, { leftTalent: own.talent, isRightFirst })
      : computeFight(world, other.row, own.row, { rightTalent: own.talent, isRightFirst });
    won += battle_result === 2 ? 0.5 : Number((battle_result === 1) === isLeft);
  }
  return Math.round((50 * won) / pairs);
}

const [pairs = '100', ...asked] = process.argv.slice(2);
const all = Object.keys({ ...roomTalents, ...arenaTalents }) as TalentName[];
for (const name of asked.length > 0 ? (asked as TalentName[]) : all) {
  const shares =
    name in roomTalents
      ? rooms.map((trial) => share(trial, name, 1, Number(pairs)))
      : [1, 2, 3].map((level) => share(arena, name, level, Number(pairs)));
  console.log(name.padEnd(20), shares.join('  '));
}

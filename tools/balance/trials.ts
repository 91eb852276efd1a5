import { arenaRounds, rankedRounds } from '#content/modes/rounds';
import { sheets } from '#content/sheets';
import { seededRandom } from '#engine';
import { allCards } from '#localserver/rivals/collection';
import { playRound } from '#localserver/rivals/plainPlayer';
import { Shopper } from '#localserver/rivals/Shopper';
import { pick } from '#localserver/rivals/talents';
import { plainWorld } from '#src/battle/core/plainWorld';
import { computeFight } from '#src/battle/core/record/computeFight';
import { battleTables } from '#src/battle/core/tables';
import { kinds } from '#src/battle/plants/kinds';
import { LaterTalent } from '#src/battle/talents/arena/LaterTalent';
import { arenaTalents, giveTalent, type TalentName, type TalentRecord } from '#src/battle/talents/matchTalents';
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
  /** The last round that is prepared: the fight follows it. */
  last: number;
}

/** The arena begins with a row that was built in ten rounds. */
export const arena: Trial = { rounds: arenaRounds, from: 11, last: 12 };
export const rooms: readonly Trial[] = [3, 6, 9].map((last) => ({ rounds: rankedRounds, from: 1, last }));

interface Prepared {
  row: (ServerUnit | null)[];
  talent: TalentRecord | null;
}

/** Facts of the last fight that these talents need. */
const factsFor: Partial<Record<TalentName, readonly number[]>> = { feiLiaoZhiZaoShang: [0, 1], sfby: [1], ygss: [3] };

/** Talents of the arena that aren't a `LaterTalent` work in the round in which they are picked. */
const paysNow = (name: TalentName): boolean =>
  name in arenaTalents && !(arenaTalents[name as keyof typeof arenaTalents].prototype instanceof LaterTalent);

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
    const isPicked = record && shopper.round === (paysNow(record.name) ? last : from);
    battle.PlantEvent({ eventTime: SkillTime.BeginBeiZhan });
    shopper.settle();
    const picked = isPicked && { ...record, round: shopper.round - 1 };
    if (picked && record.name in arenaTalents) pick(shopper, picked);
    else if (picked) giveTalent(battle, true, picked);
    if (left.talent && record?.facts) left.talent.state.facts = record.facts;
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

/** Uses a talent of the ranked rooms, as soon as there is a unit for it. */
function useTalent(shopper: Shopper): void {
  const { battle } = shopper;
  const { talent } = battle.left;
  if (!(talent instanceof RoomTalent) || battle.getAlivePlants().length === 0) return;
  const choices = talent.choices();
  const isOn = talent.state.name === 'zhiWuDaJiSi' && talent.state.count > 0;
  if (isOn || choices?.length === 0) return;
  battle.left.useTalent(choices?.[0]);
  shopper.settle();
}

const plain = new Map<string, Prepared>();
function withoutTalent(trial: Trial, seed: number): Prepared {
  const key = `${trial.last} ${seed}`;
  const known = plain.get(key) ?? prepare(trial, seed, null);
  plain.set(key, known);
  return known;
}

/** How many of 100 fights the player with the talent wins. */
export function share(trial: Trial, name: TalentName, level: number, pairs: number): number {
  let won = 0;
  for (let i = 0; i < 2 * pairs; i++) {
    // Each player of a pair has the talent once.
    const [seed, otherSeed] = i % 2 === 0 ? [i, i + 1] : [i, i - 1];
    const other = withoutTalent(trial, otherSeed!);
    const facts = name === 'fuZhiZhe' ? other.row.flatMap((unit) => unit?.id ?? []) : factsFor[name];
    const own = prepare(trial, seed!, facts ? { name, level, facts } : { name, level });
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

import { headSheet } from '#content/collection/heads';
import { names } from '#content/modes/names';
import { usualRobots } from '#content/modes/robots';
import { DAY, HOUR } from '#src/framework/data/TimeUtils';
import type { RankPlant } from '#src/network/messages/ranks';
import { dayAt, type Span, weekAt } from '../calendar';
import { chanceOf, seedOf } from '../chance';
import type { Group, Rival } from './Ladder';

/** Factors for how fast rivals climb. Those of one speed follow each other at equal distances, so that no gap opens. */
const speeds = [0.6, 0.8, 1, 1.25, 1.6];

const rows = usualRobots
  .filter(({ itemType }) => itemType >= 8)
  .map(({ team }) => team.split('|').map((unit) => Number.parseInt(unit, 10)));

/** The times at which a rival plays on a day: a few, at hours that are the rival's habit. */
function playsOn(id: string, { begin, number }: Span): number[] {
  const habit = chanceOf(id);
  const mood = chanceOf(`${id}/${number}`);
  const times = 3 + Math.floor(habit() * 3);
  const first = 7 + habit() * 4;
  const apart = (23.5 - first) / times;
  return Array.from({ length: times }, (_, i) => begin + (first + (i + mood()) * apart) * HOUR);
}

function lastPlayed(id: string, now: number): number {
  const today = dayAt(now);
  return playsOn(id, today).findLast((time) => time <= now) ?? playsOn(id, dayAt(today.begin - 1)).at(-1)!;
}

function playsBetween(id: string, begin: number, end: number): number[] {
  const plays: number[] = [];
  for (let day = dayAt(begin); day.begin < end; day = dayAt(day.end)) plays.push(...playsOn(id, day));
  return plays.filter((time) => time >= begin && time < end);
}

interface Start {
  id: string;
  /** The rival's number among those who climb at the same time. */
  seat: number;
  /** Counts the rivals who had this seat before. */
  turn: number;
}

export function person({ cards, from, name, people, to }: Group, { id, seat, turn }: Start, score: number): Rival {
  const random = chanceOf(id);
  const turns = Math.max(1, Math.floor(names.length / people));
  const at = (seedOf(name) >>> 0) + seat + people * (((turn % turns) + turns) % turns);
  const share = Math.min(1, Math.max(0, (score - from) / (to - from)));
  const cardLevel = Math.round(cards[0] + (cards[1] - cards[0]) * share);
  const row = rows[Math.floor(random() * rows.length)]!;
  return {
    id,
    name: names[at % names.length]!,
    avatar: Math.floor(random() * headSheet.length),
    headBox: random() < 0.7 ? 101 : 102,
    score,
    cardLevel,
    row: row.map((plant): RankPlant => ({ id: plant, plantSkin: 0, level: cardLevel })),
  };
}

/**
 * The score at which a rival stops climbing. It differs a little from rival to rival, so that they don't all share one
 * score.
 */
const topOf = ({ from, to }: Group, id: string): number =>
  to - 1 - Math.floor(chanceOf(`${id}/top`)() * Math.min(80, (to - from) / 10));

/**
 * A rival who reaches the top stays there until the week is over, while another one begins in the same seat. So a
 * player who rests falls back from day to day.
 */
function climbing(group: Group, now: number): Rival[] {
  const { from, name, pace, to } = group;
  const seats = Math.ceil(group.people / speeds.length);
  const shared = { ...group, people: seats * speeds.length };
  const monday = weekAt(now).begin;
  return speeds.flatMap((speed, lane) => {
    const climb = ((to - from) / (pace * speed)) * DAY;
    return Array.from({ length: seats }, (_, i) => {
      const lead = (i + lane / speeds.length) / seats;
      const turn = Math.floor(now / climb + lead);
      const seat = lane * seats + i;
      const at = (turn: number): Rival => {
        const id = `${name}/${seat}/${turn}`;
        const way = (lastPlayed(id, now) - (turn - lead) * climb) / climb;
        const score = from + Math.floor((topOf(group, id) - from) * Math.min(1, Math.max(0, way)));
        return person(shared, { id, seat, turn }, score);
      };
      const arrived = Math.max(0, Math.floor(turn - lead - monday / climb) + 1);
      return Array.from({ length: arrived + 1 }, (_, back) => at(turn - back));
    }).flat();
  });
}

/** Each rival of a race heads for a different final score; few get far. */
function racing(group: Group, { begin, end }: Span, now: number): Rival[] {
  const { around = 0, from, name, people, to } = group;
  return Array.from({ length: people }, (_, seat) => {
    const id = `${name}/${seat}`;
    const start = from + Math.round(around * (2 * chanceOf(`${id}/start`)() - 1));
    const gain = (to - from) * ((seat + 1) / people) ** 1.5;
    const plays = playsBetween(id, begin, end);
    const way = plays.filter((time) => time <= now).length / plays.length;
    return person(group, { id, seat, turn: 0 }, start + Math.floor(gain * way));
  });
}

/** The rivals of a group. They follow from group and time alone, so that all who ask see the same. */
export const peopleOf = (group: Group, now: number): Rival[] =>
  group.race ? racing(group, group.race, now) : climbing(group, now);

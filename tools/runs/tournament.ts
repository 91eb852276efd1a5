/**
 * Lives weeks of the tournament without a screen: `npx tsx tools/runs/tournament.ts 20`. Players with cards like their
 * rivals' play, leave, or stay away, and in some weeks the server sleeps through an evening. Says how far they come, and
 * ends with an error when a week hasn't 64 finalists, one champion, and each reward once.
 */
import { dayAt } from '#localserver/calendar';
import { championships } from '#localserver/requests/championships';
import { FINAL, FINALISTS } from '#localserver/tournament/rules';
import { eveningOf, timesAt } from '#localserver/tournament/times';
import { matchesOf } from '#localserver/tournament/Week';
import { MINUTE } from '#src/framework/data/TimeUtils';
import { Contestant, type Habit } from './Contestant';
import { SilentServer } from './SilentServer';

const WEEKS = Number(process.argv[2] ?? 20);
const CARDS = 8;
const LETTER = '巅峰赛奖励';

const server = new SilentServer(new Date(2026, 4, 18, 9).getTime());
const habits: readonly Habit[] = ['plays', 'plays', 'leaves', 'absent'];
const players = habits.map((habit, i) => new Contestant(server, `${habit}${i}`, habit, CARDS));
const act = async (): Promise<void> => {
  for (const player of players) await player.act();
};
const letters = ({ account }: Contestant): number =>
  account.secrets.mails.filter(({ mailTitle }) => mailTitle === LETTER).length;

const faults: string[] = [];
const check = (week: number, isRight: boolean, what: string): void => {
  if (!isRight) faults.push(`week ${week}: ${what}`);
};
const qualified = habits.map(() => 0);
const places = habits.map((): number[] => []);

for (const player of players) await player.register();
server.store.tournament.wake();
await server.settle();
for (let week = 1; week <= WEEKS; week++) {
  const { begin, end, preliminary } = timesAt(server.now);
  for (const [i, player] of players.entries()) await player.enter(1000 * week + 100 * i);
  await server.sleep(preliminary);
  const evenings: string[] = [];
  for (const [i, rounds] of [1, FINAL - 2].entries()) {
    const evening = eveningOf(begin, rounds);
    // Some evenings are slept through, in part or as a whole.
    const sleeps = (week + i) % 3 === 2;
    await server.sleep(evening + (sleeps ? (week % 2 ? 90 : 230) : -5) * MINUTE);
    const isOver = (): boolean => {
      const { rounds: now, stage } = server.store.tournaments.current()!;
      return now > rounds + 2 || stage === 5;
    };
    while (!isOver() && server.now < dayAt(evening).end) await server.live(server.now + 10_000, act);
    evenings.push(sleeps ? 'slept' : `${Math.round((server.now - evening) / MINUTE)} min`);
  }
  const last = server.store.tournaments.current()!;
  check(week, last.stage === 5, `stands at stage ${last.stage}, round ${last.rounds}`);
  check(week, new Set(last.out).size === FINALISTS && last.out.length === FINALISTS, `${last.out.length} places`);
  check(week, matchesOf(last, FINAL).length === 1, 'no final');
  const own = players.map(({ key }) => server.store.tournaments.prize(last.number, key)?.place ?? -1);
  for (const [i, place] of own.entries()) {
    if (place > 0) qualified[i]!++;
    if (place > 0) places[i]!.push(place);
  }
  // the first one claims, the others wait for their letters
  const before = players.map(letters);
  const { game } = server;
  const { key } = players[0]!;
  const claim = () => game.visit(key, key[1], (call) => championships['championships/getRankRewardV1']!(call, {}));
  check(week, !!(await claim()), 'no reward');
  check(
    week,
    await claim().then(
      () => false,
      () => true,
    ),
    'a reward was claimed twice',
  );
  await server.sleep(end + 8 * 60 * MINUTE);
  const came = players.map((player, i) => letters(player) - before[i]!);
  check(week, came.join() === '0,1,1,1', `letters ${came}`);
  console.log(`week ${String(week).padEnd(3)} places ${own.join(' ').padEnd(12)} ${evenings.join(', ')}`);
}
await server.end();

for (const [i, habit] of habits.entries())
  console.log(
    `${habit.padEnd(7)} among the 64 in ${qualified[i]} of ${WEEKS} weeks, places ${places[i]!.sort((a, b) => a - b).join(' ')}`,
  );
for (const fault of faults) console.error(fault);
process.exitCode = faults.length > 0 ? 1 : 0;

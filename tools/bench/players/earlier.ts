import { adventureRounds } from '#content/modes/rounds';
import { seededRandom } from '#engine';
import { newAccount } from '#localserver/accounts/newAccount';
import { keepPlant } from '#localserver/accounts/plants';
import { report } from '#localserver/ladders/index';
import { type LadderName, ladders } from '#localserver/ladders/table';
import { teamOf } from '#localserver/rivals/collection';
import { prepare } from '#localserver/rivals/prepare';
import { Store } from '#localserver/store';
import { readLineup } from '#src/battle/units/readLineup';
import type { Lineup } from '#src/battle/units/records';
import { PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { HOUR } from '#src/framework/data/TimeUtils';
import { packSave } from '#src/platform/server/saveFormat';
import { newPlant } from '#src/player/record/ServerRecord';
import { GAME, playerKey } from '#tools/playerKey';
import { regular } from '#tools/regular';

/** How many players' records are written in one change of the database. */
const AT_ONCE = 500;
const ROUNDS = 10;

export const earlier = (number: number) => playerKey(`earlier-${number}`);

/** The rows of one run, which all players share. */
function rowsOfRun(): Lineup[] {
  const rows: Lineup[] = [];
  let board = prepare(planFrom({ row: [], bonuses: {} }), adventureRounds, 1, 1);
  for (let round = 1; round <= ROUNDS; round++) {
    rows.push(readLineup(PLANT_INFO_to_SAVEPLANTSTAUCK(board.row))!);
    board = prepare(planFrom(board), adventureRounds, round + 1, 1);
  }
  return rows;
}

const planFrom = ({ bonuses, row }: Pick<Parameters<typeof prepare>[0], 'bonuses' | 'row'>) => ({
  bonuses,
  row,
  cardLevel: 3,
  rounds: 1,
  talent: null,
  sunshine: 0,
});

/**
 * Stores what so many earlier players have left behind: their records, their rows as opponents for others, and their
 * places on the ladders.
 */
export async function leaveRecords(folder: string, players: number, now: number): Promise<void> {
  const store = new Store(folder);
  const random = seededRandom(1);
  const rows = rowsOfRun();
  const save = packSave(JSON.stringify({ ...regular, roundAllNum: 30 }));
  const leave = (number: number): void => {
    const player = earlier(number);
    const account = newAccount(now - 30 * 24 * HOUR * random());
    account.nick = `园丁${number}`;
    const team = teamOf(
      {
        drawn: 20,
        levels: [
          [4, 5],
          [2, 15],
        ],
      },
      number,
    );
    for (const [id, level] of team) keepPlant(account, newPlant(id, level));
    account.userCupNum = account.userMaxCupNum = Math.floor(4000 * random() ** 2);
    const { avatar, nick, userCupNum: cupNum } = account;
    const shown = [...team].slice(0, 5).map(([id, level]) => ({ id, level, plantSkin: 0 }));
    const visitor = { account, now: now - HOUR * random(), player, store };
    for (const name of Object.keys(ladders) as LadderName[])
      report(visitor, name, name === 'cups' ? cupNum : Math.floor(ladders[name].top * random() ** 2), shown);
    for (const [round, row] of rows.entries())
      store.lineups.put(round, player, { nick, avatar, cupNum, row, bonuses: {} });
    store.accounts.put(player, JSON.stringify(account));
    store.saves.put([...player, GAME], { version: 1, data: save });
  };
  for (let first = 0; first < players; first += AT_ONCE)
    await store.change(() => {
      for (let i = first; i < Math.min(players, first + AT_ONCE); i++) leave(i);
    });
  await store.close();
}

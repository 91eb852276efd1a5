import { expect } from 'vitest';
import { type PlantFacts, plants } from '#content/battle/plants';
import type { Account } from '#localserver/accounts/Account';
import { schools } from '#src/features/modes/bosses/level/schools';
import type { MarketListing } from '#src/network/messages/requests/bossChallengeLease';
import { newPlant } from '#src/player/record/ServerRecord';
import { browserTest } from '#tests/kit/browser';
import type { Player } from '#tools/Player';
import { loseClaims } from './lostReplies';
import { openVeteran } from './veteran';

/** A single onion in place of the boss. */
const WEAK = '3';
const thanks = 'commonGotTips/confirm';
const hub = 'ValuableBookEntrance';
const game = 'GameView_ChallengeBoss';
const map = 'GageTask1';
/** In boss levels the shop is always that of the ninth round, with plants up to this tier. */
const HIGHEST_TIER = 5;
/** Plants of one school that a team needs. */
const LEAST = 8;

/** The player has two stars; the third one reaches the first level of the bosses' pass. */
const owns = {
  userCupNum: 90,
  userMaxCupNum: 90,
  diamonds: 1000,
  userCardMap: Object.fromEntries(plants.map(({ id }) => [id, JSON.stringify(newPlant(id))])),
  bossChallengeLevelRecordMap: { 1001: 1, 1101: 1 },
  bossChallengeRewardRecordMap: { 1001: 1, 1101: 1 },
} satisfies Partial<Account>;

const isOffered = ({ school, tier }: PlantFacts): boolean =>
  tier <= HIGHEST_TIER && plants.filter((other) => other.school === school).length >= LEAST;

/** Rents the first plant on the market that the shop in boss levels can offer. */
async function rent(player: Player): Promise<PlantFacts> {
  await player.go([`${map}/btnMarket`], 'GageMarket/_cells/0');
  const offers = await player.page.evaluate(() =>
    window.findThing('GageMarket/_cells')!.children.map(({ data }) => (data as MarketListing).cardId),
  );
  const offered = offers.map((id) => plants.find((plant) => plant.id === id)!);
  const place = offered.findIndex(isOffered);
  await player.tap(`GageMarket/_cells/${place}`);
  await player.tap('GageChoosePop/_btConfirm');
  await player.tap('GageMarket/_tabs/myHire');
  await player.reads('GageMarket/_leaseTime', '05:');
  await player.go(['GageMarket/_btClose'], async () => !(await player.has('GageMarket')));
  return offered[place]!;
}

/** Refreshes the shop until it offers the plant, with sunshine that never runs out. */
async function buy(player: Player, id: number): Promise<void> {
  for (;;) {
    await player.page.evaluate(() => window.gg.gameMgr.setJBNum(20));
    const { row, shop } = await player.run();
    if (row[0]) break;
    const offer = shop.indexOf(String(id));
    if (offer < 0) await player.tap(`${game}/refreshBtn`);
    else await player.drag(`${game}/shopNode/cell${offer}`, `${game}/buyedNode/cell0`);
    await player.page.waitForTimeout(500);
  }
}

browserTest(
  'a boss is beaten with a rented plant, and the books are bought and read, though replies are lost',
  async (open) => {
    const { account, player } = await openVeteran(open, loseClaims, owns);
    const { page } = player;

    await player.go(['CopyActivityEntrance/boss/dtu', 'MainUI/Cgms'], map);
    const rented = await rent(player);
    const second = `${map}/_road/content/1/_btPlace`;
    const level = 'GageTaskBossInfo';
    await player.go([second], `${level}/_btChooser`);
    await player.tap(`${level}/_btChooser`, `${level}/_schools/${schools.indexOf(rented.school)}`, `${level}/_btEmpty`);
    await player.tap(`${level}/_btStart`);
    await player.sees(`${game}/startBtn`);
    await player.meet(WEAK);
    await buy(player, rented.id);
    await player.set({ pace: 16 });
    await player.go([`${game}/startBtn`], map);
    await player.set({ pace: 1 });
    await player.go([second], 'GageTaskBossInfo');
    await player.tap('GageTaskBossInfo/_btReward', thanks, 'GageTaskBossInfo/_btClose');

    await player.go([`${map}/btnBook`], `${hub}/ChallengeBossBook`);
    const book = `${hub}/ChallengeBossBook`;
    await player.reads(`${book}/_labLevel`, '1');
    await player.tap(`${book}/_btGet`, thanks, `${book}/_btPayBook`, thanks, `${book}/_btGet`, thanks);
    const other = `${hub}/LuandouBook`;
    await player.go([`${hub}/_tabs/0/_btTab`], other);
    // The purchase itself brings two levels.
    await player.tap(`${other}/_btPayBook`, thanks);
    await player.reads(`${other}/_labLevel`, '2');
    await player.tap(`${other}/_btGet`, thanks);
    await page.waitForFunction((path) => !window.findThing(path), `${other}/_spRedpot`);

    const screen = await page.evaluate(() => {
      const { bossChallengeRewardRecordMap: taken, diamonds, userGoldSeed: seeds } = window.gg.userMgr.getServerData();
      return { taken, diamonds, seeds, gold: window.gg.userMgr.JB };
    });
    const record = await account();
    const { bossChallengeRewardRecordMap: taken, diamonds, goldCoin: gold, userGoldSeed: seeds } = record;
    expect(screen).toEqual({ taken, diamonds, seeds, gold });
    expect(record.bossChallengeLevelRecordMap).toEqual({ 1001: 1, 1002: 1, 1101: 1 });
    const { adventure, bosses } = record.secrets.passes;
    expect(bosses).toMatchObject({ paid: 1, free: { claimed: [1] }, pay: { claimed: [1] } });
    expect(adventure).toMatchObject({ paid: 1, free: { claimed: [1, 2] }, pay: { claimed: [1, 2] } });
  },
);

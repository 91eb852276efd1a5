import { expect, test } from 'vitest';
import { plants } from '#content/battle/plants';
import { layersOf } from '#content/modes/missions';
import { towerPassTaskConfig } from '#content/modes/tower/pass';
import { serverTables } from '#content/serverTables';
import { seededRandom } from '#engine';
import type { Account } from '#localserver/accounts/Account';
import { grantRewards, item } from '#localserver/accounts/rewards';
import { booked, paid } from '#localserver/activities/index';
import { bookMatch } from '#localserver/standings/matches';
import { EAwardType } from '#src/enums/EAwardType';
import type { ServerReward } from '#src/framework/data/rewards';
import { DAY, HOUR } from '#src/framework/data/TimeUtils';
import { plantsOfChoice } from '#src/tables/rows/plantChoice';
import { Earnings } from '#tools/runs/month/Earnings';
import { Desk } from './Desk';

const PLAYERS = ['often', 'seldom'];
const CARDS = plants.filter(({ from }) => from === 'tree').map(({ id }) => id);

const sumOf = (rewards: readonly ServerReward[] | undefined, item: EAwardType): number =>
  (rewards ?? []).reduce((sum, each) => sum + (each.detailRewardType === item ? each.rewardNum : 0), 0);

/** What a player must have, worked out from all requests and replies. */
class Books {
  diamonds = 0;
  gold = 0;
  /** Gold that missions have brought, and what it had to be. */
  earned = 0;
  due = 0;
  missions = new Map<number, { layers: number; since: number }>();
  reserved: Account['secrets']['renting']['reserved'] = [];
  /** Plants that the player has won in draws, and those of them whose lease has begun. */
  won = new Set<unknown>();
  had = new Set<unknown>();

  /** Adds what a mission has earned up to now, at the rate of its layer and for twelve hours at most. */
  settle(type: number, now: number): void {
    const mission = this.missions.get(type);
    if (!mission) return;
    const rate = layersOf(type)[mission.layers - 1]!.reward[0]!.rewardNum;
    this.due += (rate * Math.min(now - mission.since, 12 * HOUR)) / DAY;
    mission.since = now;
  }
}

/** A look at the market, which begins the next lease that was won. */
function visit(desk: Desk, who: string, own: Books) {
  const { data } = desk.ask(who, 'bossChallengeLease/homePageV1', {})!;
  for (const { id, waits } of data.won!) {
    const lease = data.userLeaseCardMap![id];
    if (waits || own.had.has(id)) continue;
    expect(lease?.leaseExpirationTime).toBe(desk.now + 6 * HOUR);
    own.had.add(id);
  }
  return data;
}

test('over a thousand days, missions and the market pay exactly what was earned, and nothing is lost', async () => {
  const desk = new Desk();
  const random = seededRandom(27);
  const any = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)]!;
  const books = new Map(PLAYERS.map((who) => [who, new Books()]));
  await desk.change(() => {
    for (const who of PLAYERS) {
      const { diamonds, goldCoin } = desk.account(who, (account) => {
        account.diamonds = 100_000;
        account.userExpInfo.userRating = 20;
        for (const [i, id] of CARDS.entries())
          account.userCardMap[id] = JSON.stringify({ id, level: 1 + (i % 16), excessCardsNum: 0 });
      });
      Object.assign(books.get(who)!, { diamonds, gold: goldCoin });
    }
  });

  const claim = (who: string, own: Books): void => {
    const claimed = desk.ask(who, 'dispatchNew/getRewardsV1', {});
    for (const type of claimed?.typeList ?? []) own.settle(type, desk.now);
    own.earned += sumOf(claimed?.rewards, EAwardType.GOLD);
    own.diamonds += sumOf(claimed?.rewards, EAwardType.JEWEL);
    // what hasn't earned a whole piece yet stays as it is
    expect(desk.ask(who, 'dispatchNew/getRewardsV1', {})?.rewards ?? []).toEqual([]);
  };

  /** One thing that a player may do; most of them are refused now and then. */
  const acts: ((who: string, own: Books) => void)[] = [
    claim,
    (who, own) => {
      const type = 1 + Math.floor(random() * 5);
      const ofSchool = plants
        .filter(({ from, school }) => school === type && from === 'tree')
        .toSorted(() => random() - 0.5);
      const plantIds = ofSchool.slice(0, 5).map(({ id }) => id);
      const passed = desk.ask(who, 'dispatchNew/passLayersV1', { type, plantIds });
      if (!passed) return;
      own.settle(type, desk.now);
      own.missions.set(type, { layers: passed.layers, since: desk.now });
    },
    (who, own) => {
      const taken = desk.ask(who, 'dispatchNew/getFastRewardsV1', {});
      own.gold += sumOf(taken?.rewards, EAwardType.GOLD);
      own.diamonds += sumOf(taken?.rewards, EAwardType.JEWEL);
    },
    (who, own) => {
      const listing = any(
        desk.ask(who, 'bossChallengeLease/getRentalStoreInfoPage', { pageNum: 1, sortType: 3 })!.data.contentList,
      );
      const { cardId: leaserCardId, cardPrice, id } = listing;
      const rented = desk.ask(who, 'bossChallengeLease/lease', { leaserCardId, customId: String(id) });
      if (rented) own.diamonds += own.reserved.reduce((sum, { offer }) => sum + offer.cardPrice, 0) - cardPrice;
    },
    (who, own) => {
      const query = { pageNum: 1 + Math.floor(random() * 3), sortType: 4 };
      const {
        cardId: leaserCardId,
        cardPrice,
        id: customId,
      } = any(desk.ask(who, 'bossChallengeLease/getBookStoreInfoPage', query)!.data.contentList);
      if (desk.ask(who, 'bossChallengeLease/book', { leaserCardId, customId })) own.diamonds -= cardPrice;
    },
    (who) => desk.ask(who, 'bossChallengeLease/listing', { cardId: any(CARDS), automaticRenewal: random() < 0.5 }),
    (who, own) => {
      const { lastIncome, rentalCardInfo } = visit(desk, who, own);
      const withdrawn = desk.ask(who, 'bossChallengeLease/delisting', { cardId: rentalCardInfo?.cardId ?? 0 });
      const { rewards } = withdrawn?.data ?? desk.ask(who, 'bossChallengeLease/getIncome', {})!.data;
      expect(sumOf(rewards, EAwardType.JEWEL)).toBe(lastIncome);
      own.diamonds += lastIncome;
      expect(desk.ask(who, 'bossChallengeLease/getIncome', {})!.data.rewards).toEqual([]);
    },
  ];

  /** Draws are carried out with the first look: what wasn't won has come back. */
  const look = (who: string, own: Books): void => {
    const { diamonds, goldCoin, secrets } = desk.account(who);
    const { reserved, waiting } = secrets.renting;
    for (const { drawnAt, offer } of own.reserved)
      if (drawnAt <= desk.now)
        if (waiting.some(({ id }) => id === offer.id)) own.won.add(offer.id);
        else own.diamonds += offer.cardPrice;
    own.reserved = reserved;
    expect({ diamonds, goldCoin }).toEqual({ diamonds: own.diamonds, goldCoin: own.gold + own.earned });
  };

  for (let day = 0; day < 1000; day++) {
    await desk.change(() => {
      for (let left = DAY; left > 0; ) {
        const pause = Math.min(left, random() < 0.4 ? 14 * HOUR * random() : 2 * HOUR * random());
        left -= Math.max(1, pause);
        desk.now += Math.max(1, Math.round(pause));
        const who = any(PLAYERS);
        const own = books.get(who)!;
        look(who, own);
        any(acts)(who, own);
        look(who, own);
      }
    });
    if (day % 100 === 50) await desk.restart();
  }
  await desk.change(() => {
    for (const [who, own] of books) {
      desk.now += HOUR;
      claim(who, own);
      for (let turn = 0; turn < 20; turn++, desk.now += 6 * HOUR) {
        look(who, own);
        visit(desk, who, own);
      }
      expect([own.won.size > 100, own.had]).toEqual([true, own.won]);
      // Of each mission, a part of a piece is left.
      expect([own.earned <= own.due, own.due - own.earned < 5, own.earned > 100_000]).toEqual([true, true, true]);
    }
  });
});

test('in forty seasons all that passes, roads and activities have promised arrives once, claimed or by mail', async () => {
  const desk = new Desk();
  const random = seededRandom(41);
  const any = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)]!;
  const books = new Map(PLAYERS.map((who) => [who, new Earnings()]));
  const cards = [1, 2, 3].map((rarity) => plantsOfChoice(serverTables.cardConfig, { rarity })[0]!.id);
  const all = { collectionMethod: 0, rewardId: 0 };
  let matches = 0;

  const claims: ((who: string) => { rewards?: readonly ServerReward[] } | null)[] = [
    (who) => desk.ask(who, 'pvpGamePass/getRewardsV1', all),
    (who) => desk.ask(who, 'soloArenaGamePass/getRewardsV1', all),
    (who) => desk.ask(who, 'meleeBook/getRewardsV1', all),
    (who) => desk.ask(who, 'demonTower/getPassRewardV1', all),
    (who) => desk.ask(who, 'pvpScore/getRewardV1', { id: 5 + Math.floor(random() * 12), cardId: any(cards) }),
    (who) => desk.ask(who, 'soloArenaScore/getRewardV1', { id: 5 + Math.floor(random() * 12), cardId: any(cards) }),
    (who) => {
      const choice = { cardId: any(cards), rewardId: any([5, 9, 12, 20]), type: any([1, 2]) };
      desk.ask(who, 'pvpGamePass/chooseCardV1', choice);
      return desk.ask(who, 'soloArenaGamePass/chooseCardV1', choice) && null;
    },
    (who) => desk.ask(who, 'demonTower/getTaskRewardV1', { taskId: any(towerPassTaskConfig).taskId }) && null,
  ];

  const play = (who: string): void =>
    desk.visit(who, (call) => {
      const mode = any(['rooms', 'arena'] as const);
      for (let i = 0; i < 5; i++) bookMatch(call, mode, { id: `${++matches}`, rank: any([1, 1, 2]), row: [] });
      const { ancientCrystal, MotaExp, PASSEXP } = EAwardType;
      grantRewards(call.account, [item(PASSEXP, 300), item(MotaExp, 30), item(ancientCrystal, 3)]);
      booked(call.account, 'adventureOver', 10);
      booked(call.account, 'roomOver', 1, []);
      if (random() < 0.1) paid(call.account, 30);
      const { taskCondition, taskId } = any(towerPassTaskConfig.slice(1));
      call.account.secrets.tower.progress[taskId] = taskCondition;
      const pass = any(['adventure', 'rooms', 'arena', 'tower'] as const);
      if (random() < 0.1) call.account.secrets.passes[pass]!.paid = 1;
    });

  const look = (who: string, own: Earnings): void => own.see(desk.account(who));

  const readLetters = (who: string, own: Earnings): void => {
    for (const { mailId, mailTitle } of desk.ask(who, 'mail/mailHomeV1', {})!.mailMap!) {
      const taken = desk.ask(who, 'mail/receiveMailV1', { mailId });
      if (mailTitle.endsWith('奖励补发')) own.take(taken!.rewards);
    }
  };

  for (let passed = 0; passed < 1120; ) {
    const pause = random() < 0.02 ? 40 * random() : 4 * random();
    passed += pause;
    desk.now += Math.round(pause * DAY);
    await desk.change(() => {
      const who = any(PLAYERS);
      const own = books.get(who)!;
      look(who, own);
      play(who);
      if (random() < 0.3) own.take(any(claims)(who)?.rewards);
      if (random() < 0.1) readLetters(who, own);
      look(who, own);
    });
  }
  await desk.change(() => {
    desk.now += 60 * DAY;
    for (const [who, own] of books) {
      look(who, own);
      readLetters(who, own);
      expect([own.kinds > 10, own.faults]).toEqual([true, []]);
    }
  });
});

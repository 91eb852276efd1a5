import { expect, test } from 'vitest';
import { plants } from '#content/battle/plants';
import { layersOf, missionLayers } from '#content/modes/missions';
import { seededRandom } from '#engine';
import { dayAt } from '#localserver/calendar';
import { earn } from '#localserver/missions/earnings';
import { winsLayer } from '#localserver/missions/fightLayer';
import { EAwardType } from '#src/enums/EAwardType';
import { GoodsId } from '#src/enums/GoodsId';
import { summed } from '#src/framework/data/summed';
import { DAY, HOUR, MINUTE } from '#src/framework/data/TimeUtils';
import { Desk } from './Desk';

const SCHOOLS = [1, 2, 3, 4, 5];

/** The best five of a school. */
function team(school: number, quality = 1): number[] {
  const own = plants.filter((plant) => plant.school === school && plant.quality <= quality && plant.from === 'tree');
  const strength = ([attack, health]: readonly [number, number]): number => attack + health;
  const best = own.toSorted((a, b) => strength(b.strength) - strength(a.strength)).slice(0, 5);
  return best.map(({ id }) => id);
}

const wins = (school: number, layer: number, level: number, quality: number): boolean =>
  winsLayer(layersOf(school)[layer]!, team(school, quality), { level: () => level, runes: () => [] });

test('a new player can win the first layer of each mission, only the best plants win the last', () => {
  for (const school of SCHOOLS) {
    expect([wins(school, 0, 1, 1), wins(school, 14, 16, 3), wins(school, 14, 12, 3)], `mission ${school}`).toEqual([
      true,
      true,
      false,
    ]);
  }
  expect(new Set(missionLayers.map(({ background }) => background)).size).toBe(8);
});

test('a mission earns the same in one go as in many small parts', () => {
  const layer = layersOf(1)[9]!;
  const random = seededRandom(3);
  const begin = new Date(2026, 4, 20, 11, 40).getTime();
  const end = begin + 30 * DAY;
  const whole = earn(layer, begin, end, 'me');
  let [at, rest, rewards] = [begin, {}, [] as typeof whole.rewards];
  while (at < end) {
    const next = Math.min(end, at + 1 + Math.floor(random() * HOUR));
    const part = earn(layer, at, next, 'me', rest);
    [at, rest, rewards] = [next, part.rest, summed([...rewards, ...part.rewards])];
  }
  const byItem = (list: typeof rewards) =>
    Object.fromEntries(list.map((each) => [each.detailRewardType, each.rewardNum]));
  expect(byItem(rewards)).toEqual(byItem(whole.rewards));
  expect(byItem(whole.rewards)[EAwardType.GOLD]).toBe(30 * layer.reward[0]!.rewardNum);
});

test('a mission earns for twelve hours, and pays what its box shows once', async () => {
  const desk = new Desk();
  await desk.change(() => {
    desk.account('me', (account) => (account.userExpInfo.userRating = 6));
    const home = () => desk.ask('me', 'dispatchNew/homePageV1', {})!;
    const send = (type: number, ids: number[]) => desk.ask('me', 'dispatchNew/passLayersV1', { type, plantIds: ids });
    const ids = team(2);
    expect([home().unlockNum, home().maxHangUpHour, home().maxFastCount]).toEqual([2, 12, 3]);
    // Refused: a closed mission, plants of another school, the same plant twice, no plants, a plant that the player
    // doesn't own.
    const foreign = plants.find(({ quality, school }) => school === 2 && quality === 3)!.id;
    const refused = [send(3, ids), send(1, ids), send(2, [ids[0]!, ids[0]!]), send(2, []), send(2, [foreign])];
    expect(refused).toEqual([null, null, null, null, null]);
    expect(send(2, ids)).toEqual({ layers: 1, hangUpStartTime: desk.now });
    expect(desk.ask('me', 'dispatchNew/getRewardsV1', {})).toBeNull();

    desk.now += 12 * HOUR;
    const full = home().rewardMap[2]!;
    expect(full.find(({ detailRewardType }) => detailRewardType === EAwardType.GOLD)!.rewardNum).toBe(60);
    desk.now += 5 * HOUR;
    expect(home().rewardMap[2]).toEqual(full);
    const { diamonds, goldCoin } = desk.account('me');
    expect(desk.ask('me', 'dispatchNew/getRewardsV1', {})).toEqual({
      rewards: full,
      typeList: [2],
      hangUpStartTime: desk.now,
    });
    expect(desk.ask('me', 'dispatchNew/getRewardsV1', {})).toBeNull();
    expect(desk.account('me')).toMatchObject({ diamonds: diamonds + 1, goldCoin: goldCoin + 60 });

    // What a layer has brought stays when the next one is passed.
    desk.now += 6 * HOUR;
    desk.account('me', (account) => {
      for (const id of ids) account.userCardMap[id] = JSON.stringify({ id, level: 16, excessCardsNum: 0 });
    });
    const before = home().rewardMap[2];
    expect(send(2, ids)).toEqual({ layers: 2, hangUpStartTime: desk.now });
    expect(home().rewardMap[2]).toEqual(before);
  });
});

test('a full box keeps what it holds when the monthly card runs out before the claim', async () => {
  const desk = new Desk();
  await desk.change(() => {
    desk.account('me', ({ monthlyCardState, secrets, userExpInfo }) => {
      userExpInfo.userRating = 6;
      monthlyCardState.normalMCState = 1;
      // Bought an hour after midnight: the box is full only later on the card's last day.
      secrets.cardTimes[GoodsId.normalCard] = dayAt(desk.now).end + HOUR - 30 * DAY;
    });
    const gold = (): number =>
      desk
        .ask('me', 'dispatchNew/homePageV1', {})!
        .rewardMap[2]!.find(({ detailRewardType }) => detailRewardType === EAwardType.GOLD)!.rewardNum;
    const box = (begin: number): number[] => {
      desk.now = begin;
      desk.ask('me', 'dispatchNew/getRewardsV1', {});
      return [15, 40].map((hours) => {
        desk.now = begin + hours * HOUR;
        return gold();
      });
    };
    desk.ask('me', 'dispatchNew/passLayersV1', { type: 2, plantIds: team(2) });
    const begin = desk.now;
    expect(box(begin)).toEqual([75, 75]);
    // A new card, of which an hour is left when the next box begins: that one is no larger than without.
    desk.now = dayAt(desk.now).end - HOUR;
    desk.account('me', ({ secrets }) => (secrets.cardTimes[GoodsId.normalCard] = desk.now - 30 * DAY));
    desk.ask('me', 'dispatchNew/getRewardsV1', {});
    desk.now += 20 * HOUR;
    expect(gold()).toBe(60);
  });
});

test('a quick reward brings what it shows, takes its stamina at once, and comes three times a day', async () => {
  const desk = new Desk();
  await desk.change(() => {
    const show = () => desk.ask('me', 'dispatchNew/showFastRewardsV1', {})!.rewards;
    const take = () => desk.ask('me', 'dispatchNew/getFastRewardsV1', {});
    desk.account('me', (account) => (account.userExpInfo.userRating = 6));
    expect([show(), take()]).toEqual([[], null]);
    desk.ask('me', 'dispatchNew/passLayersV1', { type: 2, plantIds: team(2) });
    const shown = show();
    expect(shown.length).toBeGreaterThan(0);
    for (const fastCount of [1, 2, 3]) expect(take()).toEqual({ rewards: shown, fastCount });
    expect(desk.account('me').physicalStrengthData.userPhysicalStrength).toBe(30 - 3 * 3);
    desk.now += 5 * HOUR;
    expect(take()).toBeNull();
    desk.now += DAY;
    expect(take()).toMatchObject({ fastCount: 1 });
    desk.now += 5 * MINUTE;
    expect(desk.account('me').physicalStrengthData.userPhysicalStrength).toBe(28);
  });
});

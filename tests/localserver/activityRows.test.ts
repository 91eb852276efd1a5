import { expect, test } from 'vitest';
import { heroPlants, heroRewards, heroTasks } from '#content/rewards/activities/heroes';
import { rechargeTables } from '#content/rewards/activities/recharge';
import { slotsRows } from '#content/rewards/activities/slots';
import type { Account } from '#localserver/accounts/Account';
import type { Fields, RequestPath } from '#src/network/messages/requests/index';
import { newPlant } from '#src/player/record/ServerRecord';
import { visitor } from './visitor';

interface Claim {
  path: RequestPath;
  body: object;
  /** How often it can be taken. */
  times: number;
}
const each = <T>(rows: readonly T[], path: RequestPath, bodyOf: (row: T) => object, times = 1): Claim[] =>
  rows.map((row) => ({ path, body: bodyOf(row), times }));

const MANY = 99_999;
const [[hero = 0] = []] = heroPlants;
// Tables of the activity's first round.
const { rechargeConfig, rechargeTaskConfig, rechargeTaskRewardConfig } = rechargeTables[2];
const plants = { plantId: 4, selectIdMap: { 3: 20 } };

/** For each activity: how everything in it is earned, and what can be claimed then. */
const activities: readonly [name: 'heroes' | 'recharge' | 'slots', earn: (own: Account) => void, claims: Claim[]][] = [
  [
    'heroes',
    (own) => {
      const record = own.secrets.activities.heroes?.record;
      own.userCardMap[hero] = JSON.stringify(newPlant(hero, 16));
      if (record)
        Object.assign(record, { chosen: hero, progress: Object.fromEntries(heroTasks.map((row) => [row.type, MANY])) });
    },
    [
      ...each(
        heroRewards.filter(({ needStar }) => needStar >= 0),
        'activityOfUpStar/getHeroesRoadFreeRewardV1',
        ({ rewardId }) => ({ id: rewardId, cardId: hero }),
      ),
      ...each(heroTasks, 'activityOfUpStar/getHeroesRoadTaskRewardV1', ({ id }) => ({ id })),
    ],
  ],
  [
    'recharge',
    (own) => {
      const record = own.secrets.activities.recharge?.record;
      const tasks = rechargeTaskConfig.map(({ taskId: id }) => [
        id,
        { id, status: 0, ...record?.tasks[id], num: MANY },
      ]);
      if (record) Object.assign(record, { yuan: MANY, score: MANY, hasTrack: true, tasks: Object.fromEntries(tasks) });
    },
    [
      ...each(rechargeConfig, 'activity/getRechargeRewardV1', ({ gearId: id }) => ({ id, ...plants })),
      ...each(rechargeTaskRewardConfig, 'activity/getTaskScoreRewardV1', ({ rewardId: id }) => ({ id, isBuy: false })),
      ...each(rechargeTaskRewardConfig, 'activity/getTaskScoreRewardV1', ({ rewardId: id }) => ({ id, isBuy: true })),
      ...each(rechargeTaskConfig, 'activity/getTaskRewardV1', ({ taskId: id }) => ({ id }), 3),
    ],
  ],
  [
    'slots',
    (own) => {
      const record = own.secrets.activities.slots?.record;
      own.diamonds = MANY;
      if (record) record.earned = slotsRows.length;
    },
    each([0], 'commercialActivity/xsDiamondsDrawDiamondsV1', () => ({}), slotsRows.length),
  ],
];

test.each(activities)(
  'every reward of %s can be claimed as often as its table row says, and only while the activity runs',
  async (name, earn, claims) => {
    const { account, ask, desk, roundOf } = await visitor();
    const take = ({ body, path }: Claim) => ask(path, body as Fields<typeof path>);
    const [first, second] = [roundOf(name), roundOf(name, 2)];
    const refused: Claim[] = [];
    const expectNothing = async (when: number) => {
      desk.now = when;
      for (const claim of claims) expect(await take(claim), `${claim.path} ${JSON.stringify(claim.body)}`).toBeNull();
    };
    if (first.begin > desk.now) await expectNothing(first.begin - 1);
    for (const [i, claim] of claims.entries()) {
      desk.now = i % 2 ? first.end - 1 : Math.max(desk.now, first.begin);
      for (let turn = 0; turn <= claim.times; turn++) {
        await account(earn);
        if ((await take(claim)) !== null) continue;
        expect(turn, `${claim.path} ${JSON.stringify(claim.body)}`).toBe(claim.times);
        refused.push(claim);
      }
    }
    expect(refused).toEqual(claims);
    await expectNothing(first.end);
    await expectNothing(second.begin);
  },
);

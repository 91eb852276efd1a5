import { expect, test } from 'vitest';
import { counters } from '#localserver/accounts/holdings';
import { newAccount } from '#localserver/accounts/newAccount';
import { grantRewards, item } from '#localserver/accounts/rewards';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { changeRewardType } from '#src/framework/data/rewards';
import { playerWorld } from './fixture';

test('a reward changes the page’s record as it changes the server’s', async () => {
  const account = newAccount(0);
  const { user } = await playerWorld({ server: structuredClone(account), upper: { gameMgr: { addLvUpNum() {} } } });
  // How many plants the player may still choose, the page asks the server.
  const counted = [...counters].flatMap(([id, field]) => (field.startsWith('selfSelect') ? [] : id));
  const { card, emote, skin, talent } = ERewardTypes;
  const rewards = [
    ...[...counted, EAwardType.PLAYEXP].map((id) => item(id, 300)),
    ...[card, emote, skin, talent].map((rewardType) => ({ rewardType, detailRewardType: 31, rewardNum: 3 })),
  ];
  grantRewards(account, rewards);
  user.batchUpdateCurrency(changeRewardType(rewards));
  expect(user.getServerData()).toMatchObject({ ...account, secrets: {} });
});

import { expect, test } from 'vitest';
import { raffleRows } from '#content/rewards/raffle';
import { newAccount } from '#localserver/accounts/newAccount';
import { countRun, countVictory, raffleOf, raffleState, takeRaffleReward } from '#localserver/accounts/raffle';

test('victories count from the fourth run on, and the second track opens after the first', () => {
  const account = newAccount(0);
  for (let run = 0; run < 3; run++) {
    countVictory(account);
    countRun(account);
  }
  expect(raffleState(account).flRaffleTicketActivityProgress).toBe(0);
  for (let i = 0; i < 10; i++) countVictory(account);
  const take = (id: number) => takeRaffleReward(account, id)?.detailRewardType ?? null;
  expect([take(1), take(1), take(2), take(101)]).toEqual([30, null, null, null]);
  raffleOf(account).wins = 100;
  for (const { id } of raffleRows.filter(({ type }) => type === 1)) take(id);
  expect(raffleState(account)).toMatchObject({ flRaffleTicketActivityType: 2, flRaffleTicketActivityProgress: 0 });
  raffleOf(account).wins = 10;
  expect(take(101)).toBeNull();
  raffleOf(account).isPaid = true;
  expect(take(101)).toBe(30);
});

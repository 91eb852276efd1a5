import { expect, test, vi } from 'vitest';
import { ActionPlant } from '#src/enums/ActionPlant';
import { BattleResult } from '#src/network/messages/requests/cup';
import { SkipState } from '#src/network/messages/requests/pve';
import { folder, localServer } from './client';

const unit = (buffHp: number) => ({ id: ActionPlant.nut, index: 0, star: 1, eatSelfNum: 0, buffHp, buffAtt: buffHp });
const noBonus = { lucidumAddAttNum: 0, bwcAddHPNum: 0, mandelaAddAttNum: 0 };

test('the server fights out an endless run, and its last fight can be played', async () => {
  const dataDir = folder();
  const server = await localServer({ dataDir });
  const me = server.player();
  await me.login();
  await me.ask('pve/startBattleV1', {});
  const skip = (hp: number) => me.ask('pve/endlessSkipV1', { lineup: [unit(hp)] as never, otherData: noBonus });
  expect(await skip(5)).not.toMatchObject({ error: 0 });
  const won = { robotId: '', endless: false, battleResult: BattleResult.win, plantIds: [] };
  for (let i = 0; i < 10; i++) await me.ask('cup/roundSettlementV1', won);
  await me.ask('pve/entryEndlessV1', { multipleReward: false });
  const state = () => me.ask('pve/getEndlessSkipResultV1', {});
  expect(await state()).toMatchObject({ error: 0, skipState: SkipState.none });

  expect(await skip(200_000)).not.toMatchObject({ error: 0 });
  expect(await skip(60_000)).toMatchObject({ error: 0 });
  await vi.waitFor(async () => expect(await state()).toMatchObject({ skipState: SkipState.done }), 500_000);
  const { skipResult } = await state();
  expect(skipResult!.action_list.length).toBeGreaterThan(2);
  // The floor that is being fought is left to the player, all others before that fight are won.
  const { roundsIndex } = skipResult!;
  expect(roundsIndex).toBeGreaterThan(2);
  // Asking once more keeps the result.
  expect(await skip(60_000)).toMatchObject({ error: 0 });
  expect(await state()).toMatchObject({ skipState: SkipState.done });
  // The player already has the fight, and plays it whatever becomes of the server.
  await server.close();
  me.address = (await localServer({ dataDir })).address;
  const reach = (roundNum: number) => me.ask('pve/syncEndlessRoundV2', { roundNum });
  expect(await reach(roundsIndex + 1)).not.toMatchObject({ error: 0 });
  expect(await reach(roundsIndex - 1)).toMatchObject({ error: 0 });
  expect(await reach(roundsIndex)).toMatchObject({ error: 0 });
});

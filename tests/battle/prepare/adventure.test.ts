import { expect, test } from 'vitest';
import { NomalGamePlay } from '#src/battle/prepare/NomalGamePlay';
import { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import { preparation } from './fixture';

const { won, lost } = RoundResult;
const wins = (count: number): RoundResult[] => Array<RoundResult>(count).fill(won);

test.each([
  ['goes on in the shop', { roundData: [...wins(3), lost], lifeNum: 5 }, 9, 'shop'],
  ['ends with the last life', { roundData: wins(3), lifeNum: 0 }, 9, 'over'],
  ['ends with the tenth win', { roundData: wins(10), lifeNum: 5 }, 9, 'over'],
  ['of a new player ends with the fourth', { roundData: wins(4), lifeNum: 5 }, 2, 'over'],
  ['of an old one goes on after it', { roundData: wins(4), lifeNum: 5 }, 5, 'shop'],
])('a run %s', async (_what, run, runs, next) => {
  const made = await preparation({ row: ['nut'], runs });
  const panel = made.panel as NomalGamePlay;
  gg.gameMgr.roundData = run.roundData;
  gg.gameMgr.subLifeNum(gg.gameMgr.getLifeNum() - run.lifeNum);
  expect(panel).toBeInstanceOf(NomalGamePlay);
  const went: string[] = [];
  panel._backToShopView = () => void went.push('shop');
  gg.gameMgr.nomalGameShowOver = async () => void went.push('over');
  panel.showReusltPanel({ type: won, failLose: 0 });
  expect(went).toEqual([next]);
});

test('after a round the player is back in his shop, with nothing over it', async () => {
  const made = await preparation({ row: ['nut', 'hg'], run: { roundData: [won], tempRoundData: [won] } });
  made.panel.mainNode.active = false;
  (made.panel as NomalGamePlay)._backToShopView();
  await made.run(8);
  expect([made.panel.mainNode.active, made.battle.getIsOnBeiZhan()]).toEqual([true, true]);
  made.panel.onStartClick(false);
  await made.run(2);
  expect(made.panel.isOnFight()).toBe(true);
});

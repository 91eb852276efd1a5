import { expect, test } from 'vitest';
import { buffSheet } from '#content/battle/buffCards';
import { plants } from '#content/battle/plants';
import { ActionPlant } from '#src/enums/ActionPlant';
import { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import { runWorld } from '../run/fixture';

const { drawn, lost, won } = RoundResult;
const cards = Object.fromEntries(plants.map(({ key }) => [ActionPlant[key], 3]));

/** All that blessings change of a run. */
const stateOf = (): unknown => {
  const { battle, buffCardDataArr } = gg.gameMgr;
  const { left } = battle;
  return structuredClone({
    held: battle.buffCards.buffCardArr.map(({ buffData }) => buffData),
    saved: buffCardDataArr,
    free: left.shopPlants.map(({ isFree }) => isFree),
    prices: [left.foodPrice, left.refreshPrice()],
    cans: left.guanTouFoods.map((can) => can?.name ?? null),
    numbers: [gg.gameMgr.getJBNum(), gg.gameMgr.getLifeNum(), gg.userMgr.continuousWinCount_damanguan],
  });
};

test.each(buffSheet.map(({ buffid, buffname }) => [buffname, buffid]))(
  '%s goes through a run and its saves, and leaves nothing behind',
  async (_name, buffid) => {
    const first = await runWorld({ cards });
    let { hub, play, stored } = first;
    hub.resetGameData();
    first.stand(['nut', 'hg', null, null, null]);
    hub.battle.left.refreshShop();
    hub.subLifeNum(5);
    const plain = JSON.stringify(stateOf());
    hub.battle.buffCards.addBuff(buffid);
    expect(JSON.stringify(stateOf())).not.toBe(plain);

    for (const result of [won, lost, won, won, won, drawn]) {
      hub.subJBNum({ subNum: -30 });
      const { left } = hub.battle;
      left.buyPlant(0, 2);
      left.feed(0, 0);
      for (let i = 0; i < 4; i++) left.buyRefresh();
      play(3);
      hub.endPreparation(false, () => {});
      play(2);
      hub.endRound(result);
      hub.backToShop();
      const state = stateOf();
      hub.leaveBattle();
      ({ hub, play, stored } = await runWorld({ cards, save: stored() }));
      hub.resetGameData(null, null, gg.userMgr.getGameData());
      expect(stateOf()).toEqual(state);
    }

    hub.battle.buffCards.clearAllBuffCard();
    expect([hub.buffCardDataArr, hub.battle.buffCards.buffCardArr, gg.userMgr.continuousWinCount_damanguan]).toEqual([
      [],
      [],
      0,
    ]);
  },
);

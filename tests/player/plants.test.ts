import { expect, test } from 'vitest';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { owned, playerWorld } from './fixture';

const plants: Record<number, [number, number]> = { 1: [1, 1], 2: [1, 1], 3: [1, 2], 4: [2, 1], 5: [2, 99] };

test('an update without data never takes the stars of an owned plant', async () => {
  const { user, events } = await playerWorld({ server: owned({ 1: 6 }), plants });
  user.updateMyPlantData(1, null);
  expect(user.getMyPlant(1)).toMatchObject({ level: 6 });
  user.updateMyPlantData(1, { id: 1, level: 7, excessCardsNum: 3 });
  expect(user.getMyPlant(1)).toEqual({ id: 1, level: 7, excessCardsNum: 3 });
  expect(events).toContain('Card_GetUpudate');
  // called directly, it overwrites the record
  user._addMyPlant(1, null);
  expect(user.getMyPlant(1)).toEqual({ id: 1, level: 1, excessCardsNum: 0 });
});

test('trial and rented plants stand in for weaker ones in some modes, and are never stored', async () => {
  const { user } = await playerWorld({
    server: owned({ 1: 5, 2: 2 }),
    plants,
    upper: {
      pvp: {
        editor_isTryPlant: (_id, own) => !own || own.level - 1 < 3,
        editor_getTryUseStarLevel: () => 3,
      },
      market: { plantIsBorrow: (id) => id < 4, getBorrowPlantStarLevel: () => 4 },
    },
  });
  const levels = (mode: GAMEMODE) => {
    gg.gameMgr.setGameMode(mode);
    return [1, 2, 4].map((id) => user.getMyPlant(id)?.level);
  };
  expect(levels(GAMEMODE.nomal)).toEqual([5, 2, undefined]);
  expect(levels(GAMEMODE.pvp)).toEqual([5, 4, 4]);
  expect(levels(GAMEMODE.chanllenge)).toEqual([5, 4, undefined]);
  user.checkTeamRankChange();
  expect(user.getTeamData(1)).toEqual([1, 2]);
  gg.gameMgr.setGameMode(GAMEMODE.pvp);
  user.addPlantCards(2, 1);
  gg.gameMgr.setGameMode(GAMEMODE.nomal);
  expect(user.getMyPlant(2)).toEqual({ id: 2, level: 2, excessCardsNum: 1 });
});

/** The numbers of finished runs at which the answer is true. */
function runsWhile(answer: () => boolean): number[] {
  return [5, 6, 7, 8, 9, 10].filter((runs) => {
    gg.userMgr.data.roundAllNum = runs;
    return answer();
  });
}

test.each([
  { playing: true, needToOver: false },
  { playing: false, needToOver: true },
])('lent plants and shop boosts last for a number of runs: %o', async (progress) => {
  const { user } = await playerWorld({ save: { roundAllNum: 7 }, mode: GAMEMODE.nomal, plants });
  gg.gameMgr.isPlaying = () => progress;
  user.putToTimePlantCard(3, 2);
  expect(runsWhile(() => user.isMyHavePlant(3))).toEqual([8, 9]);
  user.delTimePlantCard();
  expect([user.getAllTimeCard(), gg.gameMgr.isHaveExpireTimeCard(3)]).toEqual([{}, true]);

  user.data.roundAllNum = 5;
  user.putBuyGuoOffRefres(4);
  user.putBuyPlantRefreshOff(3, 1);
  user.putBuyPlantRefreshOff(3, 9);
  expect(runsWhile(() => user.getBuyGuoRefreshOff(4))).toEqual([5, 6, 7]);
  expect(runsWhile(() => user.getBuyPlantRefreshOff(3))).toEqual([5]);
});

test('a fruit that is bought when its last boosts have just ended gets new ones', async () => {
  const { taozi } = ActionPlant;
  const { user } = await playerWorld({ save: { roundAllNum: 5 } });
  user.putBuyPlantRefreshOff(taozi);
  user.data.roundAllNum = 8;
  user.putBuyPlantRefreshOff(taozi);
  expect([user.getBuyPlantRefreshOff(taozi), user.getBuyGuoRefreshOff(taozi)]).toEqual([true, true]);
});

test('a new avatar frame is announced once', async () => {
  const { user } = await playerWorld();
  const answers = [['1'], ['1'], ['1', '4'], ['4']].map((frames) => user.isPlayerGetNewAvatarFrame(frames));
  expect(answers).toEqual([true, false, true, false]);
});

test('skins and runes are found by their id, whether that is a number or a text', async () => {
  const { user } = await playerWorld({ server: { skinIds: ['12'], userCardsRuneInfo: { 3: ['7', '12', '12'] } } });
  expect([user.IsHavePlantSkin(12), user.IsHavePlantSkin(13)]).toEqual([1, 0]);
  user.deletUserCardRune(3, 12);
  user.addUserCardRune(4, 9);
  expect([user.getUserCardRune(3), user.getUserCardRune(4), user.getUserCardRune(5)]).toEqual([['7', '12'], [9], null]);
});

import { expect } from 'vitest';
import { ActionPlant } from '#src/enums/ActionPlant';
import { browserTest } from '#tests/kit/browser';
import { WEAK } from './opponents';
import { openVeteran } from './veteran';

const { apple, banana, ganzhe, hg, pugongying, strawberry, syc, tomato, yingtao } = ActionPlant;
const owned = [strawberry, apple, banana, yingtao, ganzhe, syc, pugongying, tomato];
/** All of the first tier, which gives six to a team. */
const team = [apple, banana, yingtao, ganzhe, syc, pugongying];
const onTrial = hg;

/** Gold that is enough for one star, but not for the next. */
const GOLD = 150;
const REFRESHES = 9;

const record = (id: number) => [id, JSON.stringify({ id, level: 1, excessCardsNum: id === strawberry ? 50 : 0 })];

browserTest('a player raises a plant, changes and chooses a team, and a run offers only its plants', async (open) => {
  const owns = { goldCoin: GOLD, userCardMap: Object.fromEntries(owned.map(record)) };
  const { account, errors, player } = await openVeteran(open, undefined, owns);
  await player.tap('MainUI/btnCardView', 'CultivateNew/_plants/content/0/cards/0', 'cultivateInfo/btnUpgrade');
  await player.tap('cultivateUpgradeTip/_hint');
  // On a busy machine the message may be gone before anybody could begin to look.
  await Promise.all([player.reads('notice', '金币不足'), player.tap('cultivateInfo/btnUpgrade')]);
  await player.tap('cultivateInfo/_btClose', 'CultivateNew/_btClose');

  await player.page.evaluate((id) => window.gg.userMgr.putToTimePlantCard(id, 1), onTrial);
  await player.tap('MainUI/btnMaoXian', 'Adventure/_btTeamEditor');
  await player.tap('teamEditorChoose/_btTeam#2', 'teamEditorChoose/_btEdit');
  await player.tap('teamEditorEdit/_slots/0', 'teamEditorEdit/_btClose');
  await player.reads('nomalTipWIndow', '队伍尚未编辑完毕');
  await player.tap('nomalTipWIndow/rightButton', 'teamEditorEdit/_pool/content/0/_line/6', 'teamEditorEdit/_btSave');
  await player.tap('teamEditorEdit/_btClose', 'teamEditorChoose/_btSwitchTeam', 'teamEditorChoose/_btClose');
  // A lost fight would bring offers of help.
  await player.set({ luck: 0.1 });
  await player.startRun();
  await player.tap('perfectView/_btClose');
  await player.buy(0);
  await player.meet(WEAK);
  await player.set({ pace: 64 });
  await player.tap('GameView/startBtn', 'enoughView/_btNo');
  await player.sees('GameView/gameFightComInstanNode');
  await player.sees('GameView/startBtn');
  const offered = new Set<string | null>();
  for (let i = 0; i < REFRESHES; i++) {
    await player.set({ luck: (i + 0.5) / REFRESHES });
    await player.tap('GameView/refreshBtn');
    for (const offer of (await player.run()).shop) offered.add(offer);
  }
  expect([...offered].map(Number).sort()).toEqual([...team, onTrial].sort());

  const { goldCoin, userCardMap } = await account();
  expect([goldCoin, JSON.parse(userCardMap[strawberry]!).level]).toEqual([50, 2]);
  expect(errors).toEqual([]);
});

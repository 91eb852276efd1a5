import { expect } from 'vitest';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { browserTest } from '#tests/kit/browser';

browserTest(
  'a page that is reloaded in the middle of a purchase finds the run again, and what was paid for',
  async (open) => {
    const { page, errors } = await open({ path: '?player=keptRun' });
    // The code of battles comes a moment after the lobby.
    const inLobby = () =>
      page.waitForFunction(
        () =>
          window.gg?.panelRouter.getShowPanel().includes('resMainUI/prefabs/MainUI') && window.gg.gameMgr.hasBattles(),
      );
    await inLobby();
    await page.evaluate(
      ([mode, eventTime]) => {
        const hub = window.gg.gameMgr;
        hub.setGameMode(mode);
        hub.resetGameData();
        hub.battle.setRow([{ name: 'hg' }, { name: 'apple' }], true);
        hub.subJBNum({ subNum: 3 });
        hub.battle.PlantEvent({ eventTime, plant: hub.battle.getAllPlants()[1] });
      },
      [GAMEMODE.nomal, SkillTime.TeamOneBorn] as const,
    );
    await page.reload();
    await inLobby();
    const found = await page.evaluate((mode) => {
      const { gameMgr: hub, userMgr } = window.gg;
      hub.setGameMode(mode);
      const { playing } = hub.isPlaying();
      hub.resetGameData(null, null, userMgr.getGameData());
      const strengths = hub.battle.getAllPlants().map((unit) => unit && [unit.name, unit._platData.tempData.att > 0]);
      return [playing, hub.getJBNum(), ...strengths.slice(0, 2)];
    }, GAMEMODE.nomal);
    expect(found).toEqual([true, 6, ['hg', false], ['apple', true]]);
    expect(errors).toEqual([]);
  },
);

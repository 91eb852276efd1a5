import { expect, test } from 'vitest';
import { cardConfig } from '#content/battle/plantSheets';
import { Label } from '#engine';
import { PlantCategories } from '#src/enums/team';
import { PVPMgr } from '#src/features/modes/rooms/PVPMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { newPlant } from '#src/player/record/ServerRecord';
import { plug } from '#src/upper/index';
import { gameServer } from '#tests/kit/gameServer';
import { servedWorld } from '#tests/kit/servedWorld';
import { playerWorld } from '#tests/player/fixture';

const plantOf = (school: PlantCategories) => cardConfig.find(({ type }) => type === school)!.id;

test('a season can lend the neutral plants, and their team goes when it lends others', async () => {
  const own = newPlant(plantOf(PlantCategories.Guo), 1);
  const { server, user } = await playerWorld({ server: { userCardMap: { [own.id]: JSON.stringify(own) } } });
  const { Inst: mgr } = PVPMgr;
  plug({ pvp: mgr });
  const neutral = plantOf(PlantCategories.Other);
  const home = gameServer(() => vq_common.servertime.now).answer('pvp/homePageV1', {});
  const isLent = async (pvpCardTrialType: number, pvpCardTrialEndTime: number) => {
    server.answer('pvp/homePageV1', { ...home, pvpCardTrialType, pvpCardTrialEndTime });
    await mgr.requestPVPHomePage();
    return mgr.editor_isTryPlant(neutral, null);
  };
  // The player looks at the other teams before the season is known.
  user.checkTeamConfigNumChange();
  expect(await isLent(PlantCategories.Other, 9)).toBe(true);
  // The player's own plant is only replaced if it is weaker.
  expect([1, 16].map((level) => mgr.editor_isTryPlant(neutral, newPlant(neutral, level)))).toEqual([true, false]);
  expect(user.teamTryUseData).toContain(neutral);
  expect(await isLent(PlantCategories.Guo, 9)).toBe(false);
  expect(user.hasTrialTeam).toBe(false);
  expect(await isLent(0, 0)).toBe(false);
});

test('plants gained since the last visit to the lobby join the trial team there', async () => {
  await servedWorld({ own: (account) => (account.userMaxCupNum = 2000) });
  await PVPMgr.Inst.requestPVPHomePage();
  const [known, gained] = gg.userMgr.getCardByRank(1);
  gg.userMgr.teamTryUseData = [known!];
  await PVPMgr.Inst.lookAtSeason();
  expect(gg.userMgr.teamTryUseData).toContain(gained);
});

test('a score that reaches another band fills the first one, and then begins the next', async () => {
  const { open, run } = await servedWorld();
  const { Inst: mgr } = PVPMgr;
  await Promise.all([mgr.getPvpConfig(), mgr.requestPVPHomePage()]);
  mgr.pvpPlayerData!.pvpScore = 120;
  const home = await open(PanelConfigs.pvpView, { oldScore: 80, fromMainUI: false });
  const score = home.descendant('_segment')!.need('place/score').needComponent(Label);
  const seen = [];
  for (const seconds of [0.1, 1.1, 1]) {
    await run(seconds);
    seen.push(Number(score.text));
  }
  expect(seen[0]).toBe(80);
  expect(Math.abs(seen[1]! - 99)).toBeLessThan(4);
  expect(seen[2]).toBe(120);
});

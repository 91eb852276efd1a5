import { expect, test, vi } from 'vitest';
import { robots } from '#content/modes/robots';
import type { GamePlay } from '#src/battle/prepare/GamePlay';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { makePhysicalStrength } from '#src/player/record/ServerRecord';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { panelWorld } from '#tests/kit/panelWorld';
import { owned } from '#tests/player/fixture';
import { preparation } from './fixture';

const { won } = RoundResult;
const { GameView, gameLoad, mainUiPanel } = PanelConfigs;
const { apple, corn, hg, nut, xrq } = ActionPlant;

test('a run left before anything was bought restarts with the same shop, and costs no stamina again', async () => {
  const { run, server, user } = await panelWorld({
    save: { dVer: '2.0.0', roundAllNum: 9, guide: [GUIDETYPE.FRISTENTER, GUIDETYPE.NEWUSER] },
    server: {
      ...owned({ [apple]: 1, [corn]: 1, [hg]: 1, [nut]: 1, [xrq]: 1 }),
      physicalStrengthData: { ...makePhysicalStrength(), userPhysicalStrength: 20 },
    },
  });
  server.answer('config/getRobotConfigV1', { robotConfig: robots });
  // Modules take real time to load, and so do curtains.
  for (const panel of [GameView, gameLoad, mainUiPanel]) await gg.panelRouter.loadAsync(panel);
  gg.tzUtils.showCommonAni = (_isOpen, done) => done?.();
  const enter = async () => {
    gg.gameMgr.setGameMode(GAMEMODE.nomal);
    ViewMgr.Inst.goGame();
    await run(2);
    await vi.dynamicImportSettled();
    await run(2);
    return [user.TL, ...gg.gameMgr.battle.left.shopPlants.map(({ plantData }) => plantData?.action)];
  };
  const first = await enter();
  expect(first).toEqual([15, expect.any(Number), expect.any(Number), expect.any(Number)]);
  ViewMgr.Inst.backMain();
  await run(2);
  expect(await enter()).toEqual(first);
});

test('a run left between fight and shop resumes with the skills that act as a preparation begins', async () => {
  const { battle, run } = await preparation({
    row: ['sunFlower'],
    run: { isPreparationDue: true, roundData: [won], tempRoundData: [won] },
  });
  await run(3);
  expect([battle.isActionBegin(), gg.gameMgr.isPreparationDue]).toEqual([false, false]);
  expect(gg.gameMgr.getJBNum()).toBeGreaterThan(10);
});

test.each([
  ['has given the run up', 'nomalGameAbandon', (panel: GamePlay) => (panel as unknown as Leaving)._abandon()],
  ['has started the fight', 'endPreparation', (panel: GamePlay) => panel.onStartClick(true)],
] as const)(
  'the screen takes touches again when the preparation closes after the player %s',
  async (_what, name, act) => {
    const { panel, run } = await preparation({ row: ['nut'] });
    const asked = vi.spyOn(gg.gameMgr, name).mockImplementation(() => {});
    act(panel);
    const seen = [gg.tzUtils.isBlocked()];
    gg.panelRouter.hide({ panel: GameView });
    const answered = asked.mock.calls[0]!.find((parameter) => typeof parameter === 'function') as () => void;
    answered();
    await run(0.1);
    expect([...seen, gg.tzUtils.isBlocked()]).toEqual([true, false]);
  },
);

interface Leaving {
  _abandon(): void;
}

import { vi } from 'vitest';
import type { GamePlay } from '#src/battle/prepare/GamePlay';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE } from '#src/enums/run';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RunSave } from '#src/player/record/RunSave';
import { lineup, type UnitSpec } from '#tests/kit/fight';
import { panelWorld } from '#tests/kit/panelWorld';

interface Preparation {
  row?: readonly UnitSpec[];
  /** How many adventures the player has finished. */
  runs?: number;
  run?: Partial<RunSave> | Record<string, unknown>;
  save?: object;
  server?: object;
}

/** Opens the preparation of an adventure that was begun earlier. */
export async function preparation({ row = [], runs = 9, run, save, server }: Preparation = {}) {
  const kept = { plantLeftData: lineup(row), roundData: [], tempRoundData: [], lifeNum: 9, jbNum: 10, ...run };
  const world = await panelWorld({
    mode: GAMEMODE.nomal,
    save: { dVer: '2.0.0', roundAllNum: runs, guide: [GUIDETYPE.NEWUSER], gameData: kept, ...save },
    server,
  });
  void CultivateMgr.Inst;
  // Curtains are modules, which take real time to load.
  Object.assign(gg.tzUtils, { showCommonAni1: (_isOpen: boolean, done?: () => void) => done?.() });
  const node = await world.open(PanelConfigs.GameView);
  // The preparation also loads the fight's code, as a module.
  await vi.dynamicImportSettled();
  await world.run(0.2);
  return { ...world, node, panel: gg.gameMgr.getGamePlayCom() as unknown as GamePlay, battle: gg.gameMgr.battle };
}

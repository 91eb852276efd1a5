import { vi } from 'vitest';
import { serverTables as tables } from '#content/serverTables';
import { sheets } from '#content/sheets';
import { instantiate, type Node, type NodeSpec, type Picture } from '#engine';
import { GameMgr } from '#src/battle/run/GameMgr';
import { settled } from '#src/engine/headless/Headless';
import { gg } from '#src/framework/gg';
import { Preload } from '#src/framework/loading/Preload';
import { buildRoot } from '#src/framework/root';
import type { UserMgr } from '#src/player/UserMgr';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { Card_Level_Config } from '#src/tables/configs';
import { headless } from '#tests/kit/headless';

/**
 * The game's tables and a player, as far as a card reads them. Pictures come at once, or one by one when `late`.
 */
export function cardWorld({ player = {}, late = false }: { player?: Partial<UserMgr>; late?: boolean } = {}) {
  const game = headless();
  buildRoot();
  gg.gameMgr = new GameMgr();
  gg.gameMgr.allConfigData = tables;
  player.getMyPlant ??= () => null;
  gg.userMgr = player as UserMgr;
  Card_Level_Config.InitDataWith(sheets.Card_card);

  const asked = new Map<string, (picture: Picture | null) => void>();
  const pictureOf = (path: string): Picture => ({ path, width: 10, height: 10 });
  vi.spyOn(Preload.instance, 'getCachReslPic').mockImplementation((path) =>
    late ? new Promise((resolve) => asked.set(path, resolve)) : Promise.resolve(pictureOf(path)),
  );
  /** Panels that were opened, with their data. */
  const opened: { path: string; data: unknown }[] = [];
  vi.spyOn(ViewMgr.Inst, 'showResViewWindow').mockImplementation((panel, _shown, data) => {
    opened.push({ path: panel.prefabPath, data });
  });

  return {
    game,
    opened,
    put: (spec: NodeSpec): Node => game.root.addChild(instantiate(spec)),
    /** Lets the picture whose path ends so arrive. */
    async arrive(ending: string): Promise<void> {
      const path = [...asked.keys()].find((key) => key.endsWith(ending));
      if (!path) throw new Error(`nobody asked for ${ending}, but for ${[...asked.keys()]}`);
      asked.get(path)?.(pictureOf(path));
      await settled();
    },
  };
}

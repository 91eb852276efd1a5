import { services } from '#engine';
import type { OwnCards, World } from '#src/battle/core/World';
import { kinds } from '#src/battle/plants/kinds';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { upper } from '#src/upper/index';
import type { GameMgr } from './GameMgr';
import { tellNews } from './news';
import { plantTool } from './plantTool';
import { customer, practice } from './shopWorld';

/** The game around a battle: its tables, the player's cards, and the run. */
export function gameWorld(hub: GameMgr): World {
  const tool = plantTool();
  return {
    random: () => services.random(),
    tables: tool.tables,
    tool,
    kinds,
    cards,
    run: hub,
    customer,
    practice,
    get shopTalent() {
      return upper.talents;
    },
    tell: (what, ...facts) => tellNews(hub, what, ...facts),
  };
}

const cards: OwnCards = {
  level(unitId, mode, recordStar = 1) {
    const own = gg.userMgr.getMyPlant(unitId);
    const isOnTrial = mode === GAMEMODE.pvp && upper.pvp.editor_isTryPlant(unitId, own);
    return isOnTrial ? recordStar : (own?.level ?? 0);
  },
  skin: (unitId) => gg.userMgr.getCurrPlantSkin(unitId),
  runes: (unitId) => (gg.userMgr.getUserCardRune(unitId) ?? []).flatMap((id) => cards.rune(Number(id)) ?? []),
  rune: (incrementId) => RuneMgr.INST.getRuneByIncrementId(incrementId),
  isInTeam: (unitId) => gg.userMgr.isExistTeam(unitId, gg.gameMgr.getGameMode()),
  isTimeCard: (unitId) => gg.userMgr.isHaveTimeCard(unitId),
};

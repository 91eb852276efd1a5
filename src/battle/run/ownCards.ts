import type { OwnCards } from '#src/battle/core/World';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { upper } from '#src/upper/index';

/** What the player has of each unit, for battles as for screens. */
export const ownCards: OwnCards = {
  level(unitId, mode, recordStar = 1) {
    const own = gg.userMgr.getMyPlant(unitId);
    const isOnTrial = mode === GAMEMODE.pvp && upper.pvp.editor_isTryPlant(unitId, own);
    return isOnTrial ? recordStar : (own?.level ?? 0);
  },
  skin: (unitId) => gg.userMgr.getCurrPlantSkin(unitId),
  runes: (unitId) => (gg.userMgr.getUserCardRune(unitId) ?? []).flatMap((id) => ownCards.rune(Number(id)) ?? []),
  rune: (incrementId) => RuneMgr.INST.getRuneByIncrementId(incrementId),
  isInTeam: (unitId) => gg.userMgr.isExistTeam(unitId, gg.gameMgr.getGameMode()),
  isTimeCard: (unitId) => gg.userMgr.isHaveTimeCard(unitId),
};

import { services } from '#engine';
import { battleTables } from '#src/battle/core/tables';
import type { BattleTables, OwnCards, World } from '#src/battle/core/World';
import { kinds } from '#src/battle/plants/kinds';
import { PlantTool } from '#src/battle/units/PlantTool';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import * as configs from '#src/tables/configs';
import { serverTables } from '#src/tables/server/index';
import { upper } from '#src/upper/index';
import type { GameMgr } from './GameMgr';
import { tellNews } from './news';

/** The game around a battle: its tables, the player's cards, and the run. */
export function gameWorld(hub: GameMgr): World {
  const tables = gameTables();
  return {
    random: () => services.random(),
    tables,
    tool: new PlantTool(tables, cards),
    kinds,
    cards,
    run: {
      getRound: () => hub.getRound(),
      getRoundConfig: (round) => hub.getRoundConfig(round),
      getJBNum: () => hub.getJBNum(),
      subJBNum: (change) => hub.subJBNum(change),
      addShopPlantBuff({ hp, att }) {
        hub.addShopPlantBuff.hp += hp;
        hub.addShopPlantBuff.att += att;
      },
      countCape: () => void hub.refreshPiFengOffData[1]++,
      isTriggerCannedMaster: () => upper.talents.isTriggerCannedMaster(),
      save: (isWithRow) => hub.saveBattle(isWithRow),
    },
    tell: (what, ...facts) => tellNews(hub, what, ...facts),
  };
}

function gameTables(): BattleTables {
  const sheets = {
    Card_card: configs.Card_Level_Config.GetDataList(),
    cardSkill_cardSkill: configs.cardSkill_Config.GetDataList(),
    cardTalent_cardTalent: configs.cardTalent_Config.GetDataList(),
    Fightitem_fight: configs.fight_Config.GetDataList(),
    Bossskill_Card_Level: configs.Bossskill_Config.GetDataList(),
    buff_buff: configs.buff_Config.GetDataList(),
    cardEnergy_cardEnergy: configs.cardEnergy_Config.GetDataList(),
    cardHelp_cardHelp: configs.cardHelp_Config.GetDataList(),
  };
  return battleTables(sheets, { ...RuneMgr.INST.rows, skins: serverTables.allConfigData?.skinConfig });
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

import { type BattleSheets, battleTables } from '#src/battle/core/tables';
import { PlantTool } from '#src/battle/units/PlantTool';
import { gg } from '#src/framework/gg';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import * as configs from '#src/tables/configs';
import { serverTables } from '#src/tables/server/index';
import { upper } from '#src/upper/index';

let tool: PlantTool | null = null;
let madeFrom: readonly unknown[] = [];

/** What the game's tables say of units, for battles as for screens. New tables bring a new one. */
export function plantTool(): PlantTool {
  const sheets: Required<BattleSheets> = {
    Card_card: configs.Card_Level_Config.GetDataList(),
    cardSkill_cardSkill: configs.cardSkill_Config.GetDataList(),
    cardTalent_cardTalent: configs.cardTalent_Config.GetDataList(),
    Fightitem_fight: configs.fight_Config.GetDataList(),
    Bossskill_Card_Level: configs.Bossskill_Config.GetDataList(),
    buff_buff: configs.buff_Config.GetDataList(),
    cardEnergy_cardEnergy: configs.cardEnergy_Config.GetDataList(),
    cardHelp_cardHelp: configs.cardHelp_Config.GetDataList(),
    Talent_Talent: configs.Talent_Config.GetDataList(),
    battle1V1Talent_battle1v1Talent: configs.battle1v1Talent_Config.GetDataList(),
    FightCard_FightCard: configs.FightCard_Config.GetDataList(),
    FightCardSkill_FightCardSkill: configs.FightCardSkill_Config.GetDataList(),
  };
  const rows = { ...RuneMgr.INST.rows, ...upper.tower.unitRows, skins: serverTables.allConfigData?.skinConfig };
  const sources = [...Object.values(sheets), ...Object.values(rows)];
  if (!tool || sources.some((table, i) => table !== madeFrom[i])) {
    madeFrom = sources;
    tool = new PlantTool(battleTables(sheets, rows), { level: (id) => gg.userMgr.getMyPlant(id)?.level ?? 0 });
  }
  return tool;
}

import { battleTables } from '#src/battle/core/tables';
import { PlantTool } from '#src/battle/units/PlantTool';
import { gg } from '#src/framework/gg';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import * as sheets from '#src/tables/configs';
import { serverTables } from '#src/tables/server/index';

let tool: PlantTool | null = null;
let madeFrom: readonly unknown[] = [];

/** What the game's tables say of the units, for battles as for screens. New tables bring a new one. */
export function plantTool(): PlantTool {
  const skins = serverTables.allConfigData?.skinConfig;
  const { runes, runeLevels } = RuneMgr.INST.rows;
  const sources = [sheets.Card_Level_Config.GetDataList(), skins, runes];
  if (!tool || sources.some((table, i) => table !== madeFrom[i])) {
    madeFrom = sources;
    const tables = battleTables(
      {
        Card_card: sheets.Card_Level_Config.GetDataList(),
        cardSkill_cardSkill: sheets.cardSkill_Config.GetDataList(),
        cardTalent_cardTalent: sheets.cardTalent_Config.GetDataList(),
        Fightitem_fight: sheets.fight_Config.GetDataList(),
        Bossskill_Card_Level: sheets.Bossskill_Config.GetDataList(),
        buff_buff: sheets.buff_Config.GetDataList(),
        cardEnergy_cardEnergy: sheets.cardEnergy_Config.GetDataList(),
        cardHelp_cardHelp: sheets.cardHelp_Config.GetDataList(),
      },
      { runes, runeLevels, skins },
    );
    tool = new PlantTool(tables, { level: (id) => gg.userMgr.getMyPlant(id)?.level ?? 0 });
  }
  return tool;
}

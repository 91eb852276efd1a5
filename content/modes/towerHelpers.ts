import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import type { FightCardRow } from '#src/tables/rows/index';

const towerHelpers = {
  tower_helpPear: ['鸭梨帮手', ActionPlant.pear],
  tower_helpSunFlower: ['向日葵帮手', ActionPlant.sunFlower],
  tower_helpLianPeng: ['莲蓬帮手', ActionPlant.lianpeng],
  tower_helpPitaya: ['火龙果帮手', ActionPlant.pitaya],
  tower_helpPapaya: ['木瓜帮手', ActionPlant.papaya],
  tower_helpGtMachine: ['罐头机帮手', ActionPlant.gtMachine],
  tower_helpBurnfruits: ['燃烧果帮手', ActionPlant.burnfruits],
  tower_helpSpider: ['蜘蛛草帮手', ActionPlant.spider],
  tower_helpBBSeed: ['百变种子帮手', ActionPlant.bbseed],
  tower_helpYouzi: ['柚子帮手', ActionPlant.youzi],
  tower_helpAgave: ['龙舌兰帮手', ActionPlant.agave],
} satisfies Partial<Record<PlantName, [name: string, plant: ActionPlant]>>;

export const towerHelperSheet: readonly FightCardRow[] = Object.entries(towerHelpers).map(([unit, [Card, SkillID]]) => {
  const id = ActionPlant[unit as PlantName];
  return { FightCard1: id, Card, FightCardSkill: -id, SkillID };
});

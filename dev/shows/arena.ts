import { ActionPlant } from '#src/enums/ActionPlant';
import { battleTalentID } from '#src/enums/talents';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { GivenRow } from '#src/network/messages/rooms';
import { opened } from '../opened';

const row: GivenRow = [
  { id: ActionPlant.hg, star: 3, buffAtt: 4, buffHp: 6 },
  { id: ActionPlant.nut, star: 5 },
  { id: ActionPlant.xrq },
  null,
  { id: ActionPlant.apple },
];
const offers = [battleTalentID.lhlj, battleTalentID.cjmx, battleTalentID.jdfy].map((id, i) => ({ id, lv: i + 1 }));
const talent = { id: battleTalentID.jdfy, lv: 2, round: 0, param: null, luncher: false };
const rival = { userId: '', name: '爱吃玉米', avatar: '', headBox: 103 };

export const arenaSearch = opened(PanelConfigs.MateGame1v1, { team: 1, lineup: row });
export const arenaTalents = opened(PanelConfigs.game1v1TalentMap);
export const arenaPick = opened(PanelConfigs.battleChooseTalent, {
  offers,
  talentLv: 3,
  seconds: 60,
  left: 50,
  taken() {},
});
export const arenaRival = opened(PanelConfigs.SoloRightPreview, {
  rival,
  standing: { score: 640, division: 3, pass: 1, row, talent },
});
export const arenaHome = opened(PanelConfigs.prepareMain, undefined, {
  'soloArena/getTeamLineupV1': { lineupMap: {} },
});

import { ActionPlant } from '#src/enums/ActionPlant';
import { battleTalentID } from '#src/enums/talents';
import type { Battle1v1FightData, Rival } from '#src/features/modes/arena/match/records';
import type { PanelConfigs, PanelName } from '#src/framework/panels/PanelConfigs';
import type { MatchFight } from '#src/network/messages/arena';
import type { MatchPlayer } from '#src/network/messages/matches';
import type { GivenRow } from '#src/network/messages/rooms';
import { passHome } from '../rooms/samples';

export const player = (name: string): MatchPlayer => ({ userId: name, name, avatar: '', headBox: 101 });
export const row: GivenRow = [{ id: ActionPlant.hg, star: 3 }, { id: ActionPlant.nut }, null, null, null];

/** A fight in which nothing happens and nobody wins. */
export const fight = (more: Partial<MatchFight> = {}): Battle1v1FightData => ({
  id: 7,
  round: 1,
  until: 0,
  opponentInfo: player('小红'),
  record: {
    action_list: [],
    battle_result: 2,
    leftPlayer: 'left',
    rightPlayer: 'right',
    totalResult: 0,
    leftPlayerInfo: player('小苗'),
    rightPlayerInfo: player('小红'),
    leftHp: 5,
    rightHp: 4,
    leftPriority: 5,
    rightPriority: 2,
    leftPassPayState: 0,
    rightPassPayState: 0,
    leftTalentData: '',
    rightTalentData: '',
    ...more,
  },
});

const talent = { id: battleTalentID.jdfy, lv: 2, round: 0, param: null, luncher: false };
const standing: Rival = { score: 640, division: 3, pass: 1, row, talent };
const offers = [battleTalentID.rrzt, battleTalentID.yhms, battleTalentID.qkd].map((id, i) => ({ id, lv: i + 1 }));

/** What the panels of the arena are opened with. */
export const arenaNeeds: { readonly [K in PanelName]?: (typeof PanelConfigs)[K]['takes'] } = {
  MateGame1v1: { team: 1, lineup: row },
  battleChooseTalent: { offers, talentLv: 3, seconds: 120, left: 100, taken() {} },
  game1v1TalentUpLevel: { talentId: battleTalentID.jdfy },
  SoloRightPreview: { rival: player('小红'), standing },
  soloGatePassPay: { home: passHome(), changed() {} },
};

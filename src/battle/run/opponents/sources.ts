import type { Lineup, UnitRecord } from '#src/battle/units/records';
import { plantNameOf } from '#src/enums/ActionPlant';
import { EIconPic } from '#src/enums/pictures';
import { getPlantPicPath2 } from '#src/ui/cells/picturePaths';
import { upper } from '#src/upper/index';
import type { Opponent } from '#src/upper/PeakBattle';
import type { GameMgr } from '../GameMgr';
import { bossLineup } from './bossLineup';
import type { OpponentInfo } from './Opponent';

/** Receives the opponent's row, place by place; null for nobody, or for units that come with the fight's record. */
export type Take = (lineup: Lineup | null, info: OpponentInfo | null) => void;

/** Finds a fight's opponent. Calls exactly one of the callbacks: `done` if it has filled the row itself. */
export type Source = (hub: GameMgr, take: Take, fail: () => void, done: () => void) => void;

export const nameless: OpponentInfo = { headIcon: '', name: '' };
export const stranger = (opponent?: Opponent | null): OpponentInfo => ({
  headIcon: opponent?.avatar || '',
  name: opponent?.name || '匿名玩家',
});

export const bossAlone = (id: number, record: Omit<UnitRecord, 'name'>): Lineup => {
  const name = plantNameOf(id);
  return name ? bossLineup(name, record) : [];
};

export const trialBoss: Source = (hub, take) => {
  const { bossID, bossAtt, bossHP } = upper.peakBattle.qualifierGlobalData;
  const card = hub.getCultivatePlantInfo(bossID, 1);
  const tempData = { hp: bossHP - card.hp, att: bossAtt - card.att };
  const headIcon = getPlantPicPath2(bossID, EIconPic.plant_cardView) ?? '';
  take(bossAlone(bossID, { eatNum: 0, cultivateLV: 1, tempData }), { headIcon, name: '试炼官' });
};

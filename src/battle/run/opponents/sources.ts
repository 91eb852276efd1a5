import { readLineup } from '#src/battle/units/readLineup';
import type { Lineup, UnitRecord } from '#src/battle/units/records';
import { ActionPlant, plantNameOf } from '#src/enums/ActionPlant';
import { EIconPic } from '#src/enums/pictures';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { getPlantPicPath2 } from '#src/ui/cells/picturePaths';
import { upper } from '#src/upper/index';
import type { Opponent } from '#src/upper/Run';
import type { GameMgr } from '../GameMgr';
import { bossLineup } from './bossLineup';
import type { OpponentInfo } from './Opponent';

/** Who stands on the right, in the places given; null for nobody, or for units that come with the fight's record. */
export type Take = (lineup: Lineup | null, info: OpponentInfo | null) => void;

/** Exactly one of the two runs. */
type Source = (hub: GameMgr, take: Take, fail: () => void) => void;

const nameless: OpponentInfo = { headIcon: '', name: '' };
const stranger = (opponent?: Opponent): OpponentInfo => ({
  headIcon: opponent?.avatar || '',
  name: opponent?.name || '匿名玩家',
});

const bossAlone = (id: number, record: Omit<UnitRecord, 'name'>): Lineup => {
  const name = plantNameOf(id);
  return name ? bossLineup(name, record) : [];
};

const trialBoss: Source = (hub, take) => {
  const { bossID, bossAtt, bossHP } = upper.peakBattle.qualifierGlobalData;
  const card = hub.getCultivatePlantInfo(bossID, 1);
  const tempData = { hp: bossHP - card.hp, att: bossAtt - card.att };
  const headIcon = getPlantPicPath2(bossID, EIconPic.plant_cardView) ?? '';
  take(bossAlone(bossID, { eatNum: 0, cultivateLV: 1, tempData }), { headIcon, name: '试炼官' });
};

/** Where each mode has its opponents from. */
export const sources: { readonly [M in GAMEMODE]?: Source } = {
  [GAMEMODE.nomal](hub, take) {
    const fetched = hub.getRightPreGetInfo();
    const row = readLineup(fetched?.dataPlant);
    if (fetched && row) take(row, fetched.playInfo);
    else hub.getMatchPlayData(take);
  },

  [GAMEMODE.test](hub, take) {
    const { data, info } = hub.getTestMatchPlayData();
    take(data, info);
  },

  [GAMEMODE.forever](hub, take, fail) {
    const computed = upper.endless.fightServerData;
    const opponent = hub.getForeverRightInfo();
    if (computed) take(null, { headIcon: computed.avatar, name: computed.nick });
    else if (opponent) {
      hub.setGhostBonuses(opponent.otherData);
      const { avatar, nick, cupNum, userSectionData } = opponent;
      take(userSectionData, { headIcon: avatar, name: nick, cupNum: cupNum ?? null });
    } else {
      gg.tzUtils.showToast('数据异常，请联系客服');
      fail();
    }
  },

  [GAMEMODE.pvp](_hub, take) {
    const fight = upper.pvp.battlePVPData;
    take(null, { headIcon: fight?.arenaTalentIds[0] ?? '', name: fight?.userNickName ?? '' });
  },

  [GAMEMODE.worldBoss](hub, take) {
    const { bossType, bossHP } = upper.worldBoss.worldBossInfo;
    const strength = { tempData: { hp: bossHP, att: 0 }, buffData: { ...hub.worldBossBuffData } };
    take(bossAlone(bossType, { eatNum: 0, cultivateLV: 1, ...strength }), nameless);
  },

  [GAMEMODE.dispatch](_hub, take) {
    const layer = upper.dispatch.getLayersCfg();
    const [att = 0, hp = 0] = layer?.hp.split('|').map(Number) ?? [];
    take(layer && bossAlone(layer.bossshow, { eatNum: 1, cultivateLV: 1, baseData: { att, hp } }), null);
  },

  [GAMEMODE.prepare1v1]: trialBoss,
  [GAMEMODE.peak_qualifier]: trialBoss,
  [GAMEMODE.peak_finals]: (_hub, take) => take(null, stranger(upper.peakBattle.peakFinalsBattleInfo?.opponentInfo)),
  [GAMEMODE.battle1v1]: (_hub, take) => take(null, stranger(upper.arena.fightData?.opponentInfo)),
  [GAMEMODE.peak_replay]: (_hub, take) => take(null, nameless),
  [GAMEMODE.battle1v1_replay]: (_hub, take) => take(null, nameless),

  [GAMEMODE.chanllenge](hub, take) {
    const { cfg } = hub.getChallengeBoss();
    const debugged = Number(hub.debugRightList?.split(',')[0]);
    const id = debugged || (cfg ? Number(cfg.skill) : ActionPlant.yangcongboss);
    take(bossAlone(id, { eatNum: 0, cultivateLV: 1, challengeBoss_condition: cfg?.condition }), nameless);
  },
};

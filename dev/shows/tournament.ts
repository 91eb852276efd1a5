import { type Node, tween } from '#engine';
import { groupOf } from '#localserver/ladders/groups';
import { peopleOf } from '#localserver/ladders/people';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { TPeakBattlePlaybackType } from '#src/features/modes/tournament/fights';
import { PeakBattleMgr } from '#src/features/modes/tournament/PeakBattleMgr';
import { DAY, HOUR, MINUTE } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { GivenRow } from '#src/network/messages/rooms';
import { PeakBattleOpenType } from '#src/network/messages/tournament';
import { BattleInfo, PlaybackPrepareData, PlayerInfo, ResMsg, SyncStatus } from '#src/network/proto/messages';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { boardOfCups } from '../climbers';
import { opened } from '../opened';
import { buildWorld } from '../world';

/** A Monday at midnight. */
const monday = new Date(2026, 4, 18).getTime();
const evening = (day: number, hour = 20): number => monday + day * DAY + hour * HOUR;

const people = peopleOf(groupOf('cups', 1300, monday), monday);
const player = (i: number): PlayerInfo => {
  const { avatar, name } = people[i % people.length]!;
  return new PlayerInfo({ userId: String(i), name, avatar: `${platform.cdnHeadIconUrl}${avatar}.png` });
};
const matches = (count: number, rounds: number, status = (i: number) => i % 3) =>
  Array.from(
    { length: count },
    (_, i) =>
      new BattleInfo({
        id: i + 1,
        round: 4,
        rounds,
        status: status(i),
        result: status(i) === 2 ? (i % 2) + 1 : 0,
        leftPlayer: player(2 * i),
        rightPlayer: player(2 * i + 1),
      }),
  );

const names: readonly PlantName[] = ['strawberry', 'nut', 'hg', 'xrq', 'lotus'];
const row = names.map((name, index) => ({
  index,
  id: ActionPlant[name],
  star: 1 + index * 3,
  eatSelfNum: 3 * index,
  buffAtt: 4,
  buffHp: 6,
})) as unknown as GivenRow;

const { cupRankInfo } = boardOfCups(1300);
const replies = {
  'championships/getRankV1': {
    rankInfo: cupRankInfo.slice(0, 32),
    userRankInfo: cupRankInfo[9]!,
    isCan: true,
    isGet: false,
  },
  'peakBattlefield/getAllPreliminaryLineupV1': {
    userDataList: people.slice(0, 20).map(({ avatar, name }, i) => ({
      name,
      avatar: `${platform.cdnHeadIconUrl}${avatar}.png`,
      lineup: row.slice(i % 2),
      self: i === 3,
    })),
  },
  'peakBattlefield/getPreliminaryResultV1': { state: true, data: [] },
} as const;

type Panel = Parameters<typeof opened>[0];

/** Shows a page of the tournament as it is at this time of the week. */
const at =
  (time: number, panel: Panel, state: Partial<PeakBattleMgr>, data?: unknown) =>
  (stage: Node): void => {
    buildWorld(stage);
    vq_common.servertime.setServertime(time);
    gg.userMgr.userSocketId = '0';
    Object.assign(PeakBattleMgr.Inst, state);
    opened(panel, data, replies)(stage);
  };

const { battleEnd, preconcentration, preconcentrationBreak, rencounter, round64 } = PeakBattleOpenType;
const { peakBattleActivity, peakBattleInfo } = PanelConfigs;

export const peakTrial = at(evening(0, 10), peakBattleActivity, { openPageState: preconcentration });
export const peakEntered = at(evening(4, 12), peakBattleActivity, {
  openPageState: preconcentration,
  battleLineupList: row,
});
export const peakBreak = at(evening(4, 19), peakBattleActivity, {
  openPageState: preconcentrationBreak,
  battleLineupList: row,
});
export const peakList = at(evening(4), PanelConfigs.peakBattleList, { battleLineupList: row });
export const peak64 = at(evening(4, 21), peakBattleInfo as Panel, {
  openPageState: round64,
  isCompetitor: true,
  isQualifierStatus: true,
  battleResultList: matches(32, 1, () => 0),
});
export const peakOut = at(evening(4, 21), peakBattleInfo as Panel, {
  openPageState: round64,
  isCompetitor: false,
  isQualifierStatus: true,
  battleResultList: matches(32, 1, () => 0),
});
export const peakRound = (stage: Node): void => {
  at(evening(5) + 12 * MINUTE, peakBattleInfo as Panel, {
    openPageState: rencounter,
    isCompetitor: true,
    peakBattleState: { rounds: 2, round: 1 },
    battleResultList: matches(16, 2, (i) => (i === 0 ? 2 : i % 3)),
  })(stage);
  // Messages appear once the page stands.
  const cheer = (): void => {
    for (const i of [1, 2, 3]) {
      const message = new ResMsg({ content: '草莓冲啊，拿下冠军！'.repeat(i), playerInfo: player(i - 1) });
      gg.eventManager.emit('WordBarrageChatRoomPush', message);
    }
  };
  tween(stage).delay(2.5).call(cheer).start();
};
export const peakWaiting = at(evening(6) + 12 * MINUTE, peakBattleInfo as Panel, {
  openPageState: rencounter,
  isCompetitor: true,
  peakBattleState: { rounds: 5, round: 1 },
  battleResultList: matches(2, 5, () => 0),
  nextRoundStartTime: evening(6) + 13 * MINUTE,
  status: new SyncStatus({ id: 1, rounds: 5, status: 0, startTime: evening(6) + 13 * MINUTE }),
});
export const peakSchedule = at(
  evening(1),
  peakBattleInfo as Panel,
  { openPageState: preconcentration },
  matches(7, 4, () => 2).map((match, i) => Object.assign(match, { rounds: i < 4 ? 4 : i < 6 ? 5 : 6 })),
);
export const peakRank = at(evening(1), PanelConfigs.peakBattleRank, { openPageState: preconcentration });
export const peakEndRank = at(evening(6, 22), PanelConfigs.peakBattleEndRank, { openPageState: battleEnd });
export const peakRewards = at(evening(1), PanelConfigs.peakBattleRewardShow, {});
export const peakJoined = at(evening(1), PanelConfigs.peakBattleEndRewardTip, {});
export const peakRules = at(
  evening(1),
  PanelConfigs.PeakBattleNoticeTip as Panel,
  {},
  { tipId: ETipID.PeakBattleRule5 },
);
export const peakCall = at(evening(5), PanelConfigs.peakBattleNotice, {});
export const peakResult = at(evening(5), PanelConfigs.peakFinalsResult as Panel, {}, { isWon: true });
export const peakLost = at(evening(5), PanelConfigs.peakFinalsResult as Panel, {}, { isWon: false });
export const peakWatch = at(
  evening(5) + MINUTE,
  PanelConfigs.peakBattlePlaybackFight as Panel,
  { openPageState: rencounter, playbackPlayerInfo: matches(1, 1)[0]! },
  {
    state: TPeakBattlePlaybackType.watchBattlePrepare,
    prepareData: new PlaybackPrepareData({
      id: 1,
      round: 2,
      leftHp: 10,
      rightHp: 4,
      stopTime: evening(5) + 2 * MINUTE,
      leftPrepare: true,
      leftBattleLineup: JSON.stringify(row),
      rightBattleLineup: JSON.stringify(row.slice(1)),
    }),
  },
);
/** The player on the right wins with two units left. */
const turn = [{ type: 0, leftBattleArray: [], rightBattleArray: row.slice(0, 2) }];
const record = {
  action_list: [turn, turn],
  battle_result: 0,
  leftPlayerDeductBlood: 3,
  leftPlayerBaseDeductBlood: 1,
  leftPlayer: '1',
  rightPlayer: '2',
  leftPlayerInfo: player(1),
  rightPlayerInfo: player(2),
  leftHp: 10,
  rightHp: 4,
  leftPriority: 0,
  rightPriority: 0,
  totalResult: 0,
};
export const peakFight = at(
  evening(5) + MINUTE,
  PanelConfigs.peakBattlePlaybackFight as Panel,
  { openPageState: rencounter, playbackPlayerInfo: matches(1, 1)[0]! },
  {
    state: TPeakBattlePlaybackType.watchBattle,
    fightData: {
      id: 1,
      round: 2,
      until: 0,
      record,
    },
  },
);
export const peakOwn = at(
  evening(4, 20),
  PanelConfigs.peakBattlePlaybackFight as Panel,
  { openPageState: round64 },
  { state: TPeakBattlePlaybackType.playback, fightListData: [record, record, record], isQualifierFirst: true },
);

import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { RankType } from '#src/network/messages/RankType';
import { isOpen } from '#src/start/navigation/isUnlocked';
import type { Board } from '#src/ui/cells/LeaderboardItem';
import { upper } from '#src/upper/index';

/** A list of the leaderboards panel. */
export interface ShownBoard {
  kind: RankType;
  caption: string;
  /** Why the player may not see it yet. */
  refuse?: () => string | undefined;
  /** Ids of the reports for choosing the board and for tapping a plant. */
  reports?: readonly [chosen: number, plant: number];
  look?: Board;
}

/** A mode with its boards. Nobody sees the tab of a mode that can't be played yet. */
export interface RankedMode {
  caption: string;
  when?: () => boolean;
  refuse?: () => string | undefined;
  boards: readonly [ShownBoard, ...ShownBoard[]];
}

const ALL_TIME_FROM = 1000;

/** Boards of the tower, whose score is the number of floors that were won. */
export const byFloor: Board = {
  mark: () => null,
  score: ({ score }) => `层数:${upper.tower.getTowerFloorLevel(Math.max(0, score - 1))}`,
};

export const rankedModes: readonly RankedMode[] = [
  {
    caption: '乱斗模式',
    boards: [
      { kind: RankType.LD_Self, caption: '杯数榜', reports: [ReportDef.P20203, ReportDef.P20204] },
      {
        kind: RankType.LD_WINNUM,
        caption: '总排行榜',
        refuse: () => (gg.userMgr.getMaxCup() < ALL_TIME_FROM ? '乱斗总排行榜需要1000杯开启！' : undefined),
        reports: [ReportDef.P20214, ReportDef.P20215],
      },
    ],
  },
  {
    caption: '战旗竞技场',
    when: () => isOpen(ProStuck.PVP),
    boards: [{ kind: RankType.TIANTI, caption: '赛季天梯' }],
  },
  {
    caption: '精灵魔塔',
    when: () => isOpen(ProStuck.Tower),
    boards: [{ kind: RankType.TOWER, caption: '通关层数', look: { ...byFloor, rowTitle: '通关阵容' } }],
  },
  {
    caption: '暴风竞技场',
    refuse: () => (isOpen(ProStuck.PVP) ? undefined : '暴风排行榜需要竞技场功能开启！'),
    boards: [{ kind: RankType.SOLO, caption: '赛季积分' }],
  },
];

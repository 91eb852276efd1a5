import type { NoticeRow } from '#src/tables/server/index';

const GOLD = 'ffd24a';

/** Feats that scroll over everybody's lobby. */
export const notices = {
  superRareDrawn: { id: 1, noticeInfo: '恭喜#n#在神树下唤醒了超稀有精灵#n#！', colour: GOLD, play: 0 },
  champion: { id: 2, noticeInfo: '恭喜#n#夺得本周#巅峰战场冠军#！', colour: GOLD, play: 1 },
} satisfies Record<string, NoticeRow>;

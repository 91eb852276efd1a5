import { eVideoPoint } from '#src/enums/GameConfigs';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { SeriesState } from '#src/network/messages/rooms';
import { toArenaResult } from '#src/start/navigation/toArenaResult';
import { did } from '#src/upper/deeds';

/** Loads the result panel while the cards are played: the network may be gone by the end. */
export function bringResult(): void {
  void gg.panelRouter.preload(PanelConfigs.pvpResult);
}

/** Card games end on the result panel of the ranked rooms; nothing is won or lost there. `leave` follows it. */
export function cardGameOver(isWon: boolean, leave: () => void): void {
  did('cardGameOver');
  const nothing = { score: 0, rank: 0, awards: [], results: [], bonus: [], bonusPlant: 0 };
  const mode = {
    series: SeriesState.none,
    score: 0,
    bands: [],
    coinsLeft: 0,
    source: '小游戏',
    videos: { won: 0, lost: 0 },
    points: { won: eVideoPoint.pvp_normal_win, lost: eVideoPoint.pvp_normal_fail },
    takeVideo: () => Promise.resolve(null),
    report() {},
    leave,
  };
  toArenaResult({
    ...nothing,
    mode,
    isWon,
    title: isWon ? '胜利' : '失败',
  });
}

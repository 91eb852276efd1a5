import { readLineup } from '#src/battle/units/readLineup';
import { GAMEINITYGNUM, ProStuck } from '#src/enums/run';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { type Mode, notPlaying, playing } from './Mode';

const INCOME = 10;

export const adventure: Mode = {
  panel: PanelConfigs.GameView,
  price: ProStuck.LuanDouGame,
  costs: 'rows',
  // A perfect start pays with every round.
  income: ({ isGetPerfect }) => INCOME + isGetPerfect,

  inProgress(run, hub) {
    const { plantLeftData: row = [], shopPlantData: shop = [], roundData = [], lifeNum, jbNum } = run ?? {};
    const isFresh = roundData.length === 0 && jbNum === GAMEINITYGNUM.nomal;
    if (!run || (row.length === 0 && isFresh)) return notPlaying;
    if (hub.checkIsForever(run) || lifeNum === 0) return { playing: false, needToOver: true };
    if (!isFresh || row.some((unit) => unit)) return playing(true);
    hub.beginAnew();
    return shop.some((offer) => offer) ? { ...notPlaying, isUntouched: true } : notPlaying;
  },

  opponent(hub, take) {
    const fetched = hub.getRightPreGetInfo();
    const row = readLineup(fetched?.dataPlant);
    if (fetched && row) take(row, fetched.playInfo);
    else hub.getMatchPlayData(take);
  },
};

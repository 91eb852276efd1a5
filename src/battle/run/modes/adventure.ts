import { readLineup } from '#src/battle/units/readLineup';
import { GAMEINITYGNUM, ProStuck } from '#src/enums/run';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { INCOME } from '#src/player/runs/adventureRules';
import { Progress } from '../Progress';
import type { Mode } from './Mode';

export const adventure: Mode = {
  panel: PanelConfigs.GameView,
  price: ProStuck.LuanDouGame,
  costs: 'rows',
  // After a perfect start, each round brings 1 sunshine more.
  income: ({ isGetPerfect }) => INCOME + isGetPerfect,

  progress(run, hub) {
    const { plantLeftData: row = [], shopPlantData: shop = [], roundData = [], lifeNum, jbNum } = run ?? {};
    // After a perfect start, one refresh leaves as much sunshine as a run begins with.
    const isFresh = roundData.length === 0 && jbNum === GAMEINITYGNUM.nomal && !run?.isGetPerfect;
    if (!run || (row.length === 0 && isFresh)) return Progress.none;
    if (hub.isAtGoal(run) || (lifeNum === 0 && !hub.isProtected)) return Progress.over;
    if (!isFresh || row.some(Boolean)) return Progress.begun;
    return shop.some(Boolean) ? Progress.ready : Progress.none;
  },

  opponent(hub, take) {
    const fetched = hub.getRightPreGetInfo();
    const row = readLineup(fetched?.dataPlant);
    if (fetched && row) take(row, fetched.playInfo);
    else hub.getMatchPlayData(take);
  },
};

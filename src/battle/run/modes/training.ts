import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { Mode } from './Mode';

/** So much sunshine that players needn't count it. */
const PLENTY = 1000;
const LESSON = 30;

export const training: Mode = {
  panel: PanelConfigs.GameView_Test,
  price: 'free',
  sunshine: () => PLENTY,
  income: () => PLENTY,
  opponent(hub, take) {
    const { data, info } = hub.getTestMatchPlayData();
    take(data, info);
  },
};

export const lessons: Mode = {
  panel: PanelConfigs.GameView_Teach,
  price: 'free',
  sunshine: (hub) => hub.getTeachConfig()?.SunNum ?? LESSON,
  income: () => PLENTY,
};

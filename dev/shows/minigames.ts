import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { opened } from '../opened';

export const miniGameMain = opened(PanelConfigs.miniGameMain);
export const Mowing = opened(PanelConfigs.Mowing);
export const ClimbingTower = opened(PanelConfigs.ClimbingTower);
export const cardFight1 = opened(PanelConfigs.cardFight1);
export const cardFight2 = opened(PanelConfigs.cardFight2);

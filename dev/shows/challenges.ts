import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { opened } from '../opened';

export const challengeHub = opened(PanelConfigs.CopyActivityEntrance);

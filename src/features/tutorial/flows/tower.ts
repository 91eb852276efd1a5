import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { GUIDESPEAKER, says } from '../speakers';
import { at, modeCard } from './places';
import type { Steps } from './Steps';

/** Leads through the hub of challenges to the tower, which has just opened. */
export const toTower: Steps = {
  0: (guide) => guide.showStoryGuide(says(GUIDESPEAKER.MG, '神秘的魔塔开启了，里面有大量的符文宝藏，快去看看吧！')),
  1: (guide) => guide.showMaskGuide({ at: modeCard('Cgms'), finger: true }),
  2: (guide) => {
    const card = gg.panelRouter.getPanel(PanelConfigs.CopyActivityEntrance)?.find('content/tower');
    guide.showMaskGuide({ at: at(card?.descendant('dtu')), finger: true });
    gg.userMgr.addGuide(GUIDETYPE.MOTAOPEEN);
  },
};

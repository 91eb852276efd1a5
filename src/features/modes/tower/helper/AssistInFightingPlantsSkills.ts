import { RichText, VirtualList } from '#engine';
import { plantTool } from '#src/battle/run/plantTool';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillList, fitText, setText } from '#src/ui/kit/fill';
import { TowerGameMgr } from '../TowerGameMgr';
import { helperEffect } from './helperText';

interface EffectData {
  showCardId?: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    AssistInFightingPlantsSkills: EffectData;
  }
}

const EFFECT_HEIGHT = 56;

/** What a helper does at each star. */
export class AssistInFightingPlantsSkills extends PopupPanel<EffectData> {
  static override readonly className: string = 'AssistInFightingPlantsSkills';
  protected override readonly panel = PanelConfigs.AssistInFightingPlantsSkills;

  protected override fill({ showCardId = 0 }: EffectData = {}): void {
    const isHelper = !!TowerGameMgr.INST.getTowerHelpPlantCfg(showCardId);
    const stars = Array.from({ length: isHelper ? plantTool().MaxStar : 0 }, (_, star) => star);
    fillList(this.$('_list', VirtualList), stars, (cell, star) => {
      setText(cell.$('_star'), `${star}星`);
      const effect = cell.$('_effect', RichText)!;
      effect.text = helperEffect(showCardId, star);
      fitText(effect, EFFECT_HEIGHT);
    });
  }
}

import type { ClickEvent } from '#engine';
import { plantTool } from '#src/battle/run/plantTool';
import { ActionPlant } from '#src/enums/ActionPlant';
import { ERechargeActivityType } from '#src/enums/recharge';
import { talentText } from '#src/features/collection/cultivate/words';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { richStrCfgToNSkill } from '#src/framework/text/markers';
import { getPlantSkillShow } from '#src/framework/text/plantSkills';
import { vq_adapter } from '#src/platform/vq_adapter';
import { plantRow } from '#src/player/plants/plantRows';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { showLiving } from '#src/ui/cells/livingPlants';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { RechargePage } from './RechargePage';

const ink = { nomalColor: '#5a3b1a', tagColor: '#d4621a' };

/** Films that teach how a plant is played. */
const films: Readonly<Record<number, string>> = {
  [ActionPlant.luoshi]: 'teachLuoShiHalvex',
  [ActionPlant.parasiticgrass]: 'teachLinghu',
};

/** What a plant does. The star jasmine gives first and then keeps a part, each in a line of its own. */
function skillOf(id: number): string {
  const tool = plantTool();
  const row = tool.getCfg(id);
  const text = row && tool.getSkillInfoCfg(row)?.CardInformation;
  if (!text || id !== ActionPlant.luoshi) return getPlantSkillShow(id, 1, false, ink);
  const numbers = String(tool.getSkillNomalData(row, false, 1)).split(',');
  const lines = richStrCfgToNSkill(text, numbers, 'n').split('；').reverse();
  return getPlantSkillShow(id, 1, false, ink, lines.join('@'));
}

/** What a plant does, and what each level of its talent adds. */
function wordsOf(id: number): string {
  const talent = plantTool().getTalentInfoCfg(id);
  const starts = talent ? [talent.lv1Start, talent.lv2Start, talent.lv3Start] : [];
  const levels = starts.map((star, i) => {
    return `<b><color=#b02fd0>天赋${i + 1}级：</color></b>${talentText(id, star + 1, ink)}`;
  });
  return [skillOf(id), ...levels].join('<br/>');
}

/** Shows the plants that the activity's round is about. */
export class RechargePreview extends RechargePage {
  static override readonly className: string = 'RechargePreview';

  protected override draw(): void {
    const { plants } = this.mgr;
    this.$('_plants', CustomList)!.setList(plants, (cell, id) => {
      showLiving({ cardId: id }, cell!.$('_living')!);
      setText(cell!.$('_name'), plantRow(id)?.name ?? '');
      cell!.$('_rank', CustomSprite)!.index = (plantRow(id)?.rank ?? 1) - 1;
    });
    setText(this.$('_words'), wordsOf(plants[0] ?? 0));
  }

  _onBtLook({ target }: ClickEvent): void {
    const cardId = this.getJs(target)?.getData<number>();
    if (cardId) ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId });
  }

  _onBtWatch(): void {
    const teachUrl = films[this.mgr.plants[0] ?? 0];
    if (vq_adapter.inst.onNative() || !teachUrl) gg.tzUtils.showToast('暂无视频');
    else ViewMgr.Inst.showResViewWindow(PanelConfigs.gbaVideo, null, { teachUrl });
  }

  _onBtGo(): void {
    gg.eventManager.emit('RechargeActivityToToggleIndex', ERechargeActivityType.lucky);
  }
}

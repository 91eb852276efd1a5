import { RichText } from '#engine';
import { plantTool } from '#src/battle/run/plantTool';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { richStrCfgToColor } from '#src/framework/text/markers';
import { getEasySkillShow } from '#src/framework/text/plantSkills';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fitText, setText } from '#src/ui/kit/fill';
import { CultivateMgr } from './CultivateMgr';
import { SkillChange } from './lookups';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    cultivateUpgradeTip: { plantId: number };
  }
}

/** Seconds before the panel can be closed: a second tap on the upgrade button must not close it unseen. */
const READY_AFTER = 0.9;
const TEXT_HEIGHT = 80;
const colors = { nomalColor: '#fff2d0', tagColor: '#ffd24a' };

/** Shows that a plant has reached its next star. */
export class CultivateUpgradeTip extends BaseClass<{ plantId: number }> {
  static override readonly className: string = 'CultivateUpgradeTip';

  private _canClose = false;

  override onLoad(): void {
    this.node.on('touchStartCapture', () => this._close());
  }

  override show({ data, onShowed }: ShowRequest<{ plantId: number }>): void {
    onShowed();
    if (!this.isValid) return;
    gg.audioMgr?.playEffect('other/starShow');
    const hint = this.$('_hint')!;
    hint.active = false;
    this.scheduleOnce(() => {
      this._canClose = hint.active = true;
    }, READY_AFTER);
    const level = (data && gg.userMgr.getOwnPlant(data.plantId)?.level) ?? 0;
    if (data && level > 1) this._fill(data.plantId, level);
  }

  private _fill(plantId: number, level: number): void {
    const cultivate = CultivateMgr.Inst;
    const skinId = gg.userMgr.getCurrPlantSkin(plantId);
    cultivate.loadPlantDragonOrImg({ cardId: plantId, skinId }, this.$('_plant')!, (living) => {
      living?.play('win', 1, 1, () => living.play('idle', 0));
    });
    setText(this.$('_name'), cultivate.getPlantOrSkinName(plantId));
    const strengthAt = (cultivateLV: number) => gg.gameMgr.calcPlantAttHp({ cultivateLV }, false, plantId);
    const [before, now] = [strengthAt(level - 1), strengthAt(level)];
    const change = (name: string, from: number, to: number): void => {
      const row = this.$(name)!;
      setText(row.need('from'), from);
      setText(row.need('to'), to);
      for (const part of ['arrow', 'to']) row.need(part).active = to !== from;
    };
    change('_stars', level - 2, level - 1);
    change('_attack', before.att, now.att);
    change('_health', before.hp, now.hp);
    const text = this.$('_change', RichText)!;
    text.text = whatIsNew(plantId, level);
    fitText(text, TEXT_HEIGHT);
  }

  private _close(): void {
    if (!this._canClose) return;
    this._canClose = false;
    this._onBtSound();
    gg.panelRouter.hide({ panel: PanelConfigs.cultivateUpgradeTip });
  }
}

function whatIsNew(plantId: number, level: number): string {
  const cultivate = CultivateMgr.Inst;
  const plain = (text: string): string => `<color=${colors.nomalColor}><b>${text}</b></color>`;
  if (cultivate.getPlantSkillInfo(plantId, level - 1).talentVal) {
    return richStrCfgToColor(
      `#天赋# ${plantTool().plantTalentShow(plantId, level)}`,
      '#',
      colors.tagColor,
      colors.nomalColor,
    );
  }
  const state = cultivate.getSkillUpState(plantId, level);
  if (state === SkillChange.none) return plain('技能无变化');
  const isSuper = state === SkillChange.asSuper || state === SkillChange.both;
  return getEasySkillShow(plantId, level, isSuper, colors).replaceAll('\n', '') || plain('技能无变化');
}

import { type ClickEvent, RichText, Toggle } from '#engine';
import { PlantCategoriesName } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import type { HideRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { plantRow } from '#src/player/plants/plantRows';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { BaseClass } from '#src/ui/base/BaseClass';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { CustomList } from '#src/ui/widgets/CustomList';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import type { Replacements } from './replacements';
import { fillSpirit } from './spiritCell';
import { TeamEditorMgr } from './TeamEditorMgr';

interface Offer extends Replacements {
  teamName: string | undefined;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    teamEditReplaceTip: Offer;
  }
}

const SHOWN = 4;
const strong = (text: string): string => `<color=#dc7324>${text}</color>`;

/** New spirits that would suit the team of the adventure. */
export class TeamEditReplaceTip extends PopupPanel<Offer> {
  static override readonly className: string = 'TeamEditReplaceTip';
  protected override readonly panel = PanelConfigs.teamEditReplaceTip;
  protected override readonly entrance = 'fade';
  protected override readonly exit = 'fade';

  private _optionData: Offer = { replacePlantId: [], cardType: null, teamName: '' };

  protected override fill(data?: Offer): void {
    if (!data) return;
    this._optionData = { ...data, replacePlantId: data.replacePlantId.slice(0, SHOWN) };
    const team = strong(data.teamName ?? '');
    const school = strong(PlantCategoriesName[data.cardType as keyof typeof PlantCategoriesName] ?? '');
    this.$('_text', RichText)!.text =
      `<b>当前获得了新精灵，是${team}中的主力${school}精灵，是否将该精灵替换至${team}中？</b>`;
    this.$('_pairs', CustomList)!.setList(this._optionData.replacePlantId, (cell, [fresh, old]) => {
      for (const [name, id] of [
        ['new', fresh],
        ['old', old],
      ] as const) {
        const spirit = cell!.node.need(name).needComponent(BaseClass);
        spirit.saveData(id);
        fillSpirit(spirit, id);
        spirit.$('_tier', CustomSprite)!.index = (plantRow(id)?.rank ?? 1) - 1;
      }
    });
  }

  onClickReplace(): void {
    if (!this.isClosing && TeamEditorMgr.Inst.replacePlants(this._optionData)) this.closeWindow();
  }

  onClickToTeamEdit(): void {
    ViewMgr.Inst.hideGuidPanel();
    ViewMgr.Inst.openTeamEdit(gg.gameMgr.getGameMode());
    if (gg.userMgr.isOpenTeam()) gg.panelRouter.hide({ panel: this.panel });
  }

  onShowPlant({ target }: ClickEvent): void {
    const cardId = this.getJs(target, 0)?.getData<number>();
    if (cardId) ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId });
  }

  override hide(request: HideRequest): void {
    if (this.$('_never', Toggle)!.checked) TeamEditorMgr.Inst.stopOffers();
    super.hide(request);
  }
}

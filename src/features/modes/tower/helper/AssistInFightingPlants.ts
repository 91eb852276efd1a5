import { Button, type ClickEvent, RichText, VirtualList } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { FightCardRow } from '#src/tables/rows/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillList, paintButton, setText } from '#src/ui/kit/fill';
import { TowerGameMgr } from '../TowerGameMgr';
import { helperBrief, helperEffect, helperStar } from './helperText';

interface ChooserData {
  /** The player may choose a helper; otherwise the list is only shown. */
  isShowUp?: boolean;
  backCb?: (unitId: number) => void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    AssistInFightingPlants: ChooserData;
  }
}

/** In the order in which they are listed. */
enum State {
  chosen,
  free,
  onBoard,
  missing,
}
const captions: Readonly<Record<State, string>> = {
  [State.chosen]: '已助战',
  [State.free]: '上阵助战',
  [State.onBoard]: '已上阵',
  [State.missing]: '未拥有',
};
interface Helper {
  row: FightCardRow;
  state: State;
}

/** Height of a row, and of the text for which it has room; a longer text on the chosen helper makes its row higher. */
const [ROW_HEIGHT, TEXT_HEIGHT] = [95, 31];
/** x of the magnifier, and of the button beside it. Without that button, the magnifier stands in its place. */
const [LOOK_X, PICK_X] = [222, 350];

/** The plants that may help the player in the tower. */
export class AssistInFightingPlants extends PopupPanel<ChooserData> {
  static override readonly className: string = 'AssistInFightingPlants';
  protected override readonly panel = PanelConfigs.AssistInFightingPlants;

  private _data: ChooserData = {};

  protected override fill(data: ChooserData = {}): void {
    this._data = data;
    const { isShowUp } = data;
    const helpers = TowerGameMgr.INST.getAllTowerHelpPlantCfg().map((row) => ({ row, state: this._stateOf(row) }));
    const shown = isShowUp ? helpers.toSorted((a, b) => a.state - b.state) : helpers;
    fillList(this.$('_list', VirtualList), shown, (cell, { row, state }: Helper) => {
      const star = helperStar(row.SkillID);
      loadIconSprite(cell.$('_head')!, gg.gameMgr.getPlantPicPath2(row.SkillID, EIconPic.plant_head) ?? '');
      setText(cell.$('_name'), row.Card);
      setText(cell.$('_star'), `当前星级：${star}星`);
      cell.$('_btLook')!.x = isShowUp ? LOOK_X : PICK_X;
      const pick = cell.$('_btPick')!;
      pick.active = !!isShowUp;
      setText(pick, captions[state]);
      paintButton(pick, state === State.free ? 'green' : 'gray');
      pick.needComponent(Button).interactable = state === State.free || state === State.onBoard;
      const isOwn = !!isShowUp && state === State.chosen;
      cell.$('_own')!.active = isOwn;
      const text = isOwn ? helperEffect(row.FightCard1, star) : helperBrief(row.FightCard1);
      const effect = cell.$('_effect', RichText)!;
      effect.text = `<b><color=#000000>助战效果：</color>${text}</b>`;
      if (isOwn) cell.node.height = ROW_HEIGHT + Math.max(0, effect.node.height - TEXT_HEIGHT);
    });
  }

  private _stateOf({ FightCard1, SkillID }: FightCardRow): State {
    if (!gg.userMgr.getMyPlant(SkillID)) return State.missing;
    if (this._data.isShowUp && gg.gameMgr.battle.getAllPlants(true).some((unit) => unit?.getActionPlant() === SkillID))
      return State.onBoard;
    return TowerGameMgr.INST.getTowerSavePlantAction() === FightCard1 ? State.chosen : State.free;
  }

  private _helperOf({ target }: ClickEvent): Helper | null {
    return this.getJs(target)?.getData<Helper>() ?? null;
  }

  _onBtPick(event: ClickEvent): void {
    const helper = this._helperOf(event);
    if (!helper || this.isClosing) return;
    if (helper.state === State.onBoard) {
      gg.tzUtils.showToast('该精灵正在上阵中，无法助战');
      return;
    }
    this._data.backCb?.(helper.row.FightCard1);
    this.closeWindow();
  }
  _onBtLook(event: ClickEvent): void {
    const showCardId = this._helperOf(event)?.row.FightCard1;
    ViewMgr.Inst.showResViewWindow(PanelConfigs.AssistInFightingPlantsSkills, null, { showCardId });
  }
}

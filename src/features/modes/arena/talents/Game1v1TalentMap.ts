import { type ClickEvent, Label, type Node, VirtualList } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { battle1v1Talent_Config } from '#src/tables/configs';
import type { Battle1v1TalentRow } from '#src/tables/rows/index';
import { PagePanel } from '#src/ui/base/PagePanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillList, setText } from '#src/ui/kit/fill';
import { color } from '#src/ui/kit/look';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { prepare1v1Mgr } from '../home/prepare1v1Mgr';

const LEVELS = [1, 2, 3];
const DARK = 0x969696;
const WHITE = 0xffffff;
/** Colours of a talent's name. */
const CHOSEN = 0xd47608;
const LOCKED = 0x948ca2;

const highest = (id: number): number => prepare1v1Mgr.INST.game1v1TalentUnlockLevel(id);

/** All talents of the arena, and which of their levels the player has. */
export class Game1v1TalentMap extends PagePanel {
  static override readonly className: string = 'Game1v1TalentMap';
  protected override readonly panel = PanelConfigs.game1v1TalentMap;

  private _chosen: Battle1v1TalentRow | null = null;

  protected override fill(): void {
    gg.eventManager.on('Game1v1TalentDataUpdate', this._draw, this);
    this._chosen = battle1v1Talent_Config.GetDataList()[0] ?? null;
    this._draw();
  }

  private _draw(): void {
    const rows = battle1v1Talent_Config.GetDataList();
    fillList(this.$('_list', VirtualList), rows, (cell, row) => {
      drawLevel(cell.node, row, Math.max(1, highest(row.id)));
      setText(cell.$('_name'), row.name);
      const ink = row === this._chosen ? CHOSEN : highest(row.id) > 0 ? color.ink : LOCKED;
      cell.$('_name', Label)!.color = ink;
      cell.$('_in')!.active = row === this._chosen;
    });
    const row = this._chosen;
    if (!row) return;
    setText(this.$('_talentName'), row.name);
    for (const level of LEVELS) {
      drawLevel(this.$(`_level${level}`)!, row, level);
    }
  }

  _onBtRow({ target }: ClickEvent): void {
    this._chosen = this.getJs(target, 0)?.getData<Battle1v1TalentRow>() ?? this._chosen;
    this._draw();
  }
  _onBtUp(): void {
    if (this._chosen)
      ViewMgr.Inst.showResViewWindow(PanelConfigs.game1v1TalentUpLevel, null, { talentId: this._chosen.id });
  }
  _onBtRule(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: ETipID.game1v1Talent });
  }
}

/** Draws a level of a talent: dark and with a lock until the player has it. */
export function drawLevel(node: Node, { id }: Battle1v1TalentRow, level: number): void {
  const isOpen = highest(id) >= level;
  const frame = node.need('frame');
  const picture = node.need('icon');
  frame.getComponent(BoxSwitch)!.index = level - 1;
  for (const part of [frame, picture]) part.tint = isOpen ? WHITE : DARK;
  node.need('lock').active = !isOpen;
  loadIconSprite(picture, gg.gameMgr.getPlantPicPath2(id, EIconPic.battleTalen) ?? '');
}

import { type ClickEvent, VirtualList } from '#engine';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { askLater } from '#src/network/requests/askServer';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillList, setText } from '#src/ui/kit/fill';
import { prepare1v1Mgr } from '../home/prepare1v1Mgr';
import { showLineup } from './lineupCells';

const PLACES = [1, 2, 3];

/** The player's three rows: one of them goes into matches, and each can be built again. */
export class EnterLineup extends PopupPanel {
  static override readonly className: string = 'EnterLineup';
  protected override readonly panel = PanelConfigs.enterLineup;

  private _mgr = prepare1v1Mgr.INST;

  protected override async fill(): Promise<void> {
    // Before the first answer, all three would look empty.
    if (this._mgr.knowsTeams) this._draw();
    const isThere = await this._mgr.getPrepareTeams();
    if (!this.isValid) return;
    if (isThere) this._draw();
    else askLater(this.fill, this);
  }

  private _draw(): void {
    const chosen = this._mgr.getChooseMatchTeamIndex();
    fillList(this.$('_list', VirtualList), PLACES, (cell, place) => {
      const isFilled = this._mgr.hasTeam(place);
      cell.node.getComponent(BoxSwitch)!.index = place === chosen ? 1 : 0;
      setText(cell.$('_name'), `阵容${place}`);
      showLineup(cell.$('_row')!, this._mgr.teamAt(place));
      cell.$('_btChoose')!.active = isFilled;
      setText(cell.$('_btChallenge'), isFilled ? '重新挑战' : '挑战');
    });
  }

  _onBtChoose({ target }: ClickEvent): void {
    const place = this.getJs(target)?.getData<number>();
    if (!place) return;
    this._mgr.setChooseMatchTeamIndex(place);
    this._draw();
  }
  _onBtChallenge({ target }: ClickEvent): void {
    const place = this.getJs(target)?.getData<number>();
    if (place) this._mgr.toChallenge(place);
  }
}

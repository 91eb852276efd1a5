import type { ClickEvent } from '#engine';
import { factsOfPlant, tellFacts } from '#src/battle/prepare/facts';
import type { FetchedOpponent } from '#src/battle/run/opponents/Opponent';
import { UnitView } from '#src/battle/screen/UnitView';
import type { Plant } from '#src/battle/units/Plant';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { HideRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    rightPreview: FetchedOpponent;
  }
}

/** Shows a player's row, unit by unit. */
export abstract class Preview<Data> extends PopupPanel<Data> {
  static override readonly className: string = 'Preview';

  /** Whether attack, health and marks of the units are told. */
  protected readonly showsStrength: boolean = true;
  /** Units that are only shown here and belong to no battle. */
  private _units: (Plant | null)[] = [];

  protected abstract opponentOf(data: Data): FetchedOpponent;

  protected override fill(data: Data | undefined): void {
    const { dataPlant = [], playInfo } = data ? this.opponentOf(data) : {};
    const { battle, getSyutTypeWithPlants } = gg.gameMgr;
    setText(this.$('_name'), playInfo?.name || '匿名玩家');
    this.$('_head', HeadIcon)!.setData(playInfo?.headIcon, playInfo?.headBox);
    this._units = dataPlant.map((record) => record && battle.createUnit(record, false));
    for (const [place, cell] of this.$('_row')!.children.entries()) {
      const unit = this._units[place];
      cell.active = !!unit;
      if (!unit) continue;
      const { node } = UnitView.of(unit);
      cell.need('unit').addChild(node);
      node.setPosition(0, 0);
      if (!this.showsStrength) node.need('info').active = false;
    }
    this.$('_note')!.active = !this._units.some(Boolean);
    const school = getSyutTypeWithPlants(this._units.flatMap((unit) => unit?.plantType ?? [])).typeStr;
    this.$('_school')!.active = !!school && dataPlant.length > 0;
    setText(this.$('_school'), school ?? '');
  }

  /** Describes the unit; a second tap closes the description. */
  _onBtUnit({ target }: ClickEvent, place: string): void {
    const info = this.$('_info')!;
    const unit = this._units[Number(place)];
    const isShown = info.active && info.data === place;
    info.active = !!unit && !isShown;
    if (!unit || isShown) return;
    info.data = place;
    // Keeps the description beside the opponent's name.
    info.x = Math.min(320, Math.max(30, target.x));
    tellFacts(info, factsOfPlant(unit.plantType, unit.star, unit.isSuperPlant()));
  }

  _onBtGround(): void {
    this.$('_info')!.active = false;
  }

  override hide(request: HideRequest): void {
    for (const unit of this._units) unit?.destroy();
    this._units = [];
    super.hide(request);
  }
}

/** The opponent whom the player meets next. */
export class RightPreview extends Preview<FetchedOpponent> {
  static override readonly className: string = 'RightPreview';
  protected override readonly panel = PanelConfigs.rightPreview;

  protected override opponentOf(opponent: FetchedOpponent): FetchedOpponent {
    return opponent;
  }

  protected override fill(opponent: FetchedOpponent | undefined): void {
    super.fill(opponent);
    this.$('_btGround', BoxSwitch)!.index = gg.gameMgr.getGameMode() === GAMEMODE.tower ? 1 : 0;
  }
}

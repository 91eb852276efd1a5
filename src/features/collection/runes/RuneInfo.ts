import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RuneRow } from '#src/tables/rows/runes';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { drawRune } from './runeSheet';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    runeInfo: RuneRow;
  }
}

/** What a rune is good for at level 1, as players get it. */
export class RuneInfo extends PopupPanel<RuneRow> {
  static override readonly className: string = 'RuneInfo';
  protected override readonly panel = PanelConfigs.runeInfo;

  protected override fill(rune?: RuneRow): void {
    if (rune) drawRune(this, rune);
  }
}

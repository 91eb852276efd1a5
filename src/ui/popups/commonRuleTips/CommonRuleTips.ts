import { clamp, type Label, type RichText } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { richStrCfgToColor } from '#src/framework/text/markers';
import { information_Config } from '#src/tables/configs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setTitle } from '#src/ui/kit/windows';
import type { ETipID } from './ETipID';

export interface RuleTipsData {
  /** Which rules to show; the texts of several follow each other below the first one's title. */
  tipId: ETipID | readonly ETipID[];
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    commonRuleTips: RuleTipsData;
  }
}

const LOWEST = 250;

/** Popup with the rules of a feature. */
export class CommonRuleTips extends PopupPanel<RuleTipsData> {
  static override readonly className: string = 'CommonRuleTips';
  static override readonly settings: readonly string[] = ['labTitle', 'labRichText'];

  protected override readonly panel: PanelRecord<RuleTipsData> = PanelConfigs.commonRuleTips;
  /** Height of what stands above and below the text, together. */
  protected readonly around: number = 144;

  labTitle!: Label;
  labRichText!: RichText;

  protected override fill(data: RuleTipsData | undefined): void {
    const rows = [data?.tipId ?? []].flat().flatMap((id) => information_Config.getDataByKey(id, 'ID') ?? []);
    setTitle(this.labTitle, rows[0]?.Title ?? '');
    this.labRichText.text = rows.map(({ Text }) => ruleText(Text)).join('\n');
    const { content } = this;
    content.setSize(content.width, clamp(this.labRichText.node.height + this.around, LOWEST, content.height));
  }
}

/** Converts the text of a rule from the tables to rich text. */
export const ruleText = (text: string | undefined): string =>
  richStrCfgToColor(text, '#', '#EE6D17', '#3C597B').replaceAll('/n', '\n');

import { once } from '#engine';
import { IRewadItemType } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { RuneQuality } from '#src/tables/rows/runes';
import { type Choice, ChoicePopup } from '../CommonChosePlantPopup/ChoicePopup';

export interface ChoseRuneData {
  callback: (runeId: number) => void;
  /** `detailRewardType` is the quality of the runes to choose from, 0 for all of them. */
  itemData: ServerReward;
  /** The title, in place of the one that follows from the reward. */
  titleName?: string;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    ChoseRunePopup: ChoseRuneData;
  }
}

const colors: Readonly<Record<number, string>> = {
  [RuneQuality.Blue]: '蓝色',
  [RuneQuality.Purple]: '紫色',
  [RuneQuality.Orange]: '橙色',
};

/** Popup in which the player chooses the rune of a reward. */
export class ChooseRunePopup extends ChoicePopup<ChoseRuneData, number> {
  static override readonly className: string = 'ChooseRunePopup';

  protected override readonly panel = PanelConfigs.ChoseRunePopup;

  protected override fill(data: ChoseRuneData | undefined): void {
    const fill = (): void => super.fill(data);
    RuneMgr.INST.getAllRuneConfig(once(fill, this));
  }

  protected override titleOf({ itemData, titleName }: ChoseRuneData): string {
    return titleName || `自选${colors[itemData.detailRewardType] ?? ''}符文`;
  }

  protected override choicesOf({ itemData }: ChoseRuneData): Choice<number>[] {
    const { detailRewardType, rewardNum: num } = itemData;
    const runes = RuneMgr.INST.rows.runes.filter(({ quality }) => !detailRewardType || quality === detailRewardType);
    return runes.map(({ id, quality }) => ({
      value: id,
      award: { type: IRewadItemType.runeChoose, rewardID: id, num, quality },
    }));
  }

  protected override choose(runeId: number, { callback }: ChoseRuneData): boolean {
    callback(runeId);
    return true;
  }
}

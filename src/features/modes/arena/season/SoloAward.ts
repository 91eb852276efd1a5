import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { battke1V1SeasonReward_Config } from '#src/tables/configs';
import { SeasonAward } from '../../seasons/SeasonAward';

export class SoloAward extends SeasonAward {
  static override readonly className: string = 'SoloAward';
  protected override readonly panel = PanelConfigs.SoloAward;
  protected override readonly rows = battke1V1SeasonReward_Config.GetDataList();
}

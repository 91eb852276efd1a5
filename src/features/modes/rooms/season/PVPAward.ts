import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { SeasonReward_Config } from '#src/tables/configs';
import { SeasonAward } from '../../seasons/SeasonAward';

export class PVPAward extends SeasonAward {
  static override readonly className: string = 'PVPAward';
  protected override readonly panel = PanelConfigs.pvpAward;
  protected override readonly rows = SeasonReward_Config.GetDataList();
}

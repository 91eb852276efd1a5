import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { GatePassPay, type PassSaleData } from '../../seasons/pass/GatePassPay';
import { arenaPass } from './arenaPass';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    soloGatePassPay: PassSaleData;
  }
}

export class SoloGatePassPay extends GatePassPay {
  static override readonly className: string = 'SoloGatePassPay';
  protected override readonly panel = PanelConfigs.soloGatePassPay;
  protected override readonly mode = arenaPass;
}

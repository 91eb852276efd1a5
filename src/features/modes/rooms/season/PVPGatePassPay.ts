import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { GatePassPay, type PassSaleData } from '../../seasons/pass/GatePassPay';
import { roomsPass } from './roomsPass';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    pvpGatePassPay: PassSaleData;
  }
}

export class PVPGatePassPay extends GatePassPay {
  static override readonly className: string = 'PVPGatePassPay';
  protected override readonly panel = PanelConfigs.pvpGatePassPay;
  protected override readonly mode = roomsPass;
}

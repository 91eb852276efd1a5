import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { showRemote } from './showRemote';

/** Shows players who have paid much their personal contact at the customer service. */
export class VipCustomerService extends PopupPanel {
  static override readonly className: string = 'VipCustomerService';
  protected override readonly panel = PanelConfigs.vipCustomerService;

  protected override fill(): void {
    showRemote(this.$('_QRCode'), vq_common.config.getVipQRCodeImg());
    gg.storage.setItem('vipRedPoint', '1');
    gg.eventManager.emit('updateVipRedPoint');
  }
}

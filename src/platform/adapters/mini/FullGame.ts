import { notImplemented } from '../NeutralPlatform';
import type { LaunchOptions } from '../requests';
import { AdvertisingGame } from './AdvertisingGame';
import { ask } from './ask';
import type { OpenDataContext, RuntimeButton } from './Runtime';
import { UpdateChecker } from './UpdateChecker';

type Done = (answer?: unknown) => void;

const ALBUM = 'scope.writePhotosAlbum';

/** What WeChat and ByteDance offer and the others don't. */
export abstract class FullGame extends AdvertisingGame {
  private _openDataContext: OpenDataContext | null = null;
  private _gameClubButton: RuntimeButton | null = null;

  protected override start(): void {
    new UpdateChecker(this.runtime).init();
    this.shares.offerInMenu({ menus: ['shareAppMessage', 'shareTimeline'] });
    this._openDataContext = this.runtime.getOpenDataContext?.() ?? null;
    this.postShareDomainMessage({ command: 'load' });
  }

  override getLaunchOptionsSync(): LaunchOptions | null {
    return this.runtime.getLaunchOptionsSync?.() ?? null;
  }

  override getRewardVideoAdTag(): void {
    notImplemented();
  }

  override showLoading(title: string, mask: boolean): void {
    this.tell('showLoading', { title, mask });
  }

  override hideLoading(): void {
    this.tell('hideLoading');
  }

  override openCustomerServiceConversation(options: object = {}): void {
    this.tell('openCustomerServiceConversation', options);
  }

  override requestSubscribeMessage(tmplIds: string[], success?: Done, fail?: Done, complete?: Done): void {
    if (!this.runtime.requestSubscribeMessage) console.log(`${this.TAG}::requestSubscribeMessage->版本过低`);
    this.tell('requestSubscribeMessage', { tmplIds, success, fail, complete });
  }

  override async saveImageToPhotosAlbum(filePath: string, success?: Done, fail?: Done, complete?: Done): Promise<void> {
    const setting = await ask(this.runtime, 'getSetting', {}).catch(() => null);
    if (!setting) {
      fail?.();
      return;
    }
    if (!setting.authSetting?.[ALBUM]) {
      try {
        await ask(this.runtime, 'authorize', { scope: ALBUM });
      } catch {
        this.showToast({ title: '在右上角设置中打开相册权限才能保存成功哦', icon: 'none', duration: 1500 });
        fail?.();
        return;
      }
    }
    this.tell('saveImageToPhotosAlbum', { filePath, success, fail, complete });
  }

  override showGameClubButton(style: object = {}): void {
    this._gameClubButton ??= this.runtime.createGameClubButton?.(style) ?? null;
    this._gameClubButton?.show();
  }

  override hideGameClubButton(): void {
    this._gameClubButton?.hide();
  }

  // The players' ranking, which the runtime draws itself

  override getShareDomainCanvas(): unknown {
    return this._openDataContext;
  }

  override postShareDomainMessage(message: object): void {
    this._openDataContext?.postMessage(message);
  }

  override setShareDomainUserStorage(KVDataList: { key: string; value: string }[]): void {
    this.tell('setUserCloudStorage', { KVDataList });
  }
}

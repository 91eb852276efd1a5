import { once } from '#engine';
import type {
  SuggestListRequest,
  vq_common_apk_downloadapkbyurlinfo,
  vq_common_apk_downloadxbolinkinfo,
  vq_common_apk_jumpappinfo,
  vq_common_appinstallinfo,
  vq_common_callbridgeinfo,
  vq_common_mpsdk_appinfo,
  vq_common_mpsdk_getadtaskinfo,
} from '../requests';
import { listen, listenOnce, readJson, unlisten } from './entries';
import { HostAds, readList } from './HostAds';

type Counter =
  | '_callbridgeIndex'
  | '_getSuggestListIndex'
  | '_downloadXBOLinkIndex'
  | '_downloadByUrlIndex'
  | '_jumpOtherAppIndex'
  | '_checkAppInstallIndex';

interface Download {
  success?(): void;
  fail?(error: unknown): void;
  progress?(percent: number): void;
}

/** Promotes other apps: lists them, and brings them onto the device. Answers carry the index of their request. */
export abstract class HostPromotions extends HostAds {
  _callbridgeIndex = 0;
  _getSuggestListIndex = 0;
  _downloadXBOLinkIndex = 0;
  _downloadByUrlIndex = 0;
  _jumpOtherAppIndex = 0;
  _checkAppInstallIndex = 0;

  override getSuggestList({ count = 0, original = true, complete }: SuggestListRequest): void {
    const entry = `vq_jsbridge_mpsdk_getsuggestlistcomplete_${this._getSuggestListIndex}`;
    listen(entry, (text) => {
      unlisten(entry);
      complete?.(readList(text) as vq_common_mpsdk_appinfo[]);
    });
    this.send('vq_jsbridge_mpsdk_getsuggestlist', { count, original }, '_getSuggestListIndex');
  }

  override getAdTaskId(): string {
    return this.ask('vq_jsbridge_getadtaskid') ?? '';
  }

  override queryAdTaskInfo({ taskid, complete }: vq_common_mpsdk_getadtaskinfo): void {
    if (this.bridge) complete?.(readJson(this.ask('vq_jsbridge_queryadtaskinfo', taskid ?? '')));
  }

  override getPkgInfo(pkgname: string): unknown {
    if (!this.bridge) return undefined;
    const text = this.ask('vq_jsbridge_getpkginfo', pkgname);
    const info = readJson(text);
    if (info === undefined) console.log('HostPromotions::getPkgInfo->json解析错误', text);
    return info ?? null;
  }

  override checkAppInstall({ pkgnamelist, complete }: vq_common_appinstallinfo): void {
    if (!pkgnamelist?.length) return;
    const entry = `vq_jsbridge_checkappinstallcomplete_${this._checkAppInstallIndex}`;
    listen(entry, (text) => {
      unlisten(entry);
      complete?.(readJson(text));
    });
    this.send('vq_jsbridge_checkappinstall', { pkgnamelist: pkgnamelist.join(',') }, '_checkAppInstallIndex');
  }

  override jumpOtherApp(request: vq_common_apk_jumpappinfo): void {
    if (!request?.pkgname) {
      console.error('HostPromotions::jumpOtherApp->跳转包名不能为null');
      return;
    }
    const { serial, pkgname, success, fail } = request as vq_common_apk_jumpappinfo & { fail?(reason: null): void };
    const index = this._jumpOtherAppIndex;
    listenOnce({
      [`vq_jsbridge_jumpothersuc_${index}`]: () => success?.(),
      [`vq_jsbridge_jumpotherfail_${index}`]: () => fail?.(null),
    });
    this.send('vq_jsbridge_jumpotherapp', { serial, pkgname }, '_jumpOtherAppIndex');
  }

  override downloadXBOLink(request: vq_common_apk_downloadxbolinkinfo): void {
    const { serial, adid } = request;
    this._download('vq_jsbridge_downloadxbolink', { serial, adid }, request, '_downloadXBOLinkIndex');
  }

  override downloadAPKByUrl(request: vq_common_apk_downloadapkbyurlinfo): void {
    const { serial, apkurl, apkname, pkgname } = request;
    const fields = { serial, apkurl, apkname, pkgname };
    this._download('vq_jsbridge_downloadapkbyurl', fields, request, '_downloadByUrlIndex');
  }

  override getAPKDownloadInfo(kind = 0): unknown[] {
    return readList(this.ask('vq_jsbridge_getdownloadapkinfo', String(kind)));
  }

  override reportAPKDownloadInfo(): void {
    this.tell('vq_jsbridge_reportdownloadapkinfo');
  }

  override showOpenOrInstallAppDialog(): void {
    this.tell('vq_jsbridge_showopenorinstallappdialog');
  }

  override installAPKByPath(path: string): void {
    this.tell('vq_jsbridge_installapkbypath', path);
  }

  /** Sends a command over the app's own channel. */
  override callBridge({ cmd, param, complete }: vq_common_callbridgeinfo): void {
    listen(`vq_jsbridge_callbridgeback_${this._callbridgeIndex}`, once(complete));
    this.send('vq_jsbridge_callbridge', { cmd, param }, '_callbridgeIndex');
  }

  private _download(method: string, fields: object, { success, fail, progress }: Download, counter: Counter): void {
    const [going, done, failed] = ['progress', 'success', 'fail'].map((end) => `${method}${end}_${this[counter]}`) as [
      string,
      string,
      string,
    ];
    const end = () => unlisten(going, done, failed);
    listen(going, (text) => progress?.(Number(text)));
    listen(done, () => {
      end();
      success?.();
    });
    listen(failed, (text) => {
      end();
      fail?.(readJson(text));
    });
    this.send(method, fields, counter);
  }

  private send(method: string, fields: object, counter: Counter): void {
    if (!this.bridge) return;
    const index = this[counter]++;
    this.tell(method, JSON.stringify({ ...fields, index }));
  }
}

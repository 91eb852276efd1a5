import { services } from '#engine';
import { eSharePoint } from '#src/enums/GameConfigs';
import { countToday } from '#src/framework/storage/countToday';
import { host } from '../../../host';
import { vq_common_def_platformtype } from '../../../names/vq_common_def_platformtype';
import { vq_common_def_report as reports } from '../../../names/vq_common_def_report';
import { platform } from '../../../records/current';
import { mpsdk } from '../../../sdk/current';
import { vq_adapter } from '../../../vq_adapter';
import { vq_common } from '../../../vq_common';
import { askOperations } from '../../operations';
import { reasonOf } from '../../reasonOf';
import type {
  ChooseMediaRequest,
  ClubData,
  LaunchOptions,
  PreviewMediaRequest,
  UploadFileRequest,
  vq_common_recordinfo,
  vq_common_share_info,
  vq_common_share_recordinfo,
  vq_common_user_payinfo,
} from '../../requests';
import { ask } from '../ask';
import { FullGame } from '../FullGame';
import type { RuntimeBanner, RuntimeButton } from '../Runtime';
import { Shares } from '../Shares';
import { drawGameOver } from './gameOverPicture';
import { Payments } from './Payments';
import { choosePicture, uploadPicture } from './pictures';
import { ScreenRecorder } from './ScreenRecorder';
import { SystemMessages } from './SystemMessages';

type Done = (answer?: unknown) => void;

/** Report ids for the steps of fetching the operations configuration. */
const funnel = { asked: 1026, answered: 1027, failed: 1028 };

/** Where the device keeps how many interstitials there were today. */
const interstitials = { created: 'createInterAdNum', shown: 'ShowInterAdNum' };

interface GameOverShare extends vq_common_share_info {
  customParams: { imgs: string[]; customTitle: string };
}

/** WeChat mini-games. */
export class vq_platform_wx extends FullGame {
  readonly TAG = 'vq_platform_wx';
  private _qustionBtn: RuntimeButton | null = null;
  private _recorder: ScreenRecorder | null = null;
  private readonly _payments: Payments;
  private readonly _messages: SystemMessages;
  protected readonly shares: Shares;
  protected readonly videoWays = { resumesGame: true, pausesSound: true, reloads: true, reportsTime: true };

  constructor(runtime = host.wx ?? {}) {
    super(runtime);
    this.shares = new Shares(runtime, vq_common_def_platformtype.PF_XYX_WX);
    this._payments = new Payments(runtime, this);
    this._messages = new SystemMessages(runtime);
  }

  protected override start(): void {
    super.start();
    const started = services.wall.now();
    this.runtime.onMemoryWarning?.(({ level }) => this._freeMemory(`${level},${services.wall.now() - started}`));
    void this._messages._getSubscriptionsSetting();
  }

  private _freeMemory(state: string): void {
    const device = vq_adapter.inst;
    this.tell('triggerGC');
    if (device.onIOS()) vq_common.event.event('MEMORY_WAINING');
    const system = device.onIOS() ? 'ios' : device.onPC() ? 'pc' : 'android';
    this.reportEvent(reports.REPORT_MEMORY_WAINING, state, system);
  }

  override _initUMSConfig(): void {
    const step = (name: keyof typeof funnel, error?: unknown) =>
      mpsdk.Report.reportEvent(funnel[name], ...(error ? [reasonOf(error)] : []));
    void askOperations(this, vq_common.config.channelGameId, { step });
  }

  override getAccountInfoSync(): { version: string } | null {
    const version = this.runtime.getAccountInfoSync?.().miniProgram?.envVersion;
    return version === undefined ? null : { version };
  }

  // The player

  protected override async startSdk(launch: LaunchOptions | null): Promise<void> {
    const { cpId, cpKey, appId } = platform;
    const { channelGameId, gamePath } = vq_common.config;
    await mpsdk.initForToken(channelGameId, gamePath, cpId, cpKey, appId, null, launch);
    this.reportEvent(reports.REPORT_LUNCH_PARM, JSON.stringify(launch));
  }

  protected override async openAccount(): Promise<void> {
    this.know(mpsdk.Account.getAccount());
    const bound = this.bindAccount();
    this.askLastShareTime();
    await bound;
  }

  override getCurrentSessionKey(): Promise<string> {
    return mpsdk.getCurrentSessionKey(vq_common.config.channelGameId, vq_common.mpsdk.channelOpenid);
  }

  override requestGamePayment(info: vq_common_user_payinfo): void {
    void this._payments.request(info);
  }

  override requestSubscribeSystemMessage(types: string[], success?: Done, fail?: Done): void {
    this._messages.request(types).then(
      () => success?.(),
      () => fail?.(),
    );
  }

  // The game club

  override getGameClubData(types: readonly number[]): Promise<ClubData> {
    return ask(this.runtime, 'getGameClubData', { dataTypeList: types.map((type) => ({ type })) });
  }

  override openPage(openlink: string): void {
    this.tell('openPage', { openlink });
  }

  // Shares

  override shareAppMessage(info: vq_common_share_info): void {
    if (info.serial === eSharePoint.invitePlayerShare) this.customShare_invite(info);
    else this.shares.share(info);
  }

  /** Shares an invitation, which keeps the platform's own text. */
  customShare_invite(info: vq_common_share_info): void {
    this.shares.share(info, info.imageUrl ? { imageUrl: info.imageUrl } : {});
  }

  async customShare_gameover({ customParams, ...info }: GameOverShare): Promise<void> {
    const { imgs, customTitle: title } = customParams;
    const imageUrl = await drawGameOver(this.runtime, imgs);
    this.shares.share({ ...info, imageUrl, title }, imageUrl ? { imageUrl, title } : {});
  }

  // Ads

  protected override bannerWidth(): number {
    return 200;
  }

  protected override widthOf({ realWidth = 0 }: RuntimeBanner['style']): number {
    return realWidth;
  }

  protected override countInterstitial(what: 'created' | 'shown'): void {
    countToday(interstitials[what]);
  }

  // The customer service

  override showGameFeedbackButton(style: object = {}): void {
    this._qustionBtn ??= this.runtime.createFeedbackButton?.(style) ?? null;
    this._qustionBtn?.show();
  }

  override hideGameFeedbackButton(): void {
    this._qustionBtn?.hide();
  }

  override chooseMedia(request: ChooseMediaRequest): void {
    quietly(choosePicture(this.runtime, request).finally(() => request.complete?.()));
  }

  override uploadFile(request: UploadFileRequest): void {
    quietly(uploadPicture(this.runtime, request).finally(() => request.complete?.()));
  }

  override previewMedia({ sources }: PreviewMediaRequest): void {
    this.tell('previewMedia', { sources, current: 0 });
  }

  // Recordings

  get recorder(): ScreenRecorder {
    this._recorder ??= new ScreenRecorder(this.runtime);
    return this._recorder;
  }

  override get recordVideoDuration(): number {
    return this.recorder.videoDuration;
  }

  override get isRecording(): boolean {
    return this.recorder.isRecording;
  }

  override startRecordVideo(info: vq_common_recordinfo): void {
    this.recorder.startRecording(info);
  }

  override stopRecordVideo(done?: () => void): void {
    this.recorder.stopRecord(done);
  }

  override pauseRecordVideo(): void {
    this.recorder.pauseRecord();
  }

  override resumeRecordVideo(): void {
    this.recorder.resumeRecord();
  }

  override abortRecord(): void {
    this.recorder.abortRecord();
  }

  override shareRecordVideo(info: vq_common_share_recordinfo): void {
    this.recorder.shareRecorderVideo(info);
  }
}

function quietly(work: Promise<void>): void {
  work.catch((error) => console.warn('vq_platform_wx->', reasonOf(error)));
}

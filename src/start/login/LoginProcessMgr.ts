import { services } from '#engine';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { setServerZone } from '#src/framework/data/TimeUtils';
import { EventMgr } from '#src/framework/events/EventMgr';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { single } from '#src/framework/single';
import { StrogeDef } from '#src/framework/storage/StrogeDef';
import type { Told } from '#src/network/messages/requests/index';
import { noReply, readRefusal, readReply } from '#src/network/requests/replies';
import { vq_common_def_adchannel } from '#src/platform/names/vq_common_def_adchannel';
import { platform } from '#src/platform/records/current';
import { mpsdk } from '#src/platform/sdk/current';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { readServerRecord } from '#src/player/record/readRecord';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { HostReport } from '#src/player/wallet/PlayerLevel';
import { upper } from '#src/upper/index';
import { keepTrying } from '../keepTrying';
import { tellLoadFailure } from '../loadForSure';
import { ViewMgr } from '../navigation/ViewMgr';
import { showForSure } from './showForSure';

type LoginReply = Told<'userInfo/login'>;
type LoginData = NonNullable<LoginReply['data']> & Readonly<Record<string, unknown>>;

const PLATFORM_RETRY_MS = 1000;
const LOGIN_RETRY_MS = 2000;
const TABLES_RETRY_MS = 1000;

/**
 * The way into the game: operations configuration, platform login and cloud record come in any order, then follow the
 * game server and its tables. At the end "NET_DATAOK" tells the boot panel.
 */
export class LoginProcessMgr {
  static get Inst(): LoginProcessMgr {
    return single(LoginProcessMgr);
  }

  /** The cloud record has arrived. */
  dataloaded = false;
  /** The game server's record and tables are in. */
  loginServerOver = false;
  /** Set while the player tries out another game; called with the runtime's options when the player comes back. */
  TryPlayCallBack: ((options: unknown) => void) | null = null;
  private _serverGetData: LoginData | null = null;
  private _umsDataOk = false;
  private _platformLoginOk = false;
  private _atk = '';
  private _managers = Promise.resolve();

  getAtk(): string {
    return this._atk;
  }

  setAtk(key: string): void {
    this._atk = key;
  }

  Start(): void {
    mpsdk.Report.reportEvent(1025);
    if (!platform.isWeb) filterConsole();
    this._managers = loadManagers();
    const { event } = vq_common;
    event.once('EVT_SD_SERVERDATA_OK', this, this._onCloudRecord);
    event.once('EVT_MPSDK_UMSCONFIG_OK', this, this._onOperations);
    event.once('GETUSERDATAOK', this, this.checkUserDataForServer);
    event.on('EVT_PLATFORM_ONSHOW', this, this._onShow);
    vq_common.init(platform.gameid, platform.gamepath);
    ReportDef.P10006T = ReportDef.P_NewLogin = services.wall.now();
    void showForSure(PanelConfigs.bootPanel, {}, () => EventMgr.Inst.event('RES_LOADINGOVER'));
  }

  // The three conditions

  private _onOperations(): void {
    this._umsDataOk = true;
    const { config } = vq_common;
    // Not every deployment has test servers.
    if (config.getUms_ISConnectTest() && platform.outTestServerUrl) {
      platform.serverURL = platform.outTestServerUrl;
      platform.serverURL1 = platform.outTestServerUrl1;
    } else if (config.getUms_LocalServer() || platform.isWeb) {
      platform.serverURL = platform.localServerUrl;
      platform.serverURL1 = platform.localServerUrl1;
    }
    if (vq_adapter.inst.onNative()) this._join();
    else this.Login();
  }

  /**
   * Logs in at the platform. On native apps the boot panel's button calls this, on Huawei also the tap after a failure.
   */
  Login(): void {
    mpsdk.Report.reportEvent(1029);
    vq_common.platform.login({
      platform: 'wx',
      success: () => {
        mpsdk.Report.reportEvent(1030);
        mpsdk.registAdListener(platform.version, platform.gameid);
        this._checkRealName();
        gg.tbMgr.beginLoadLocalZip();
      },
      fail: () => {
        vq_common.platform.showToast({ title: '网络差重试中', icon: 'error' });
        mpsdk.Report.reportEvent(1031);
        if (!vq_adapter.inst.onHuaWei()) services.wall.setTimeout(() => this.Login(), PLATFORM_RETRY_MS);
      },
    });
  }

  private _checkRealName(): void {
    const passed = (): void => {
      this._platformLoginOk = true;
      this._join();
    };
    const isNeeded = platform.isAudit && vq_adapter.inst.onNativeAndroid();
    if (!isNeeded || services.store.getItem(StrogeDef.isRealNameAuth)) {
      passed();
      return;
    }
    EventMgr.Inst.once('REAL_NAME_AUTH_SUCCESS', this, passed);
    void showForSure(PanelConfigs.RealNameAuth, {});
  }

  private _onCloudRecord(record: Record<string, unknown> | null): void {
    this.dataloaded = true;
    gg.userMgr.setDataFormServer(record);
    vq_common.platform.setServerDataVersion(String(record?.dVer || platform.version));
    this._join();
  }

  private _join(): void {
    if (!this._umsDataOk || !this._platformLoginOk || !this.dataloaded) return;
    mpsdk.Report.reportEvent(1035);
    this._gateConsole();
    if (vq_common.config.getUms_StopServer()) {
      // The boot panel tells the player that the servers are closed.
      mpsdk.Report.reportEvent(1039);
      return;
    }
    this._loginServer();
  }

  /** Lets the game write to the console only in browsers and for testers. */
  private _gateConsole(): void {
    const { platform: runtime, config, mpsdk: account } = vq_common;
    const isOpen = runtime.isweb || config.getOpenTestID().includes(account.openid ?? '');
    platform.isShowLog = isOpen;
    mpsdk.Env.showLog = isOpen;
    gg.logger.init({ enableLog: isOpen });
  }

  // The game server

  private _loginServer(): void {
    const { config, mpsdk: account, serverdata } = vq_common;
    if (config.getBanId().includes(account.openid ?? '')) {
      const text = {
        content: '账号已封禁,请点击右上角三个点反馈与投诉联系客服!',
        leftStr: '暂不',
        rightStr: '暂不',
      };
      const data = { text, leftShow: false, rightShow: false, closeShow: false };
      ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, data);
      mpsdk.Report.reportEvent(1038);
      return;
    }
    const sent = services.wall.now();
    account.reportEvent(ReportDef.LoginGameServer);
    const failed = (reason: unknown): void => {
      mpsdk.Report.reportEvent(1036, String(reason));
      gg.logger.error('serverLoginerr');
      account.reportEvent(ReportDef.LoginGameServerErr, String(services.wall.now() - sent));
      services.wall.setTimeout(() => this._loginServer(), LOGIN_RETRY_MS);
    };
    const answered = (text: string): void => {
      const reply = readReply('userInfo/login', text);
      // A reply that forbids playing now comes without a record.
      const refusal = readRefusal(text);
      if (reply && (reply.canPlayGame === false || reply.data?.sk)) void this._loggedIn(reply);
      else failed(refusal === noReply ? 'noData' : refusal.error);
    };
    const { nickName = '', avatarUrl = '' } = account.userinfo ?? {};
    serverdata.userLogin(nickName, avatarUrl, answered, failed);
  }

  private async _loggedIn(reply: LoginReply): Promise<void> {
    const mayPlay = reply.canPlayGame !== false;
    gg.gameMgr.canPlayGame = mayPlay;
    if (!mayPlay) {
      ViewMgr.Inst.showResViewWindow(PanelConfigs.GameHealthAlerts);
      return;
    }
    await this._managers;
    this._apply(reply);
  }

  private _apply(reply: LoginReply): void {
    const data = reply.data as LoginData;
    mpsdk.Report.reportEvent(1037);
    vq_common.servertime.setServertime(data.nowTime);
    setServerZone(data.timezoneOffset, data.nowTime);
    this.setAtk(data.sk);
    upper.cultivate.fightItemIds = ((data.fightItemIds as (number | string)[] | null) ?? []).map(Number);
    const { userinfo } = vq_common.mpsdk;
    if (userinfo) Object.assign(userinfo, { nickName: data.nick, avatarUrl: data.avatar });
    this._serverGetData = data;
    tellFeatures(data);
    this.checkTableConfigFormServer();
    RuneMgr.INST.initServerData();
    mpsdk.Report.reportEvent(1040, String(reply.isFirstLogin));
    vq_common.mpsdk.tdReport('account_login', { first_login: reply.isFirstLogin });
    if (vq_adapter.inst.onWx() && vq_adapter.inst.onAndroid()) vq_common.serverdata.wxAndroidResetWxCoin();
    gg.userMgr.bindAnchorId();
    const video = { serial: eVideoPoint.perfect, code: platform.videoId, channel: vq_common_def_adchannel.WXXYX };
    vq_common.platform.loadRewardVideoAd(video);
  }

  /** Asks for the server's tables, once the table sheets are loaded. */
  checkTableConfigFormServer(): void {
    if (!gg.userMgr.cfgInited) {
      gg.logger.warn('checkTableConfigFormServer! wait Cfg');
      gg.eventManager.onOnce('CONFIG_INIT_OVER', this.checkTableConfigFormServer, this);
      return;
    }
    gg.gameMgr.getDuanWuAllConfig();
    const failed = (): void => {
      gg.logger.error('拉取卡片配置失败');
      gg.gameMgr.checkTakeover();
      services.wall.setTimeout(() => this.checkTableConfigFormServer(), TABLES_RETRY_MS);
    };
    const answered = (text: string): void => {
      const tables = readReply('config/getAllConfigV1', text);
      if (!tables) {
        failed();
        return;
      }
      gg.gameMgr.allConfigData = tables;
      this._finish();
    };
    vq_common.serverdata.getAllConfig(answered, failed);
    // New players go into a fight first, not to the lobby.
    if (gg.userMgr.isNew) return;
    // The spirits of the lobby load beside the tables: later they would have to wait for all of the lobby's requests.
    const { userCardMap } = readServerRecord(this._serverGetData!);
    upper.features.bringSpirits(userCardMap).catch(() => {});
  }

  private _finish(): void {
    this.checkUserDataForServer();
    this.loginServerOver = true;
    EventMgr.Inst.event('NET_DATAOK');
  }

  /** Hands the game server's record to `userMgr`, which needs the cloud record, too. */
  checkUserDataForServer(): void {
    const data = this._serverGetData;
    if (!data) return;
    const { userMgr } = gg;
    const { score, lastLoginTime, level, endlessModeWinNum } = data as Readonly<Record<string, number | undefined>>;
    if (score) userMgr.setScore(score);
    userMgr.checkDailyData(userMgr.data.dailyUpdateTime || lastLoginTime);
    userMgr.setHistoryChanllengeLv(level ?? null);
    userMgr.setHistoryForeverNum(endlessModeWinNum ?? null);
    userMgr.initServerData(data);
    userMgr.submitExtra(HostReport.gameEntered);
  }

  private _onShow(options?: readonly unknown[]): void {
    if (this.TryPlayCallBack && options) {
      const callBack = this.TryPlayCallBack;
      this.TryPlayCallBack = null;
      callBack(options[0]);
    }
    gg.audioMgr?.resumeAll();
    gg.audioMgr?.playBgm();
  }
}

/** Makes the console show what the game writes only while `platform.isShowLog` is on. */
function filterConsole(): void {
  for (const channel of ['log', 'info', 'warn', 'error'] as const) {
    const write = console[channel];
    console[channel] = (...values: unknown[]): void => {
      if (platform.isShowLog) write.apply(console, values);
    };
  }
}

/**
 * Loads the features' managers. The reply to the login waits until they are there, since they are told what it says.
 */
async function loadManagers(): Promise<void> {
  await keepTrying(
    () => upper.features.load(),
    (error) => tellLoadFailure('managers', error),
  );
  upper.peakBattle.init();
  upper.arena.init();
}

function tellFeatures(data: LoginData): void {
  const { newPlayerTasks, cardCollection } = upper;
  newPlayerTasks.updateRewardData(data.newPlayerTaskRewardMap);
  const { newPlayerTaskBaseRewardMap, newPlayerTaskFinallyRewardMap, newPlayerTaskVideoRewardMap } = data;
  newPlayerTasks.updateRewardData({
    newPlayerTaskBaseRewardMap,
    newPlayerTaskFinallyRewardMap,
    newPlayerTaskVideoRewardMap,
  });
  if (!data.cardCollectionRewardMap) return;
  cardCollection.updateAwardRecordData(data.cardCollectionRewardMap);
  cardCollection.updateStarAwardRecordData(data.cardCollectionStarRewardMap);
}

import { guarded, services, wait } from '#engine';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { HttpFailure, JSON_TYPE, queryText, send } from '#src/network/http/send';
import { sendLast } from '#src/network/http/sendLast';
import type { SaveQuery, SaveReply, SaveUpload, SaveVersionReply, ServerReply } from '#src/network/messages/http';
import type { Told } from '#src/network/messages/requests/index';
import { upper } from '#src/upper/index';
import { playerRef } from '../account/playerRef';
import { vq_common_def_config } from '../names/vq_common_def_config';
import { platform } from '../records/current';
import { mpsdk } from '../sdk/current';
import { vq_common } from '../vq_common';
import { askEarly } from './askEarly';
import { GameServerCall, type Method, type OnFailure, type OnReply } from './GameServerCall';
import { requestUrl } from './requestUrl';
import { type PlayerSave, packSave, unpackSave } from './saveFormat';

const RETRY_MS = 1000;

const isReadable = (reply: SaveReply | null): reply is SaveReply & { data: string } =>
  typeof reply?.data === 'string' && reply.data !== '';

/** The player record, which lives on a service of its own. Without it no game starts, so loading never gives up. */
export abstract class CloudSave extends GameServerCall {
  private _versionKey = '';
  /**
   * Version of the last upload. The server refuses older versions, so the number is kept here, too: the device's store
   * may be emptied.
   */
  private _version = 0;

  readonly isUseNewConnector = false;

  _init(): void {
    vq_common.event.once('EVT_MPSDK_ACCOUNT_OK', this, this._load);
  }

  /** Has the next account load its own record; without this, only the first one does. */
  resetState(): void {
    this._init();
  }

  /** Returns the version of the record that this device has last loaded or uploaded; 0 for none. */
  getLocalVer(): number {
    return Number.parseInt(gg.storage.getItem(this._versionKey) ?? '', 10) || 0;
  }

  /** Asks for the primary account of the runtime's account. If there is one, the player plays as that from here on. */
  async getOpenId(
    channelOpenId: string,
    unionId: string,
  ): Promise<ServerReply & Partial<Told<'userInfo/getOpenIdV1'>>> {
    const body = { channelGameId: vq_common.config.channelGameId, channelOpenId, unionId };
    const reply = await askEarly('userInfo/getOpenIdV1', body).catch((error) => {
      console.error('vq_common_serverdata getOpenId error ', error);
      throw error;
    });
    const primary = reply.primaryAccount;
    if (primary) {
      vq_common.platform.setServerId(primary.serverId);
      vq_common.config.gameid = primary.primaryGameId;
      const { account } = vq_common.mpsdk;
      if (account) account.openid = primary.primaryOpenId;
    }
    return reply;
  }

  /**
   * Uploads the player's record; true once it is sent. `leaving` lets a small enough upload finish although the page
   * closes.
   */
  async sendDataToServer(record: object | null, leaving = false): Promise<boolean> {
    if (!vq_common_def_config.OPEN_SERVERDATA) {
      console.warn('vq_common_serverdata::sendDataToServer->OPEN_SERVERDATA关闭,不使用远程存档');
      return false;
    }
    if (!record) {
      console.error('vq_common_serverdata::SendDataToServer->发送数据错误,data不能为null');
      return false;
    }
    let json: string;
    try {
      json = JSON.stringify(record);
    } catch (error) {
      console.error('vq_common_serverdata::SendDataToServer->Json转换错误', error);
      return false;
    }
    const version = String(++this._version);
    gg.storage.setItem(this._versionKey, version);
    const upload: SaveUpload = {
      ...playerRef(),
      version,
      data: packSave(json),
      serverId: vq_common.platform.getServerId(),
      dataKey: vq_common.config.gamePath,
      unionId: mpsdk.Account.getAccount()?.unionid ?? '',
    };
    const url = vq_common_def_config.URL_POST_SAVEEND;
    const request = { url, method: 'POST', body: JSON.stringify(upload), contentType: JSON_TYPE, timeout: 2000 };
    try {
      await (leaving ? sendLast(request) : send(request));
      return true;
    } catch (error) {
      // the next upload sends the whole record again
      console.log('vq_common_serverdata::sendDataToServer->发送失败', String(error));
      return false;
    }
  }

  /** Another player's record, for display; null when the request fails. */
  async getServerDataForUserID(openId: string, callback: (record: PlayerSave | null) => void): Promise<void> {
    let record: PlayerSave | null = null;
    try {
      const reply: SaveReply = JSON.parse(await send({ url: this._address('URL_Get_GetEnd', openId) }));
      record = unpackSave(reply.data ?? '');
    } catch (error) {
      const cause = error instanceof HttpFailure && error.kind === 'timeout' ? '超时' : 'onerror';
      console.log(`vq_common_serverdata::getServerDataForUserID->${cause},使用本地存档`, String(error));
    }
    guarded('another player’s record', () => callback(record));
  }

  /** Takes the player off the score list. */
  clearSelfData(ok?: OnReply | null, fail?: OnFailure | null, method: Method = 'POST'): void {
    const url = requestUrl('match/removeUserScore');
    send({ url, method, body: JSON.stringify(playerRef()), contentType: JSON_TYPE }).then(
      (text) => guarded(`reply of ${url}`, () => ok?.(text)),
      (error) => guarded(`failure of ${url}`, () => fail?.(error)),
    );
  }

  private async _load(): Promise<void> {
    this._versionKey = `vqSdVer_${vq_common.config.gameid}${vq_common.mpsdk.openid}`;
    const version = await this._askVersion();
    this._version = version;
    if (version === 0) {
      vq_common.event.event('EVT_SD_SERVERDATA_OK', null);
      return;
    }
    const data = await this._askRecord();
    let record: PlayerSave;
    try {
      record = unpackSave(data);
    } catch (error) {
      // going on without it would overwrite the save with a new player's
      console.warn('vq_common_serverdata::onServerData->数据解析失败,使用本地存档', error);
      const content = '数据解析失败，请联系客服';
      vq_common.platform.showToast(content);
      // browsers show no such toasts, and the start ends here
      const leave = (): void => vq_common.platform.exit();
      const text = { content, rightStr: '确定' };
      upper.navigation.showResViewWindow(PanelConfigs.nomalTipWIndow, null, {
        text,
        leftShow: false,
        fnNo: leave,
        fnClose: leave,
      });
      return;
    }
    gg.storage.setItem(this._versionKey, String(version));
    vq_common.event.event('EVT_SD_SERVERDATA_OK', record);
  }

  /** Returns the version of the stored record; 0 when nothing is stored for this player. */
  private async _askVersion(): Promise<number> {
    for (;;) {
      mpsdk.Report.reportEvent(1032);
      vq_common.mpsdk.reportEvent(ReportDef.getVersion);
      const reply = await this._ask<SaveVersionReply>('URL_GET_VERSIONEND', ReportDef.getVersionErr);
      // A reply without data tells of a failure. Taking it for a new player would lose the stored record.
      const version = Number(reply?.data?.version ?? 0);
      if (reply?.data && typeof reply.data === 'object' && !Number.isNaN(version)) {
        mpsdk.Report.reportEvent(1033);
        if (!platform.debug) {
          const { server_time = 0 } = reply.data;
          vq_common.event.event('EVT_SD_VERSION_OK', { version, server_time, code: reply.code });
        }
        return version;
      }
      await wait(RETRY_MS);
      mpsdk.Report.reportEvent(1034);
    }
  }

  private async _askRecord(): Promise<string> {
    for (;;) {
      vq_common.mpsdk.reportEvent(ReportDef.getBigDataVersion);
      const reply = await this._ask<SaveReply>('URL_Get_GetEnd', ReportDef.getBigDataVersionErr);
      if (isReadable(reply)) return reply.data;
      await wait(RETRY_MS);
    }
  }

  /** Asks the cloud save; null when there is no readable reply. */
  private async _ask<T>(service: 'URL_GET_VERSIONEND' | 'URL_Get_GetEnd', errorReport: number): Promise<T | null> {
    const started = services.wall.now();
    try {
      return JSON.parse(await send({ url: this._address(service) }));
    } catch (error) {
      const kind = error instanceof HttpFailure ? error.kind : 'reply';
      const step = service === 'URL_GET_VERSIONEND' ? '_getServerVersion' : 'getServerData';
      console.warn(
        `vq_common_serverdata::${step}->${kind === 'timeout' ? '超时' : 'onerror'},使用本地存档`,
        String(error),
      );
      if (kind === 'timeout' || kind === 'transport') {
        vq_common.mpsdk.reportEvent(errorReport, String(services.wall.now() - started));
      }
      return null;
    }
  }

  private _address(service: 'URL_GET_VERSIONEND' | 'URL_Get_GetEnd', openId = vq_common.mpsdk.openid ?? ''): string {
    const query: SaveQuery = {
      gameId: vq_common.config.gameid,
      openId,
      dataKey: vq_common.config.gamePath,
      serverId: String(vq_common.platform.getServerId()),
    };
    return `${vq_common_def_config[service]}?${queryText(query)}`;
  }
}

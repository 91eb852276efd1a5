import { services, type WallTimer } from '#engine';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import { type LoginResult, Player } from '#src/network/proto/messages';
import { LoginC2S } from '#src/network/proto/ProtoAccount';
import { ProtoErrorCode } from '#src/network/proto/ProtoErrorCode';
import type { ServerAnswer } from '#src/network/proto/ProtoEventS2C';
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';

/** Milliseconds from a refused login to the next try. */
const AGAIN = 2000;

/** Logs the player in at the socket server whenever the socket opens. */
export class AccMgr {
  static get instance(): AccMgr {
    return single(AccMgr);
  }

  private _again: WallTimer | null = null;

  init(): void {
    gg.eventManager.on('SocketConnect', this.loginC2S, this);
    gg.eventManager.on('ProtoAccountLoginResultS2C', this._loginResultS2C, this);
  }

  loginC2S(): void {
    services.wall.clear(this._again);
    const { config, mpsdk, platform } = vq_common;
    const serverId = platform.getServerId() ?? 0;
    const login = new LoginC2S();
    login.player = new Player({ gameId: Number(config.gameid), openId: mpsdk.openid ?? '', serverId });
    login.channelPlayer = new Player({
      gameId: Number(config.channelGameId),
      openId: mpsdk.channelOpenid ?? '',
      serverId,
    });
    NetMgr.instance.send(login);
  }

  private _loginResultS2C({ errorCode, obj }: ServerAnswer<LoginResult>): void {
    if (errorCode === ProtoErrorCode.强制玩家下线) return;
    if (errorCode !== 0) {
      // Requests that wait for the login would be refused as well, so they keep waiting.
      this._again = services.wall.setTimeout(() => this.loginC2S(), AGAIN);
      return;
    }
    if (obj.userId) gg.userMgr.userSocketId = obj.userId;
    NetMgr.instance.checkRequest();
  }
}

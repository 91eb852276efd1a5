import { fromServer, toServer } from './classes';
import { Login, LoginResult, Player } from './messages';

export class LoginC2S extends toServer(Login, 1, 1) {
  override player = new Player();
  override channelPlayer = new Player();
}

export class LoginResultS2C extends fromServer(LoginResult) {}

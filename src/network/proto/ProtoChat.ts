import { fromServer, toServer } from './classes';
import { Notice, Player, ReqCheckText, ReqMsg, ResCheckText, ResMsg } from './messages';

export class ReqMsgC2S extends toServer(ReqMsg, 2, 1) {
  override player = new Player();
}
/** The names of the text check run the other way round: the client sends `ResCheckText`. */
export class ResCheckTextC2S extends toServer(ResCheckText, 2, 4) {}

export class ResMsgS2C extends fromServer(ResMsg) {}
export class NoticeS2C extends fromServer(Notice) {}
export class ReqCheckTextS2C extends fromServer(ReqCheckText) {}

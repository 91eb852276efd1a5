import { single } from '#src/framework/single';
import type { ResMsg } from '#src/network/proto/messages';

/** So many messages of the chat room are kept. */
const maxSaveNum = 50;

/** What spectators say: the last words of the chat room, and shouts that wait for room over a fight. */
export class WordBarrageMgr {
  static get Inst(): WordBarrageMgr {
    return single(WordBarrageMgr);
  }

  /** The oldest first. */
  chatDataArray: readonly ResMsg[] = [];
  worldQueue: ResMsg[] = [];

  addChat(message: ResMsg): void {
    this.chatDataArray = [...this.chatDataArray, message].slice(-maxSaveNum);
  }
}

/** What a chat message holds. */
export enum MsgType {
  text = 1,
  emoji = 2,
}

/** Who gets a chat message. */
export enum ChatType {
  /** One player. */
  private = 1,
  /** All who look at the tournament's bracket. */
  hall = 2,
  /** All who watch the same match. */
  match = 3,
}

/** Most characters of a chat message. */
export const CHAT_LENGTH = 50;

/** From where the mini-game runtime was opened. */
export enum SceneID_WX {
  /** The list of recent or saved games. */
  COLLECT = 1089,
  FLOATWIN = 1131,
  /** A card shared in a chat of two. */
  SHARECARD_FRIEND = 1007,
}

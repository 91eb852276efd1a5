/** Why the socket server refuses, in its own words. */
export enum ProtoErrorCode {
  系统其它错误 = -1000,
  参数验错误 = -1001,
  路由错误 = -1002,
  心跳超时相关 = -1003,
  请先登录 = -1004,
  'class 不存在' = -1005,
  数据不存在 = -1006,
  强制玩家下线 = -1007,
  绑定的游戏逻辑服不存在 = -1008,
  观战已经结束了 = 1,
}

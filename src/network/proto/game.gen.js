// Made from game.proto by `npm run proto`.
import { message } from './codec';

export const ExternalMessage = message({
  cmdCode: [1, 'int32', 'optional'],
  protocolSwitch: [2, 'int32'],
  cmdMerge: [3, 'int32', 'optional'],
  responseStatus: [4, 'int32'],
  validMsg: [5, 'string'],
  data: [6, 'bytes'],
});
export const Player = message({
  gameId: [1, 'int32'],
  openId: [2, 'string'],
  serverId: [3, 'int32'],
});
export const PlayerInfo = message({
  userId: [1, 'string'],
  avatar: [2, 'string'],
  name: [3, 'string'],
  headBox: [4, 'int32'],
});
export const Login = message({
  player: [1, Player],
  channelPlayer: [2, Player],
});
export const LoginResult = message({
  userId: [1, 'string'],
});
export const ReqMsg = message({
  player: [1, Player],
  msgType: [2, 'int32'],
  chatType: [3, 'int32'],
  content: [4, 'string'],
  otherId: [5, 'int32'],
});
export const ResMsg = message({
  player: [1, Player],
  playerInfo: [2, PlayerInfo],
  time: [3, 'int64'],
  msgType: [4, 'int32'],
  chatType: [5, 'int32'],
  content: [6, 'string'],
  otherId: [7, 'int32'],
});
export const Notice = message({
  type: [1, 'int32'],
  msgId: [2, 'int32'],
  content: [3, 'string'],
  params: [4, 'string', 'repeated'],
});
export const ResCheckText = message({
  texts: [1, 'string', 'repeated'],
});
export const ReqCheckText = message({
  texts: [1, 'string', 'repeated'],
});
export const BattleInfo = message({
  id: [1, 'int32'],
  round: [2, 'int32'],
  rounds: [3, 'int32'],
  status: [4, 'int32'],
  result: [5, 'int32'],
  leftPlayer: [6, PlayerInfo],
  rightPlayer: [7, PlayerInfo],
  battleResultList: [8, 'int32', 'repeated'],
});
export const Join = message({});
export const Quit = message({});
export const EndPrepare = message({
  battleLineup: [1, 'string'],
  round: [2, 'int32'],
});
export const ReqPlayback = message({
  id: [1, 'int32'],
});
export const ReqFightData = message({
  type: [1, 'int32'],
  id: [2, 'int32'],
  round: [3, 'int32'],
});
export const ReqBattleStop = message({
  id: [1, 'int32'],
  round: [2, 'int32'],
});
export const ReceiveStopRank = message({});
export const ReceiveQualifier = message({});
export const ReqPrepareData = message({});
export const SaveLineup = message({
  battleLineup: [1, 'string'],
  round: [2, 'int32'],
  sunshine: [3, 'int32'],
});
export const StopPlayback = message({
  id: [1, 'int32'],
});
export const ReqScheduleData = message({});
export const Suspend = message({});
export const Running = message({});
export const Prepare = message({
  round: [1, 'int32'],
});
export const NoticeOpen = message({
  rounds: [1, 'int32'],
  status: [2, 'int32'],
});
export const ResData = message({
  isCompetitor: [1, 'bool'],
  rounds: [2, 'int32'],
  status: [3, 'int32'],
  startTime: [4, 'int64'],
  battleInfoList: [5, BattleInfo, 'repeated'],
});
export const ResResult = message({
  id: [1, 'int32'],
  result: [2, 'int32'],
  status: [3, 'int32'],
});
export const ResFightData = message({
  id: [1, 'int32'],
  round: [2, 'int32'],
  type: [3, 'int32'],
  fightData: [4, 'string'],
});
export const NoticeQualifier = message({});
export const NoticeStopRank = message({
  ranking: [1, 'int32'],
});
export const ResPrepareData = message({
  rivalInfo: [1, PlayerInfo],
  hp: [2, 'int32'],
  rivalHp: [3, 'int32'],
  isLeft: [4, 'bool'],
  prepare: [5, 'bool'],
  rivalPrepare: [6, 'bool'],
  battleLineup: [7, 'string'],
  handedIn: [8, 'bool'],
  begun: [9, 'bool', 'optional'],
  sunshine: [10, 'int32', 'optional'],
  otherData: [11, 'string'],
});
export const SyncStatus = message({
  id: [1, 'int32'],
  rounds: [2, 'int32'],
  round: [3, 'int32'],
  startTime: [4, 'int64'],
  stopTime: [5, 'int64'],
  status: [6, 'int32'],
  result: [7, 'int32'],
  allStopTime: [8, 'int64'],
  isBack: [9, 'bool'],
});
export const PlaybackPrepareData = message({
  id: [1, 'int32'],
  round: [2, 'int32'],
  leftHp: [3, 'int32'],
  rightHp: [4, 'int32'],
  stopTime: [5, 'int64'],
  leftBattleLineup: [6, 'string'],
  rightBattleLineup: [7, 'string'],
  leftPrepare: [8, 'bool'],
  rightPrepare: [9, 'bool'],
});
export const ResScheduleData = message({
  battleInfoList: [1, BattleInfo, 'repeated'],
});
export const SyncBattleLineup = message({
  id: [1, 'int32'],
  round: [2, 'int32'],
  leftBattleLineup: [3, 'string'],
  rightBattleLineup: [4, 'string'],
});
export const SyncPrepare = message({
  id: [1, 'int32'],
  round: [2, 'int32'],
  isLeft: [3, 'bool'],
  userId: [4, 'string'],
  prepare: [5, 'bool'],
});
export const BattleData = message({
  sunshine: [1, 'int32'],
  talentData: [2, 'string'],
  battleLineup: [3, 'string'],
});
export const SelectTalent = message({
  id: [1, 'int32'],
  lv: [2, 'int32'],
});
export const ExcitingBattleInfo = message({
  id: [1, 'int32'],
  round: [2, 'int32'],
  likes: [3, 'int32'],
  leftGroupId: [4, 'int32'],
  rightGroupId: [5, 'int32'],
  leftSectionId: [6, 'int32'],
  rightSectionId: [7, 'int32'],
  leftPlayer: [8, PlayerInfo],
  rightPlayer: [9, PlayerInfo],
});
export const ReqSoloArenaMatch = message({
  team: [1, 'int32'],
});
export const ReqSoloArenaMatchResult = message({});
export const ReqSoloArenaStatus = message({
  id: [1, 'int32'],
});
export const ReqSoloArenaPrepareData = message({});
export const ReqSoloArenaSaveLineup = message({
  battleLineup: [1, 'string'],
  round: [2, 'int32'],
});
export const ReqSoloArenaPrepare = message({
  round: [1, 'int32'],
});
export const ReqSoloArenaEndPrepare = message({
  battleData: [1, BattleData],
  round: [2, 'int32'],
});
export const ReqSoloArenaFightData = message({});
export const ReqSoloArenaBattleStop = message({
  id: [1, 'int32'],
  round: [2, 'int32'],
});
export const ReqSoloArenaSaveSunshine = message({
  sunshine: [1, 'int32'],
  round: [2, 'int32'],
});
export const ReqSoloArenaSaveTalent = message({
  talentData: [1, 'string'],
  round: [2, 'int32'],
});
export const ReqCancelMatch = message({});
export const ReqExcitingBattleList = message({});
export const ReqPlaybackData = message({
  id: [1, 'int32'],
  round: [2, 'int32'],
});
export const ReqLike = message({
  id: [1, 'int32'],
});
export const ReqMatchStatus = message({});
export const ReqRetireRace = message({});
export const ReqRivalIsRetireRace = message({
  id: [1, 'int32'],
});
export const ResSoloArenaMatchResult = message({
  id: [1, 'int32'],
  rivalInfo: [2, PlayerInfo],
  score: [3, 'int32'],
  sectionId: [4, 'int32'],
  rivalBattleLineup: [5, 'string'],
  rivalPassPayState: [6, 'int32'],
});
export const ResSoloArenaStatus = message({
  id: [1, 'int32'],
  status: [2, 'int32'],
});
export const ResSoloArenaPrepareData = message({
  id: [1, 'int32'],
  round: [2, 'int32'],
  rivalInfo: [3, PlayerInfo],
  hp: [4, 'int32'],
  rivalHp: [5, 'int32'],
  isLeft: [6, 'bool'],
  prepare: [7, 'bool'],
  rivalPrepare: [8, 'bool'],
  stopTime: [9, 'int64'],
  battleTime: [10, 'int64'],
  battleData: [11, BattleData],
  talentLv: [12, 'int32'],
  selectTalentList: [13, SelectTalent, 'repeated'],
  rivaBattleLineup: [14, 'string'],
  rivalPassPayState: [15, 'int32'],
  rivalScore: [16, 'int32'],
  rivalSectionId: [17, 'int32'],
  rivaTalentData: [18, 'string'],
  otherData: [19, 'string'],
  handedIn: [20, 'bool'],
  begun: [21, 'bool', 'optional'],
});
export const SyncSoloArenaPrepare = message({
  isLeft: [1, 'bool'],
  userId: [2, 'string'],
  prepare: [3, 'bool'],
});
export const NoticeSoloArenaJoinBattle = message({});
export const ResSoloArenaFightData = message({
  id: [1, 'int32'],
  round: [2, 'int32'],
  stopTime: [3, 'int64'],
  fightData: [4, 'string'],
});
export const ResMatchStatus = message({
  status: [1, 'int32'],
  startTime: [2, 'int64'],
});
export const ResExcitingBattleList = message({
  infoList: [1, ExcitingBattleInfo, 'repeated'],
});
export const ResPlaybackData = message({
  id: [1, 'int32'],
  round: [2, 'int32'],
  fightData: [3, 'string'],
});
export const ResLike = message({
  id: [1, 'int32'],
  likes: [2, 'int32'],
});
export const ResRetireRace = message({
  id: [1, 'int32'],
  result: [2, 'int32'],
});
export const ResRivalRetireRace = message({
  id: [1, 'int32'],
  result: [2, 'int32'],
});
export const ResRivalIsRetireRace = message({
  id: [1, 'int32'],
  retireRace: [2, 'bool'],
});

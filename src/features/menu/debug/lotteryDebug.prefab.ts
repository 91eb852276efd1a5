import { use } from '#engine';
import { text } from '#src/ui/kit/basic';
import { color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { type Control, controls } from './controls';
import { LotteryDebug } from './LotteryDebug';

const list: readonly Control[] = [
  ['onBtScore', '积分', '数量'],
  ['onBtCompoentTask', '完成任务1次', '任务id,数量'],
  ['addUserInfo', '添加用户资源', '类型,数量,其他(如：皮肤id,可空)'],
  ['onBtNewPlayer', '新手任务id', '数量'],
  ['onPeakReplayGameData', '播放回看战斗', 'JSON'],
  ['onBattle1V1GameData', '播放1v1战斗', 'JSON'],
  ['onBtResetOnline', '重置在线'],
  ['onBtClearTask', '清理任务数据'],
  ['onVideoAward', '累计视频奖励'],
  ['onBtAddUserAllCar', '添加所有卡片'],
  ['reqAddUserAllTalent', '添加所有天赋'],
  ['onAddRune', '随机添加符文'],
  ['onBtClearWorldBossData', '清理世界boss'],
  ['onUnlockAllBoss', '解锁BOSS所有关卡'],
];

const legend = [
  '1钻石 2金币 3皮肤币 4-6宝箱 7金种子 8医疗箱 9急救包 10阳光卡 11完美开局 12精灵 13皮肤 14宝典等级 15宝典经验',
  '16体力 17等级 18经验 19免广告券 20奖杯 21熟练度 22满星精灵 23排位通行证等级 24排位积分 25竞技场币',
  '26抽奖券 27活动任务积分 28节日活动积分 29单抽券 30十抽券 31十胜进度 32远古水晶',
];

export default popup('账号调试', { size: [1100, 620], panel: use(LotteryDebug) }, [
  ...controls(LotteryDebug, list, 8, 520),
  ...legend.map((line, i) =>
    text(`legend${i}`, line, { font: 16, color: color.softInk, at: [0, -216 - 26 * i], box: [1040, 24] }),
  ),
]);

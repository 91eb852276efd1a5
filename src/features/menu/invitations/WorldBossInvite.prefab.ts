import { letterView } from './letterView';
import { WorldBossInviteBook } from './WorldBossInviteBook';

export default letterView(WorldBossInviteBook, {
  title: '讨伐邀请函',
  picture: 'resMainUI/textures/mode/worldBoss',
  words: '世界BOSS正在逼近森林，快和大家一起击败它！',
  go: '前往讨伐',
});

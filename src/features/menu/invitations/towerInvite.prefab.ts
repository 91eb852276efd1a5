import { letterView } from './letterView';
import { towerInviteBook } from './towerInviteBook';

export default letterView(towerInviteBook, {
  title: '魔塔邀请函',
  picture: 'resMainUI/textures/mode/tower',
  words: '精灵魔塔已经开启，层层首领等你来挑战！',
  go: '前往魔塔',
});

import { letterView } from './letterView';
import { peakInvite } from './peakInvite';

export default letterView(peakInvite, {
  title: '巅峰邀请函',
  picture: 'resMainUI/textures/button/btnPeakGame',
  words: '巅峰战场已经向你敞开大门，快来一决高下！',
  go: '前往巅峰战场',
});

import { Button, type NodeSpec, use } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { blueButton, plainButton, tabs } from '#src/ui/kit/buttons';
import { slider, switchField } from '#src/ui/kit/fields';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { GameSettingPanelPrefab } from './GameSettingPanelPrefab';

const line = (name: string, caption: string, picture: string, y: number): NodeSpec[] => [
  icon(`${name}Icon`, `resComm/textures/symbol/${picture}`, { size: [44, 44], at: [-268, y] }),
  text(`${name}Caption`, caption, { align: 'left', at: [-236, y] }),
  switchField(`_${name}`, { at: [250, y] }),
];

const setting = group('_setting', { at: [0, -36] }, [
  ...line('music', '音乐', 'music', 140),
  slider('_musicVolume', { width: 280, at: [30, 140] }),
  ...line('sound', '音效', 'sound', 66),
  slider('_soundVolume', { width: 280, at: [30, 66] }),
  ...line('notice', '滚动公告', 'notice', -8),
  text('idCaption', 'ID', { color: color.softInk, align: 'left', at: [-284, -86] }),
  text('_id', '', { font: textSize.small, align: 'left', at: [-236, -86], box: [350, 30] }),
  blueButton('_btCopy$', '复制', { size: [110, 50], font: textSize.small, at: [236, -84] }),
  plainButton('_btProtocol#0$', '用户协议', { size: [170, 50], font: textSize.small, at: [-196, -164] }),
  plainButton('_btProtocol#1$', '隐私政策', { size: [170, 50], font: textSize.small, at: [-10, -164] }),
  text('_version', '', { font: textSize.tiny, color: color.softInk, align: 'right', at: [290, -166] }),
]);

const miniGames = group('_miniGames', { active: false, at: [0, -36] }, [
  box('_btClimbingTower$', boxes.row, { size: [300, 300], extra: [use(Button)] }, [
    icon('icon', 'climbingTower/texture/climbingTower/castle', { size: [190, 190], at: [0, 28] }),
    text('label', '爬塔救公主', { font: textSize.big, box: [270, 44], at: [0, -108] }),
  ]),
]);

export default popup('设置', { size: [660, 560], panel: use(GameSettingPanelPrefab) }, [
  tabs('_tabs', { setting: '设置', miniGames: '小游戏' }, { size: [150, 50], at: [0, 196] }),
  setting,
  miniGames,
]);

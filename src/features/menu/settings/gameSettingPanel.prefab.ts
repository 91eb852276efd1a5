import { Button, Mask, type NodeSpec, use } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { blueButton, plainButton, redButton, tabs, yellowButton } from '#src/ui/kit/buttons';
import { slider, switchField } from '#src/ui/kit/fields';
import { color, textSize } from '#src/ui/kit/look';
import { garden, still } from '#src/ui/kit/scenery';
import { spirit } from '#src/ui/kit/spirits';
import { popup } from '#src/ui/kit/windows';
import { WxQustionCom } from '#src/ui/overlay/WxQustionCom';
import { GameSettingPanelPrefab } from './GameSettingPanelPrefab';

const line = (name: string, caption: string, picture: string, y: number): NodeSpec[] => [
  icon(`${name}Icon`, `resComm/textures/symbol/${picture}`, { size: [44, 44], at: [-268, y] }),
  text(`${name}Caption`, caption, { align: 'left', at: [-236, y] }),
  switchField(`_${name}`, { at: [250, y] }),
];

const wide = { size: [180, 58], font: textSize.normal } as const;
const small = { size: [170, 50], font: textSize.small } as const;
/** WeChat draws it, in the points of the screen. */
const feedback = { width: 80, color: '#102B57', fontSize: 16 };

const setting = group('_setting', { at: [0, 4] }, [
  ...line('music', '音乐', 'music', 140),
  slider('_musicVolume', { width: 280, at: [30, 140] }),
  ...line('sound', '音效', 'sound', 66),
  slider('_soundVolume', { width: 280, at: [30, 66] }),
  ...line('notice', '滚动公告', 'notice', -8),
  group('_feedback', { active: false, at: [90, -8], extra: [use(WxQustionCom, { look: feedback })] }),
  group('_idLine', { at: [0, -84] }, [
    text('idCaption', 'ID', { color: color.softInk, align: 'left', at: [-284, -2] }),
    text('_id', '', { font: textSize.small, align: 'left', at: [-236, -2], box: [350, 30] }),
    blueButton('_btCopy$', '复制', { size: [110, 50], font: textSize.small, at: [236, 0] }),
  ]),
  redButton('_btLogout$', '注销账号', { ...wide, at: [0, -84], active: false }),
  yellowButton('_btGiftCode$', '礼包码', { ...wide, at: [-194, -162] }),
  blueButton('_btSwitch$', '切换账号', { ...wide, at: [0, -162] }),
  blueButton('_btExit$', '退出游戏', { ...wide, at: [194, -162] }),
  plainButton('_btProtocol#0$', '用户协议', { ...small, at: [-198, -238] }),
  plainButton('_btProtocol#1$', '隐私政策', { ...small, at: [-12, -238] }),
  text('_version', '', { font: textSize.tiny, color: color.softInk, align: 'right', at: [290, -240] }),
]);

const POSTER = [596, 424] as const;
/** Scale at which the poster shows the whole width of the garden. */
const SCALE = POSTER[0] / 1280;

/** The tab of the mini games. There is only one, so its poster fills the tab. */
const miniGames = group('_miniGames', { active: false, at: [0, -54] }, [
  group('_btClimbingTower$', { size: POSTER, extra: [use(Button)] }, [
    group('view', { size: POSTER, extra: [use(Mask, { shape: 'rounded', radius: 22 })] }, [
      group('garden', { size: [1280, POSTER[1] / SCALE], scale: SCALE }, still(garden())),
    ]),
    box('rim', { radius: 24, edge: { color: color.wood, width: 5 } }, { size: [POSTER[0] + 4, POSTER[1] + 4] }),
    icon('castle', 'climbingTower/texture/climbingTower/castle', { size: [250, 250], at: [104, 26] }),
    spirit('strawberry', { at: [-126, -106] }),
    text('label', '爬塔救公主', { font: textSize.huge, outlined: true, box: [500, 60], at: [0, -162] }),
  ]),
]);

export default popup('设置', { size: [660, 610], panel: use(GameSettingPanelPrefab) }, [
  tabs('_tabs', { setting: '设置', miniGames: '小游戏' }, { size: [150, 50], at: [0, 222] }),
  setting,
  miniGames,
]);

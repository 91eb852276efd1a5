import { ref, Toggle, use } from '#engine';
import { link } from '#src/start/legal/link';
import { titleScreen } from '#src/start/loading/title';
import { chosenServer, serverWindow } from '#src/start/servers/serverWindow';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { spirit } from '#src/ui/kit/spirits';
import { BootPanelPrefab } from './BootPanelPrefab';

const panel = use(BootPanelPrefab, { loadingPro: ref('loadingPro'), loginTips: ref('loginTips') });

const advice =
  '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。\n适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。';

const ageMark = box(
  'ageMark',
  { fill: 0x2f93de, radius: 12, edge: { color: color.white, width: 4 } },
  {
    size: [84, 100],
    at: [582, 294],
    extra: [atEdge({ right: 16, top: 16 })],
  },
  [
    text('age', '12+', { font: 34, color: color.white, at: [0, 14] }),
    text('caption', '适龄提示', { font: 17, color: color.white, at: [0, -28] }),
  ],
);

const loading = group('loadingPro', { at: [0, -190], extra: [atEdge({ bottom: 170 })] }, [
  text('caption', '精灵们正在赶来…', { outlined: true, at: [0, 44] }),
  progress('progress', { size: [620, 32], tone: 'green' }),
  group('percent', { size: [80, 32] }, [
    text('progressLabel', '0', { font: textSize.small, outlined: true, align: 'right', at: [8, 0] }),
    text('sign', '%', { font: textSize.small, outlined: true, align: 'left', at: [10, 0] }),
  ]),
]);

const nativeLogin = group('_nativeNode', { at: [0, -130], active: false }, [
  chosenServer('_chooseOver', { at: [0, 80] }),
  greenButton('_btLogin$', '进入游戏', { size: [260, 76] }),
  greenButton('_btTzLogin$', '游客登录', { size: [260, 76] }),
  group('agreement', { at: [75, -72] }, [
    box(
      '_checkToggle',
      boxes.checkBox,
      { size: [36, 36], at: [-330, 0], extra: [use(Toggle, { mark: ref('mark') })] },
      [icon('mark', 'resComm/textures/symbol/check', { size: [28, 28] })],
    ),
    text('read', '我已经仔细阅读并同意', { font: textSize.small, outlined: true, align: 'left', at: [-304, 0] }),
    link('_btUserAgreement', '《用户协议》', { at: [-34, 0] }, true),
    text('and', '和', { font: textSize.small, outlined: true, at: [46, 0] }),
    link('_btPrivacy', '《隐私政策》', { at: [126, 0] }, true),
  ]),
]);

export default group('BootPanelPrefab', { size: [1280, 720], extra: [fill, panel] }, [
  ...titleScreen(),
  group('garden', { at: [0, -250], extra: [atEdge({ bottom: 110 })] }, [
    spirit('strawberry', { at: [-470, 20] }),
    spirit('broccoli', { at: [-372, 8], scale: 0.8 }),
    spirit('juzi', { at: [430, 16] }),
  ]),
  loading,
  nativeLogin,
  box('loginTips', boxes.pill, { size: [460, 64], at: [0, -190], active: false, extra: [atEdge({ bottom: 138 })] }, [
    text('label', '登录失败，点击屏幕重试', { color: color.white }),
  ]),
  text('advice', advice, {
    font: textSize.tiny,
    color: color.white,
    at: [0, -312],
    lineHeight: 26,
    extra: [atEdge({ bottom: 20 })],
  }),
  ageMark,
  serverWindow('_chooseNode'),
]);

import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Button, type NodeSpec, use } from '#engine';
import { group, icon, pictureAt, richText, text } from '#src/ui/kit/basic';
import { redPoint } from '#src/ui/kit/buttons';
import { endless, move } from '#src/ui/kit/clips';
import { hubTabs } from '#src/ui/kit/hubs';
import { row, rows } from '#src/ui/kit/lists';
import { color } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { priceButton } from '#src/ui/kit/prices';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { GetDiamond } from './GetDiamond';

const state = (name: string, at: readonly [number, number]): NodeSpec =>
  group(name, { at }, [
    icon('lock', 'resComm/textures/symbol/lock', { size: [28, 28], at: [36, 34] }),
    icon('taken', 'resComm/textures/symbol/check', { size: [52, 52] }),
    redPoint({ at: [42, 42] }, 'due'),
  ]);

/** Pictures of a day's box, from plain to rich. */
const chests = [6, 5, 4].map((id) => pictureAt(`resIconPic/award_item/itemaward${id}`, 76, 76));

const chest = (name: string, at: readonly [number, number]): NodeSpec =>
  icon(name, '', { size: [76, 76], at, extra: [use(CustomSprite, { spriteFrame: chests })] });

const day = row({ size: [112, 168] }, [
  text('_day', '', { font: 20, at: [0, 58] }),
  chest('_picture', [0, -4]),
  state('_box', [0, -4]),
  text('_today', '今天', { font: 18, color: color.red, at: [0, -62] }),
  group('_btDay$', { size: [112, 168], extra: [use(Button)] }),
]);

const stepOf = (size: readonly [number, number], scale: number): NodeSpec =>
  row({ size }, [
    group('_reward', { scale, at: [0, 24] }, [rewardItemNew]),
    { ...state('_state', [0, 24]), scale: scale * 1.25 },
    text('_name', '', { font: 19, at: [0, 48 - size[1] / 2], box: [size[0] - 16, 26] }),
    text('_count', '', { font: 18, color: color.softInk, at: [0, 22 - size[1] / 2] }),
    group('_btStep$', { size, extra: [use(Button)] }),
  ]);

/** Twinkles at the button while a video brings diamonds. */
const star = (x: number, y: number, delay: number): NodeSpec =>
  icon('star', 'resComm/textures/notice/sparkles', {
    size: [64, 64],
    at: [x, y],
    scale: 0,
    extra: [endless(2, move('', 'scale', [delay, 0], [delay + 0.4, 1, 'sineOut'], [delay + 0.9, 0, 'sineIn']))],
  });

const page = (name: string, children: readonly NodeSpec[]): NodeSpec =>
  group(name, { size: [860, 470], at: [0, -6] }, children);

export default popup('视频好礼', { size: [900, 560], panel: use(GetDiamond) }, [
  hubTabs({ size: [164, 260], tab: [164, 64], at: [-532, 60] }),
  page('_ladder', [
    rows('_steps', { columns: 3, gap: [12, 12], size: [556, 312], at: [-136, 66], row: stepOf([176, 150], 0.62) }),
    { ...stepOf([252, 312], 1.2), name: '_last', at: [280, 66] },
    text('caption', '累计广告进度', { font: 22, at: [-186, -114] }),
    progress('_total', { size: [456, 34], at: [-186, -152], tone: 'green', text: '' }),
    group('_next', { scale: 0.6, at: [88, -142] }, [rewardItemNew]),
    priceButton('_btNext$', { size: [270, 70], font: 26, at: [271, -142] }),
    richText('note', '<b>每日免费次数与活动中的视频均计入，广告券<color=#e8492f>不计入</c></b>', {
      font: 18,
      color: color.softInk,
      align: 'center',
      at: [0, -212],
    }),
  ]),
  page('_week', [
    rows('_boxes', { gap: 8, size: [840, 168], at: [0, 110], row: day }),
    text('caption', '今日广告进度', { font: 22, at: [0, -12] }),
    progress('_watched', { size: [460, 34], at: [0, -52], tone: 'green', text: '' }),
    chest('_boxPicture', [272, -46]),
    text('_boxDay', '', { font: 20, align: 'left', at: [318, -52] }),
    text('note', '每日重置，游戏内任意广告均计入（广告券及终身卡计入观影次数）', {
      font: 18,
      color: color.softInk,
      at: [0, -96],
    }),
    priceButton('_btBox$', { size: [260, 70], font: 26, at: [0, -168] }),
  ]),
  page('_diamonds', [
    turningRays(330, { at: [0, 60], opacity: 180 }),
    icon('gems', 'resIconPic/shop_item/shopitem104', { size: [180, 180], at: [0, 60] }),
    text('_leftToday', '', { font: 22, at: [0, -74] }),
    priceButton('_btDiamonds$', { size: [260, 74], at: [0, -144] }),
    group('_stars', {}, [star(-126, -112, 0), star(130, -172, 0.7)]),
  ]),
]);

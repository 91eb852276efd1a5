import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type BoxStyle, Button, type NodeSpec, use } from '#engine';
import { askAgain } from '#src/features/rewards/rankedWeek/seasonWindow';
import { awardItem } from '#src/ui/kit/awards';
import { box, group, icon, richText, text } from '#src/ui/kit/basic';
import { redPoint, symbolButton, tabs } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { endless, move } from '#src/ui/kit/clips';
import { list, row, rows } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { badge, counter } from '#src/ui/kit/meters';
import { priceButton } from '#src/ui/kit/prices';
import { popup } from '#src/ui/kit/windows';
import { NewYearActivity } from './NewYearActivity';
import { NewYearExchangeCom } from './NewYearExchangeCom';
import { NewYearGiftCom } from './NewYearGiftCom';
import { NewYearSginCom } from './NewYearSginCom';

const WINDOW = [980, 620] as const;
const festive = { fill: [0xe8483a, 0xb9241d], radius: 18, edge: { color: 0xffd76a, width: 4 } } satisfies BoxStyle;

const plain = { ...boxes.row, radius: 20 } satisfies BoxStyle;
const ready = { ...plain, fill: [0xfff6c8, 0xffdb7a], edge: { color: color.red, width: 5 } } satisfies BoxStyle;

/** Covers what the player has had already, and lets taps through. */
const had = ([width, height]: readonly [width: number, height: number]): NodeSpec =>
  box('_got', { fill: color.cream, fillAlpha: 0.7, radius: 17 }, { size: [width - 8, height - 8], active: false }, [
    icon('done', 'resComm/textures/symbol/check', { size: [76, 76] }),
  ]);

const DAY = [218, 190] as const;
const day = row({ size: DAY, bare: true }, [
  plate('_btSign', [plain, ready], { size: DAY, extra: [use(Button)] }, [
    text('_day', '', { font: textSize.small, at: [0, 68], box: [196, 30] }),
    rows('_rewards', { row: rewardItemNew, gap: 18, at: [0, -18], scale: 0.76 }),
    text('_hint', '点空白处领取', { font: textSize.tiny, color: color.softInk, at: [0, -78] }),
    redPoint({ at: [100, 86], active: false }),
  ]),
  had(DAY),
]);

const GOODS = [214, 194] as const;
const goods = row({ size: GOODS }, [
  awardItem('_item', { at: [-46, 26], scale: 0.76 }),
  text('_limit', '', { font: textSize.tiny, color: color.softInk, at: [56, 40], box: [100, 26] }),
  priceButton('_btExchange', { size: [180, 48], font: textSize.normal, at: [0, -64] }),
  had(GOODS),
]);

const PACK = [218, 390] as const;
const pack = row({ size: PACK }, [
  text('_name', '', { font: textSize.normal, at: [0, 160], box: [196, 34] }),
  icon('_picture', '', { size: [160, 160], at: [0, 36] }),
  group('_contents', { at: [0, 36] }, [
    rows('_rewards0', { row: rewardItemNew, gap: 8, at: [0, 46], scale: 0.73 }),
    rows('_rewards1', { row: rewardItemNew, gap: 8, at: [0, -46], scale: 0.73 }),
  ]),
  text('_limit', '', { font: textSize.small, color: color.softInk, at: [0, -86] }),
  priceButton('_btBuy', { size: [180, 60], at: [0, -140] }),
  had(PACK),
  badge('_discount', '10折', { at: [78, 192], font: textSize.small }),
  symbolButton('_btInfo$', 'resComm/textures/symbol/info', 'blue', { size: [42, 42], round: true, at: [-82, -82] }),
]);

/** A lantern that swings in the wind. */
const lantern = (x: number): NodeSpec =>
  group('lantern', { at: [x, 262] }, [
    group('hook', { extra: [endless(3, move('', 'angle', [0, -6, 'sineInOut'], [1.5, 6, 'sineInOut'], [3, -6]))] }, [
      icon('paper', 'bundleNewYearActivity/textures/lantern', { size: [96, 96], at: [0, -44] }),
    ]),
  ]);

const captions = { sign: '新春签到', exchange: '福袋兑换', gift: '新春礼包' };
const tip =
  '<outline color=#2F0600 width=2><b>活动期间，<color=#FFFE86>乱斗模式、竞技场、精灵魔塔、猎星之战</color>' +
  '均有几率掉落新春福袋</b></outline>';

export default popup('新春活动', { size: WINDOW, panel: use(NewYearActivity) }, [
  tabs('_tabs', captions, { size: [160, 52], red: true, at: [-203, 232] }),
  counter('_bags', 'resIconPic/award_item/itemaward73', { size: [150, 46], at: [200, 232] }),
  symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', { size: [48, 46], at: [316, 232] }),
  group('_pages', { active: false }, [
    group('_signPage', { extra: [use(NewYearSginCom)] }, [
      rows('_signs', { row: day, columns: 4, gap: 12, size: [910, 392], at: [0, -4] }),
      text('_end', '', { font: textSize.small, color: color.softInk, at: [346, -104] }),
    ]),
    group('_exchangePage', { active: false, extra: [use(NewYearExchangeCom)] }, [
      list('_goods', { row: goods, size: [896, 408], columns: 4, gap: 12, at: [0, -8] }),
    ]),
    group('_giftPage', { active: false, extra: [use(NewYearGiftCom)] }, [
      rows('_packs', { row: pack, gap: 12, at: [0, -4] }),
    ]),
  ]),
  box('tip', festive, { size: [948, 56], at: [0, -264] }, [
    richText('text', tip, { font: textSize.small, color: color.white, align: 'left', at: [-456, 0] }),
    text('_time', '', { font: textSize.small, color: color.white, align: 'right', at: [458, 0], box: [250, 30] }),
  ]),
  icon('_lion', 'bundleNewYearActivity/textures/lion', { size: [150, 150], at: [552, -226], active: false }),
  lantern(-540),
  lantern(540),
  askAgain(),
]);

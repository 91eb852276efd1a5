import { Label, Layout, Mask, type NodeSpec, ref, use } from '#engine';
import { CurrencyBadge } from '#src/enums/Ecurrency';
import { CurrencyComm } from '../badges/CurrencyComm';
import { HeadIcon } from '../badges/HeadIcon';
import { RuneComm } from '../badges/RuneComm';
import { type StarCom_Style, StarComm } from '../badges/StarComm';
import { TeamType } from '../badges/TeamType';
import { CommonLevelBar } from '../cards/CommonLevelBar';
import { box, group, icon, type Place, text } from './basic';
import { plate, rarities } from './cards';
import { boxes, buttonStyles, color, rarityColor, textSize } from './look';
import { progress } from './meters';

const currencyPictures: Readonly<Record<CurrencyBadge, string>> = {
  [CurrencyBadge.Gold]: 'resComm/textures/currency/JB',
  [CurrencyBadge.Diamond]: 'resComm/textures/currency/Jewel',
  [CurrencyBadge.TL]: 'resComm/textures/currency/TL',
  [CurrencyBadge.SkinCoin]: 'resComm/textures/currency/SkinCoin',
  [CurrencyBadge.Lottery]: 'resIconPic/award_item/itemaward25',
  [CurrencyBadge.UserRuneExp]: 'resIconPic/award_item/itemaward31',
  [CurrencyBadge.RuneLottery]: 'resIconPic/award_item/itemaward49',
  [CurrencyBadge.pvpGold]: 'resComm/textures/currency/PVPGold',
};

/** A plus sign, which shows that a tap on the badge leads to more of what it counts. */
export const plusSign = (place: Place): NodeSpec =>
  box('plus', { ...buttonStyles.green, radius: 14, lip: undefined, edge: undefined }, { ...place, size: [28, 28] }, [
    icon('icon', 'resComm/textures/symbol/plus', { size: [18, 18] }),
  ]);

/** The counter of one of the player's currencies, which keeps itself up to date; `plus` leads to more of it. */
export function currencyBadge(
  name: string,
  kind: CurrencyBadge,
  { plus = true, ...place }: Place & { plus?: boolean } = {},
): NodeSpec {
  const [width, height] = place.size ?? [162, 40];
  const badge = use(CurrencyComm, {
    selShowType: kind,
    valLabel: ref('value', Label),
    tlTime: kind === CurrencyBadge.TL ? ref('time', Label) : null,
    btnBuy: plus ? ref('plus') : null,
  });
  const room = width - height - (plus ? 44 : 16);
  return box(name, boxes.pill, { ...place, size: [width, height], extra: [badge, ...(place.extra ?? [])] }, [
    icon('icon', currencyPictures[kind], { size: [height - 6, height - 6], at: [height / 2 + 4 - width / 2, 0] }),
    text('value', '', {
      font: textSize.normal,
      color: color.white,
      box: [room, height - 4],
      at: [height + 4 + room / 2 - width / 2, 0],
    }),
    ...(plus ? [plusSign({ at: [width / 2 - 22, 0] })] : []),
    ...(kind === CurrencyBadge.TL
      ? [text('time', '', { font: textSize.tiny, outlined: true, at: [0, -height / 2 - 12], active: false })]
      : []),
  ]);
}

/** A player's head: `getComponent(HeadIcon).setData(avatar, headBox)`. */
export const headIcon = (name: string, { side = 80, ...place }: Place & { side?: number } = {}): NodeSpec =>
  group(name, { ...place, size: [side, side], extra: [use(HeadIcon), ...(place.extra ?? [])] }, [
    icon('head', 'resComm/textures/loadSp/head2', {
      size: [side * 0.88, side * 0.88],
      extra: [use(Mask, { shape: 'rounded', radius: side * 0.1 })],
    }),
    icon('frame', 'resComm/textures/new/default', { size: [side, side] }),
  ]);

/** A plant's star level: `getComponent(StarComm).level = 3`. */
export const starLevel = (name: string, style: StarCom_Style, place: Place = {}): NodeSpec =>
  group(name, {
    size: [64, 44],
    ...place,
    extra: [use(StarComm, { selShowType: style, showGourp: ref('') }), ...(place.extra ?? [])],
  });

/** A bar with a plant's spare cards for its next star; `getComponent(CommonLevelBar).initData(cardId)` fills it. */
export function levelBar(name: string, place: Place = {}): NodeSpec {
  const size = place.size ?? [200, 26];
  const [width, height] = size;
  return group(name, { ...place, size, extra: [use(CommonLevelBar), ...(place.extra ?? [])] }, [
    progress('_nodeBar', { size, tone: 'green' }),
    text('_labText', '', { font: Math.min(textSize.small, height - 6), outlined: true, box: [width - 70, height + 6] }),
    icon('star', 'resComm/textures/symbol/starLevel', { size: [height + 24, height + 24], at: [-width / 2, 2] }),
    text('_levelText', '', { font: textSize.tiny, box: [24, 22], at: [-width / 2, 0] }),
  ]);
}

const ground = rarities.map((rarity) => ({
  fill: color.cream,
  radius: 14,
  edge: { color: rarityColor(rarity), width: 4 },
}));
const levelGround = rarities.map((rarity) => ({ fill: rarityColor(rarity), radius: 9 }));

/** Up to three runes: `getComponent(RuneComm).updateUI(cardId)`. */
export const runeStrip = (name: string, place: Place = {}): NodeSpec =>
  group(
    name,
    {
      size: [180, 56],
      ...place,
      extra: [use(RuneComm), use(Layout, { spacingX: 6, align: 'center' }), ...(place.extra ?? [])],
    },
    [0, 1, 2].map((slot) =>
      group(`${slot}`, { size: [56, 56], at: [(slot - 1) * 62, 0], active: false }, [
        plate('bg', ground, { size: [56, 56] }),
        icon('icon', '', { size: [42, 42] }),
        plate('levelBg', levelGround, { size: [22, 18], at: [17, -19] }, [
          text('level', '', { font: 17, color: color.white, box: [22, 22] }),
        ]),
      ]),
    ),
  );

/** A style of play with its name: `getComponent(TeamType).init(type, isChosen)`. */
export const teamType = (name: string, place: Place & { canChoose?: boolean } = {}): NodeSpec => {
  const { canChoose = true, extra = [], ...rest } = place;
  const settings = { icon: ref('icon'), label: ref('label'), chooseNode: ref('chosen'), needChooseEvent: canChoose };
  return box(name, boxes.tab, { size: [150, 56], ...rest, extra: [use(TeamType, settings), ...extra] }, [
    box('chosen', boxes.tabOn, { size: [150, 56], active: false }),
    icon('icon', '', { size: [36, 36], at: [-48, 1] }),
    text('label', '', { font: 22, box: [90, 32], at: [20, 1] }),
  ]);
};

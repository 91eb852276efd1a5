import { type BoxStyle, Button, Clip, type NodeSpec, use } from '#engine';
import { CurrencyBadge } from '#src/enums/Ecurrency';
import { PlantTalentIcon } from '#src/ui/badges/PlantTalentIcon';
import { BaseClass } from '#src/ui/base/BaseClass';
import { currencyBadge } from '#src/ui/kit/badges';
import { atEdge, box, fill, group, icon, pictureAt, richText, text, withMore } from '#src/ui/kit/basic';
import { greenButton, pictureButton, redPoint, symbolButton, tabs } from '#src/ui/kit/buttons';
import { cellStyle, plate, priceTag, rarities } from '#src/ui/kit/cards';
import { calling } from '#src/ui/kit/clicks';
import { clips, endless, move } from '#src/ui/kit/clips';
import { glow, sparkles } from '#src/ui/kit/lights';
import { rows, scrollArea } from '#src/ui/kit/lists';
import { boxes, color, rarityColor, textSize } from '#src/ui/kit/look';
import { badge, progress } from '#src/ui/kit/meters';
import { page } from '#src/ui/kit/windows';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { runePage } from '../runes/runePageView';
import { CultivateInfo } from './CultivateInfo';
import { schoolMark, tierMark } from './collectionCards';
import { PlantFacts } from './PlantFacts';
import { PlantLooks } from './PlantLooks';

const symbol = 'resComm/textures/symbol';
const button = 'resMainUI/textures/button';

// The plant, at the left

/** The ground below the plant, in the colour of each rarity. */
const stages = rarities.map(
  (rarity): BoxStyle => ({
    fill: rarityColor(rarity),
    radius: 38,
    edge: { color: color.white, width: 5, alpha: 0.6 },
    shadow: { color: color.dim, alpha: 0.25, y: -8, blur: 0 },
  }),
);

const starPictures = ['starEmpty', 'starFull'].map((star) => pictureAt(`${symbol}/${star}`, 26, 26));
/** What begins with a star is marked below it. */
const mark = (name: string, picture: string): NodeSpec =>
  icon(name, picture, { size: [22, 22], at: [0, -23], active: false });
const stars = group(
  '_stars',
  { at: [0, 202] },
  Array.from({ length: 15 }, (_, i) =>
    withMore(
      icon(`${i}`, '', {
        size: [26, 26],
        at: [(i - 7) * 24, 0],
        extra: [use(CustomSprite, { spriteFrame: starPictures })],
      }),
      mark('talent', 'resComm/textures/notice/sparkles'),
      mark('look', `${symbol}/shirt`),
    ),
  ),
);

const lookStyles: readonly BoxStyle[] = [boxes.row, { ...boxes.row, edge: { color: color.gold, width: 5 } }];
const looks = group('_looks', { size: [460, 130], at: [0, -288], extra: [use(PlantLooks)] }, [
  rows('_list', {
    gap: 10,
    row: {
      ...plate('_btLook$', lookStyles, { size: [124, 126], extra: [use(BaseClass), use(Button)] }, [
        icon('_look', '', { size: [62, 62], at: [0, 26] }),
        text('_name', '', { font: textSize.tiny, box: [112, 22], at: [0, -17] }),
        text('_state', '', { font: textSize.tiny, color: color.softInk, box: [112, 22], at: [0, -42] }),
        greenButton('_btWear$', '使用', { size: [88, 32], font: textSize.tiny, at: [0, -42] }),
      ]),
    },
  }),
]);

/** The glow of the plant's best rune, by its rarity; that of an orange rune brightens in two more steps. */
const auras = [...rarities.map(rarityColor), 0xffd95c, 0xfff6bd].map(
  (light, i): BoxStyle => ({
    fill: light,
    fillAlpha: 0.35 + 0.15 * Math.max(0, i - 2),
    radius: 32,
    edge: { color: light, width: 6 },
    shadow: { color: light, alpha: 0.9, y: 0, blur: 16 + 12 * Math.max(0, i - 2) },
  }),
);
const breath = endless(
  2.4,
  move('', 'opacity', [0, 255, 'sineInOut'], [1.2, 140, 'sineInOut'], [2.4, 255]),
  move('', 'scale', [0, 1, 'sineInOut'], [1.2, 1.1, 'sineInOut'], [2.4, 1]),
);

/** What rises in front of the plant, in the colour of its best rune. */
const runeSparks = (rarity: number): NodeSpec =>
  sparkles(
    `${rarity}`,
    {
      area: [180, 20],
      rate: 6,
      speed: [40, 90],
      direction: [86, 94],
      life: [1, 1.8],
      scale: [0.7, 0.3],
      opacity: [255, 0],
      colors: [rarityColor(rarity)],
    },
    { active: false },
  );

const plant = group('plant', { size: [620, 720], at: [-330, 0], extra: [atEdge({ left: 0, right: 660 })] }, [
  box('name', { ...boxes.pill, radius: 30 }, { size: [420, 60], at: [0, 250] }, [
    tierMark('_touzi', 46, { at: [-178, 0] }),
    text('_plantName', '', { font: 34, color: color.white, box: [210, 50], at: [-40, 0] }),
    schoolMark('_series', 46, { at: [96, 0] }),
    text('_seriesName', '', { font: textSize.small, color: color.white, box: [70, 30], at: [158, 0] }),
  ]),
  stars,
  plate('_stage', stages, { size: [340, 76], at: [0, -176] }),
  group('_skinNode', { at: [0, -170], scale: 1.35 }, [
    plate('_aura', auras, { size: [236, 64], at: [0, -2], active: false, extra: [breath] }),
    group('ditu'),
    group('ske'),
    icon('spr', '', { size: [224, 252], at: [0, 120] }),
    group('_sparks', { at: [0, 10] }, rarities.map(runeSparks)),
  ]),
  badge('_rare', '稀有', { at: [0, -206], color: rarityColor(2), font: textSize.small }),
  badge('_superRare', '超稀有', { at: [0, -206], color: rarityColor(3), font: textSize.small }),
  group('_touchNode', { size: [420, 380], at: [0, -20] }),
  symbolButton('_btLast$', `${symbol}/arrow`, 'plain', { size: [56, 72], at: [-262, -30], turn: 180 }),
  symbolButton('_btNext$', `${symbol}/arrow`, 'plain', { size: [56, 72], at: [262, -30] }),
  pictureButton('_btPlantProficiency$', `${button}/btnBaodian`, '熟练度', { size: [68, 68], at: [-262, 130] }),
  badge('_talentTip', '天赋解锁', { at: [0, 154], color: 0xa667e0 }),
  looks,
]);

// What the plant can do, at the right

const strength = (name: string, picture: string, caption: string, x: number): NodeSpec =>
  box(name, boxes.field, { size: [286, 62], at: [x, 252] }, [
    icon('icon', picture, { size: [38, 38], at: [-116, 0] }),
    text('caption', caption, { font: textSize.small, color: color.softInk, align: 'left', at: [-92, 0] }),
    text('now', '', { font: 28, align: 'right', at: [-2, 0] }),
    text('bonus', '', { font: textSize.small, color: color.green, align: 'left', at: [2, 0] }),
    group('more', {}, [
      icon('arrow', `${symbol}/arrow`, { size: [24, 24], at: [54, 0] }),
      text('next', '', { font: 28, color: color.green, align: 'right', at: [128, 0] }),
    ]),
  ]);

const words = (name: string, y: number, font: number = textSize.small): NodeSpec =>
  richText(name, '', { font, width: 560, anchor: [0, 1], at: [-280, y] });

const skill = box('skill', boxes.field, { size: [592, 150], at: [0, 130] }, [
  tabs(
    '_skillTabs',
    { normal$: '普通技能', super$: '超级技能' },
    {
      size: [132, 38],
      gap: 8,
      font: textSize.small,
      at: [-148, 48],
    },
  ),
  words('_skillText', 23, 22),
]);

const talent = box('_talent', boxes.field, { size: [592, 112], at: [0, -10] }, [
  plate(
    '_talentIcon',
    rarities.map(cellStyle),
    { size: [44, 44], at: [-262, 26], scale: 0.9, extra: [use(PlantTalentIcon)] },
    [icon('icon', '', { size: [34, 34] })],
  ),
  icon('_talentLock', `${symbol}/lock`, { size: [24, 24], at: [-246, 14] }),
  text('_talentName', '', { font: textSize.small, align: 'left', at: [-236, 28] }),
  text('_unlockTip', '', { font: textSize.small, color: color.red, align: 'right', at: [280, 28] }),
  words('_talentText', 4),
]);

const nextStar = box(
  'nextStar',
  { ...boxes.toast, radius: 16, shadow: undefined },
  { size: [592, 106], at: [0, -128] },
  [
    text('_nextTitle', '', { font: textSize.small, color: 0xffd24a, align: 'left', at: [-280, 33] }),
    scrollArea('_nextScroll', { size: [572, 68], at: [0, -14] }, [
      richText('_nextText', '', { font: textSize.small, width: 564, color: 0xfff2d0, anchor: [0, 0.5], at: [-282, 0] }),
    ]),
  ],
);

const upgrade = greenButton('btnUpgrade', '升星', { size: [236, 78], at: [176, -242] });
const price = priceTag('price', '', { picture: 'resComm/textures/currency/JB', size: [104, 34], at: [60, 44] });

const LOW = -36;
const rightUI = box('rightUI', boxes.window, { size: [640, 610], at: [300, LOW], extra: [atEdge({ right: 20 })] }, [
  strength('_attack', `${symbol}/attack`, '攻击', -153),
  strength('_health', `${symbol}/heartFull`, '生命', 153),
  group('_rightUpgradeNode', { size: [640, 610] }, [
    skill,
    talent,
    nextStar,
    icon('_cardIcon', '', { size: [54, 54], at: [-270, -242] }),
    withMore(
      progress('_skinProgressBar', { size: [220, 32], at: [-130, -242], tone: 'green', text: '' }),
      box('cover', { fill: 0xa8946c, radius: 16 }, { size: [220, 32] }, [
        icon('lock', `${symbol}/lock`, { size: [24, 24] }),
      ]),
    ),
    symbolButton('_btWays$', `${symbol}/plus`, 'green', { size: [46, 46], at: [10, -242] }),
    withMore(calling(upgrade, CultivateInfo, 'onClickUpgrade'), price, redPoint({ at: [110, 32] })),
  ]),
  runePage('_runeNode', { at: [0, -46], active: false }),
]);

/** Light gathers at a raised plant and bursts as the cheering reaches its peak. It also keeps touches from the page. */
const cheer = group(
  '_cheer',
  {
    size: [1280, 720],
    active: false,
    zIndex: 2,
    extra: [
      fill,
      clips(
        new Clip('cheer', 3, {
          tracks: [
            move('plant/light', 'opacity', [0, 0], [2, 130, 'sineIn'], [2.15, 240], [3, 0, 'quadOut']),
            move('plant/light', 'scale', [0, 0.5], [2, 0.9, 'sineIn'], [3, 1.6, 'quadOut']),
          ],
        }),
      ),
    ],
  },
  [
    group('plant', { size: [620, 720], at: [-330, 0], extra: [atEdge({ left: 0, right: 660 })] }, [
      glow('light', 0xfff1a8, { size: [560, 560], at: [0, -20], opacity: 0 }),
      sparkles(
        'sparks',
        {
          area: [300, 30],
          rate: 26,
          speed: [120, 260],
          direction: [84, 96],
          life: [0.8, 1.5],
          scale: [0.9, 0.3],
          opacity: [255, 0],
          colors: [0xffe36b, color.white],
        },
        { at: [0, -170] },
      ),
    ]),
  ],
);

/** The plant's name and ground rise, and what it can do comes down. */
const arrival = clips(
  new Clip('arrival', 0.45, {
    tracks: [
      move('plant', 'y', [0, -70, 'cubicOut'], [0.45, 0]),
      move('rightUI', 'y', [0, LOW + 70, 'cubicOut'], [0.45, LOW]),
    ],
  }),
);

export default page('精灵详情', { panel: use(CultivateInfo) }, [
  group('content', { size: [1280, 720], extra: [fill, use(PlantFacts), arrival] }, [plant, rightUI]),
  group('header', { size: [560, 60], at: [360, 320], extra: [atEdge({ right: 0, top: 10 })] }, [
    tabs(
      '_pages',
      { upgrade$: '升星', runes$: '符文' },
      { size: [104, 46], gap: 6, font: 23, red: true, at: [-172, 0] },
    ),
    currencyBadge('gold', CurrencyBadge.Gold, { at: [60, 0] }),
    calling(
      symbolButton('btnHelp', `${symbol}/question`, 'plain', { size: [52, 52], at: [200, 0] }),
      CultivateInfo,
      'onBtHelp',
    ),
  ]),
  cheer,
]);

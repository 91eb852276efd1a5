import { EAwardType } from '#src/enums/EAwardType';
import { EShowType } from '#src/enums/EShowType';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { richStrCfgToColor, richStrCfgToNSkill } from '#src/framework/text/markers';
import { talentText } from '#src/framework/text/talentText';
import { EmojiClient_Config, Talent_Config } from '#src/tables/configs';
import { emojiSouce, itemSouce, talentSouce } from '../ways/itemWays';

export interface Way {
  way: number;
  text: string;
}

/** What an information popup tells about a thing. */
export interface ItemFacts {
  name: string;
  /** Rich text. */
  description: string;
  picture: string | undefined;
  /** Colour of the frame, 1 to 3. */
  quality: number;
  ways: readonly Way[];
}

const HIGHLIGHT = '#ec5e00';
/** Number of the way for things that no place offers. */
const NOWHERE = 9;
/** Number of the way for things that events bring. Events come and go, so nothing leads there. */
const EVENTS = 10;
export const leadsOn = ({ way }: Way): boolean => way !== NOWHERE && way !== EVENTS;

const colored = (text: string): string => richStrCfgToColor(text, '#', HIGHLIGHT);

const waysOf = (list: string | number, texts: Readonly<Record<number, string>>): Way[] =>
  String(list ?? '')
    .split('|')
    .filter(Boolean)
    .map((way) => ({ way: Number(way), text: texts[Number(way)] ?? '无' }));

/** Describes the thing with this id; null if no table has it. */
type Describe = (id: number) => ItemFacts | null;

const kinds: Readonly<Partial<Record<EShowType, Describe>>> = {
  [EShowType.prop]: describeProp,
  [EShowType.talent]: describeTalent,
  [EShowType.skin]: describeSkin,
  [EShowType.emoji]: describeEmoji,
  [EShowType.fightProp]: describeFightProp,
};

export const describeItem = (type: EShowType, id: number): ItemFacts | null => kinds[type]?.(id) ?? null;

function describeProp(id: number): ItemFacts | null {
  const row = gg.gameMgr.allConfigData.itemConfig.find(({ itemId }) => itemId === id);
  if (!row) return null;
  const whole = colored(row.itemDesc);
  // The middle one of this item's three texts is only for the shop.
  const pieces = id === EAwardType.PERFECTSTART ? whole.split('|') : [];
  return {
    name: row.itemName,
    description: pieces.length > 1 ? `${pieces[0]}${pieces[2] ?? ''}` : whole,
    picture: gg.gameMgr.getPlantPicPath2(id, EIconPic.award_item),
    quality: row.background,
    ways: waysOf(row.way, itemSouce),
  };
}

function describeTalent(id: number): ItemFacts | null {
  const row = Talent_Config.getDataByKey(id);
  if (!row) return null;
  return {
    name: row.name,
    description: colored(talentText(row)),
    picture: id > 0 ? gg.gameMgr.getPlantPicPath2(id, EIconPic.talent) : undefined,
    quality: row.isactive ? 3 : 1,
    ways: waysOf(row.source, talentSouce),
  };
}

function describeSkin(id: number): ItemFacts | null {
  const row = gg.gameMgr.allConfigData.skinConfig.find(({ goodsId }) => goodsId === id);
  if (!row) return null;
  const picture = gg.gameMgr.getPlantPicPath2(id, EIconPic.plant_skin);
  return { name: row.name, description: '', picture, quality: 1, ways: [] };
}

function describeEmoji(id: number): ItemFacts | null {
  const row = EmojiClient_Config.getDataByKey(id);
  if (!row) return null;
  return {
    name: row.Name,
    description: colored(row.Text),
    picture: gg.gameMgr.getPlantPicPath2(id, EIconPic.emoji),
    quality: 1,
    ways: waysOf(row.EmojiSource, emojiSouce),
  };
}

function describeFightProp(id: number): ItemFacts | null {
  const row = gg.gameMgr.allConfigData.fightItemConfig.find(({ itemId }) => itemId === id);
  if (!row) return null;
  return {
    name: row.itemName,
    description: colored(richStrCfgToNSkill(row.message, row.parameter.split('|'), 'n')),
    picture: gg.gameMgr.getFoodPicPath(id),
    quality: 2,
    ways: [{ way: NOWHERE, text: '无' }],
  };
}

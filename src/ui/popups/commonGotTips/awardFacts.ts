import { type AwardItem, EAwardType } from '#src/enums/EAwardType';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { EmojiClient_Config, HeadBox_Config, Talent_Config } from '#src/tables/configs';
import { withRune } from '#src/ui/cells/runes';
import { isNewPlant } from '../CommonCardDetails/reveals';

/** How the reward popup shows an item. */
export interface AwardFacts {
  name: string;
  picture: string | undefined;
  /** The rarity, 1 to 3; 0 for an item without one. */
  quality: number;
  /** Whether it is a plant, whose name is written in the colour of its quality. */
  isPlant?: boolean;
  /** Tier of a plant. */
  tier?: number;
  /** Whether the player hadn't had the plant before. */
  isNew?: boolean;
}

type Show = (facts: AwardFacts) => void;
/** Calls back when the facts are there. */
type Describe = (id: number, show: Show, count: number) => void;

const pictureOf = (id: number, kind: EIconPic, skin?: number): string | undefined =>
  gg.gameMgr.getPlantPicPath2(id, kind, skin);

const kinds: Readonly<Partial<Record<EAwardType, Describe>>> = {
  [EAwardType.PLANT]: (id, show, count) => {
    const row = gg.gameMgr.allConfigData.cardConfig.find((card) => card.id === id);
    show({
      name: row?.name ?? '',
      picture: pictureOf(id, EIconPic.plant_head),
      quality: row?.quality ?? 1,
      isPlant: true,
      tier: row?.rank,
      isNew: isNewPlant(id, count),
    });
  },
  [EAwardType.PLANTCHIP]: (id, show) => {
    const row = gg.gameMgr.allConfigData.cardConfig.find((card) => card.id === id);
    const picture = pictureOf(id, EIconPic.plant_chip);
    show({ name: `${row?.name ?? ''}碎片`, picture, quality: row?.quality ?? 1 });
  },
  [EAwardType.PLANTSKIN]: (id, show) => {
    const row = gg.gameMgr.allConfigData.skinConfig.find(({ goodsId }) => goodsId === id);
    const picture = row && pictureOf(row.cardId, EIconPic.plant_head, row.id);
    show({ name: row?.name ?? '', picture, quality: 2 });
  },
  [EAwardType.EMOJI]: (id, show) => {
    const row = EmojiClient_Config.getDataByKey(id);
    show({ name: row?.Name ?? '', picture: row ? pictureOf(id, EIconPic.emoji) : undefined, quality: 0 });
  },
  [EAwardType.TALENT]: (id, show) => {
    const row = Talent_Config.getDataByKey(id);
    show({ name: row?.name ?? '', picture: pictureOf(id, EIconPic.talent), quality: row?.isactive ? 3 : 1 });
  },
  [EAwardType.FIGHTPROP]: (id, show) => {
    const row = gg.gameMgr.allConfigData.fightItemConfig.find(({ itemId }) => itemId === id);
    show({ name: row?.itemName ?? '', picture: gg.gameMgr.getFoodPicPath(id), quality: 3 });
  },
  [EAwardType.RUNE]: (id, show) =>
    withRune(id, ({ name, quality }) => show({ name, quality, picture: pictureOf(id, EIconPic.runeIcon) })),
  [EAwardType.HEADBOX]: (id, show) => {
    const row = HeadBox_Config.getDataByKey(id, 'boxID');
    show({ name: row?.boxName ?? '', picture: pictureOf(id, EIconPic.headBox), quality: 3 });
  },
};

/** Whether the popup can show a reward of this kind. */
export const hasCell = ({ type }: AwardItem): boolean =>
  type !== EAwardType.NULL && (type in kinds || EAwardType[type] !== undefined);

export function describeAward({ type, cardid, num }: AwardItem, show: Show): void {
  const describe = kinds[type];
  if (describe) {
    describe(cardid ?? 0, show, num);
    return;
  }
  const row = gg.gameMgr.allConfigData.itemConfig.find(({ itemId }) => itemId === type);
  const picture = pictureOf(type, EIconPic.award_item);
  show({ name: row?.itemName ?? '', picture, quality: row?.background ?? 0 });
}

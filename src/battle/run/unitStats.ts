import { bossCard } from '#src/battle/units/bossRows';
import type { Stats, UnitRecord } from '#src/battle/units/records';
import { ActionPlant } from '#src/enums/ActionPlant';
import { gg } from '#src/framework/gg';
import { Bossskill_Config } from '#src/tables/configs';
import type { CardLevel } from '#src/tables/rows/levels';
import { serverTables } from '#src/tables/server/index';
import { ownCards } from './ownCards';
import { plantTool } from './plantTool';
import { topic } from './topic';

/** A unit's strength at this level, or at the player's own. Some bosses have a column for each `condition`. */
function getCultivatePlantInfo(cardId: number, level?: number | null, condition?: number): Stats {
  const star = (level ?? gg.userMgr.getMyPlant(cardId)?.level ?? 1) as CardLevel;
  const boss = Bossskill_Config.getDataByCardId(cardId);
  const text = boss
    ? bossCard(boss, condition)[`attackhp${star}`]
    : serverTables.allConfigData?.cardConfig.find(({ id }) => id === cardId)?.[`attackHp${star}`];
  if (!text) console.error('植物等级错误', cardId, level);
  const [att = 0, hp = 0] = (text ?? '').split('|').map(Number);
  return { att, hp };
}

/** How strong a unit is, worked out from its record. */
export const unitStats = topic({
  getCultivatePlantInfo,

  /**
   * Works out a unit's strength. `perCopy` is what each eaten copy adds, if the record doesn't hold their sum. With
   * `isOwn`, the runes that the player's own card wears now count; otherwise those of the record.
   */
  getPlantAttribute(
    record: Partial<UnitRecord>,
    withBuffs = false,
    unitId?: number | null,
    perCopy = 1,
    isOwn = true,
  ): Stats & { hpData: Stats } {
    const id = unitId ?? ActionPlant[record.name!];
    const hpData = this.getCultivatePlantInfo(id, record.cultivateLV, record.challengeBoss_condition);
    const { baseOtherData, buffData, eatGrowth, eatLSJNum = 0, eatNum = 0, tempData } = record;
    const grown = eatGrowth ?? eatNum * (perCopy || 1) + eatLSJNum;
    const { tables } = plantTool();
    const worn = (isOwn ? ownCards.runes(id) : record.runes) ?? [];
    const more = worn.map((rune) => {
      const [att = 0, hp = 0] = tables.runeLevel(rune.id, rune.level)?.attHp.split('|').map(Number) ?? [];
      return { hp, att };
    });
    if (withBuffs) for (const layer of [buffData, tempData, baseOtherData]) if (layer) more.push(layer);
    const sum = (of: 'hp' | 'att'): number => more.reduce((all, stats) => all + stats[of], hpData[of] + grown);
    return { hp: sum('hp'), att: sum('att'), hpData };
  },

  calcPlantAttHp(
    record: Partial<UnitRecord>,
    withBuffs?: boolean,
    unitId?: number | null,
    perCopy?: number,
    isOwn?: boolean,
  ): Stats & { baseHp: number; baseAtt: number } {
    const { hp, att, hpData } = this.getPlantAttribute(record, withBuffs, unitId, perCopy, isOwn);
    return { hp, att, baseHp: hpData.hp, baseAtt: hpData.att };
  },
});

import { EAwardType } from '#src/enums/EAwardType';
import { Ecurrency } from '#src/enums/Ecurrency';
import { vq_common } from '#src/platform/vq_common';
import { EmojiClient_Config, Talent_Config } from '#src/tables/configs';
import { serverTables } from '#src/tables/server/index';
import { plantRow } from '../plants/plantRows';

const ITEM = '道具';

const currencyNames: Readonly<Partial<Record<Ecurrency, string>>> = {
  [Ecurrency.JB]: '金币',
  [Ecurrency.Score]: '积分',
  [Ecurrency.SkinCoin]: '皮肤币',
  [Ecurrency.Jewel]: '钻石',
  [Ecurrency.Seed]: '种子',
  [Ecurrency.PVPGold]: '竞技币',
};

/** One holding that changed; the field names are those of the analytics. */
export interface ResourceChange {
  resource_id: number | null;
  resource_name?: string;
  resource_category?: string;
  change_type: '获得' | '消耗';
  change_num: number;
  stock_after_change: number;
  change_reason: string;
}

const change = (num: number, stock: number, reason: string) =>
  ({
    change_type: num > 0 ? '获得' : '消耗',
    change_num: Math.abs(num),
    stock_after_change: stock,
    change_reason: reason,
  }) as const;

export function describeCurrency(currency: Ecurrency, num: number, stock: number, reason: string): ResourceChange {
  return {
    resource_id: currency,
    resource_name: currencyNames[currency],
    resource_category: ITEM,
    ...change(num, stock, reason),
  };
}

export function describeReward(
  { type, cardid, num }: { type: EAwardType; cardid: number | null; num: number },
  stock: number,
  reason: string,
): ResourceChange {
  const resource_id = type > EAwardType.LimitScore ? cardid : type;
  return { resource_id, ...nameOf(type, cardid), ...change(num, stock, reason) };
}

function nameOf(type: EAwardType, id: number | null): Pick<ResourceChange, 'resource_name' | 'resource_category'> {
  if (type === EAwardType.PLANT) return { resource_name: plantRow(id ?? 0)?.name ?? '', resource_category: '植物' };
  if (type === EAwardType.EMOJI) {
    return { resource_name: EmojiClient_Config.getDataByKey(id)?.Name ?? '', resource_category: '表情' };
  }
  if (type === EAwardType.TALENT) {
    return { resource_name: Talent_Config.getDataByKey(id)?.name ?? '', resource_category: '天赋' };
  }
  const resource_name = serverTables.allConfigData?.itemConfig.find(({ itemId }) => itemId === type)?.itemName ?? '';
  const isItem = type <= EAwardType.LimitScore || type === EAwardType.FIGHTPROP;
  return isItem ? { resource_name, resource_category: ITEM } : { resource_name };
}

export function reportChanges(changes: readonly ResourceChange[]): void {
  if (changes.length) vq_common.mpsdk.tdReport('resources_change', { resources_change_info: changes });
}

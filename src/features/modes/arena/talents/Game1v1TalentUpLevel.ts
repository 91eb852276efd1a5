import type { ClickEvent } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { Ecurrency } from '#src/enums/Ecurrency';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { claim } from '#src/network/requests/claim';
import type { Battle1v1TalentRow } from '#src/tables/rows/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';
import { prepare1v1Mgr } from '../home/prepare1v1Mgr';
import { drawLevel } from './Game1v1TalentMap';
import { describeKind, talentAt } from './talentWords';

interface TalentData {
  talentId: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    game1v1TalentUpLevel: TalentData;
  }
}

type Level = 1 | 2 | 3;
const LEVELS: readonly Level[] = [1, 2, 3];

/** Divisions that open a level, by the code of the table; passes open the others. */
const divisions: Readonly<Record<string, { section: number; name: string }>> = {
  3: { section: 3, name: '黄金' },
  4: { section: 4, name: '钻石' },
};
const currencies: Readonly<Record<number, { kind: Ecurrency; name: string }>> = {
  [EAwardType.JEWEL]: { kind: Ecurrency.Jewel, name: '钻石' },
  [EAwardType.GOLD]: { kind: Ecurrency.JB, name: '金币' },
  [EAwardType.pvpGold]: { kind: Ecurrency.PVPGold, name: '竞技币' },
};

interface Step {
  /** Names the division or level that the player needs first; empty if there is none. */
  tip: string;
  price: { award: number; amount: number } | null;
}

/** What the player still needs for a level: a division, the level below, or its price. */
function stepTo(row: Battle1v1TalentRow, level: Level): Step {
  const mgr = prepare1v1Mgr.INST;
  const has = mgr.game1v1TalentUnlockLevel(row.id);
  const needed = divisions[String(row[`unlock${level}`])];
  if (level <= has || !needed) return { tip: '', price: null };
  if ((mgr.soloHomePage?.sectionId ?? 0) < needed.section) return { tip: `${needed.name}段位可解锁`, price: null };
  if (level > has + 1) return { tip: '请先解锁上一级科技', price: null };
  const [award = 0, amount = 0] = String(row[`lv${level}unlock`]).split('|').map(Number);
  return { tip: '', price: award && amount ? { award, amount } : null };
}

/** The three levels of a talent; the next one can be bought. */
export class Game1v1TalentUpLevel extends PopupPanel<TalentData> {
  static override readonly className: string = 'Game1v1TalentUpLevel';
  protected override readonly panel = PanelConfigs.game1v1TalentUpLevel;

  private _row: Battle1v1TalentRow | null = null;

  protected override fill(data?: TalentData): void {
    this._row = talentAt(data?.talentId ?? 0) ?? null;
    gg.eventManager.on('Game1v1TalentDataUpdate', this._draw, this);
    this._draw();
  }

  private _draw(): void {
    const row = this._row;
    if (!row) return;
    for (const level of LEVELS) {
      const place = this.$(`_level${level}`)!;
      const { price, tip } = stepTo(row, level);
      drawLevel(place, row, level);
      setText(place.need('name'), row.name);
      setText(place.need('text'), describeKind(row, level, 20));
      place.need('done').active = prepare1v1Mgr.INST.game1v1TalentUnlockLevel(row.id) >= level;
      setText(place.need('tip'), tip);
      const button = this.$(`_btUnlock#${level}`)!;
      button.active = !!price;
      if (!price) continue;
      setText(button, price.amount);
      loadIconSprite(button.need('icon'), gg.gameMgr.getPlantPicPath2(price.award, EIconPic.award_item) ?? '');
    }
  }

  async _onBtUnlock(_event: ClickEvent, text: string): Promise<void> {
    const level = Number(text) as Level;
    const row = this._row;
    const price = row && stepTo(row, level).price;
    if (!row || !price) return;
    const { kind, name = '货币' } = currencies[price.award] ?? {};
    if (kind === undefined || gg.userMgr.getCurrencyNum(kind) < price.amount) {
      gg.tzUtils.showToast(`${name}不足`);
      return;
    }
    const reply = await claim('soloArenaTalent/unlockTalentV1', { id: row.id, levelId: level });
    if (!reply) return;
    prepare1v1Mgr.INST.updateGame1v1TalentUnlock(reply.userSoloTalentMap);
    gg.userMgr.changeCurrency(-price.amount, kind, false, null, false, '1v1科技解锁消耗');
    gg.eventManager.emit('Game1v1TalentDataUpdate');
    gg.tzUtils.showToast(`已解锁${level}级${row.name}`);
  }
}

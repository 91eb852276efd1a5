import type { Battle } from '#src/battle/core/Battle';
import { BuffCardType } from '#src/enums/BuffCardType';
import { GAMEMODE } from '#src/enums/run';
import type { BuffRow, CardLevelRow } from '#src/tables/rows/index';
import { BuffCard, type BuffCardData } from './BuffCard';
import { cardKinds, schoolCards } from './kinds';

const WHOLE_RUN = -1;
/** Blessings whose number grows when they are picked again. */
const GROWING: readonly BuffCardType[] = [BuffCardType.GunXueQiu, BuffCardType.YangGuangJiJin];
const MORE_OF_A_SCHOOL = 0.3;
const WINS_IN_A_ROW = 3;

/** The blessings that the run holds. Only adventures have any. */
export class BuffCardMgr {
  private _cards: BuffCard[] | null = null;

  constructor(private readonly _battle: Battle) {}

  checkBuffCardValidGameMode(): boolean {
    return this._battle.mode === GAMEMODE.nomal;
  }

  /** The run's cards, made from their stored records when they are first asked for. */
  get buffCardArr(): readonly BuffCard[] {
    this._cards ??= this.checkBuffCardValidGameMode()
      ? this._saved.flatMap((data) => (data.times === 0 ? [] : (this._make(data) ?? [])))
      : [];
    return this._cards;
  }

  private get _saved(): BuffCardData[] {
    return this._battle.world.run.buffCardDataArr;
  }

  private _make(data: BuffCardData): BuffCard | null {
    const row = this._battle.world.tables.buff(data.type);
    const Kind = cardKinds[data.type] ?? BuffCard;
    return row ? new Kind(this._battle, data, row) : null;
  }

  getBuff(type: BuffCardType): BuffCard | null {
    return this.buffCardArr.find(({ buffData }) => buffData.type === type) ?? null;
  }

  addBuff(type: BuffCardType): void {
    const row = this._battle.world.tables.buff(type);
    if (!row || !this.checkBuffCardValidGameMode()) return;
    const held = this.getBuff(type);
    if (held && row.times === WHOLE_RUN) {
      if (GROWING.includes(type)) held.buffData.param = held.buffParam + Number(row.skill);
    } else {
      const card = held ?? this._hold({ type, times: row.times, totalTimes: row.times, param: null });
      card.addBuff(row.times, held !== null);
      if (card.buffData.times === 0) this._drop(card);
    }
    this._keep();
  }

  private _hold(data: BuffCardData): BuffCard {
    const card = this._make(data)!;
    this._cards = [...this.buffCardArr, card];
    this._saved.push(data);
    return card;
  }

  /** Spends a use. False when the run doesn't hold the card, or its use doesn't come now. */
  useBuff(type: BuffCardType): boolean {
    const card = this.getBuff(type);
    if (!card?.isValid()) return false;
    if (card.buffData.times !== WHOLE_RUN) {
      card.useBuff();
      if (card.buffData.times === 0) this._drop(card);
      this._keep();
    }
    return true;
  }

  /** Uses the cards that had to wait, such as cans that found no free place, as often as that is possible now. */
  useWaiting(): void {
    for (const { buffData, isInstant } of this.buffCardArr)
      for (let uses = isInstant ? buffData.times : 0; uses > 0; uses--) this.useBuff(buffData.type);
  }

  private _drop(card: BuffCard): void {
    this._cards = this.buffCardArr.filter((other) => other !== card);
    const at = this._saved.indexOf(card.buffData);
    if (at >= 0) this._saved.splice(at, 1);
    card.buffData.times = 0;
    card.clearBuff();
    this._battle.stage.card(card.buffData, false);
  }

  /** In endless runs `buffCardArr` is empty, but the run still keeps its cards: they are cleared, too. */
  clearAllBuffCard(): void {
    for (const data of this._saved) this._make(data)?.clearBuff();
    this._cards = [];
    this._saved.length = 0;
    this._keep();
  }

  /** Stores the run, and shows the prices anew, as a card can make things free. */
  private _keep(): void {
    this._battle.stage.prices();
    this._battle.world.run.keepRun();
  }

  /** False for a blessing that the run holds already and can't use twice. */
  isWorthPicking({ buffid, times }: BuffRow): boolean {
    return times !== WHOLE_RUN || GROWING.includes(buffid) || !this.getBuff(buffid);
  }

  isRefreshBuff(type: BuffCardType): boolean {
    return type in schoolCards;
  }

  /** Extra copies of a plant that can come up in the shop while the run holds the blessing of its school. */
  getExtraWeight({ cardType, weight }: CardLevelRow): number {
    const isBlessed = this.buffCardArr.some(({ buffData }) => schoolCards[buffData.type] === cardType);
    return isBlessed ? Math.floor(MORE_OF_A_SCHOOL * weight) : 0;
  }

  /** Extra sunshine for a round. Call it once a round, as it also counts the wins in a row. */
  getExtraGoldNum(isWon: boolean): number {
    const { customer } = this._battle.world;
    const numberOf = (type: BuffCardType): number => this.getBuff(type)?.buffParam ?? 0;
    let sunshine = numberOf(BuffCardType.YangGuangJiJin);
    if (isWon) sunshine += numberOf(BuffCardType.GunXueQiu);
    const series = this.getBuff(BuffCardType.DaManGuan);
    if (!series) return sunshine;
    if (isWon) customer.continuousWinCount_damanguan++;
    const isComplete = isWon && customer.continuousWinCount_damanguan >= WINS_IN_A_ROW;
    if (isComplete) sunshine += series.buffParam;
    if (isComplete || !isWon) {
      this._drop(series);
      this._keep();
    }
    return sunshine;
  }

  /** Lets growth cans strengthen the units that have eaten them, in modes that have blessings. */
  checkZengYiGuanTou(): void {
    if (!this.checkBuffCardValidGameMode()) return;
    for (const unit of this._battle.left.buyedPlants) unit?.checkZengYiGuanTou();
  }
}

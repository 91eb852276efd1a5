import { type ClickEvent, Label, type Node, Sprite } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { clearPicture, loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { clipText } from '#src/framework/text/numbers';
import type { RankPlant } from '#src/network/messages/ranks';
import type { Rank } from '#src/network/requests/ranks';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { Card_Level_Config, FightCard_Config } from '#src/tables/configs';
import { HeadIcon } from '../badges/HeadIcon';
import { StarComm } from '../badges/StarComm';
import { BaseClass } from '../base/BaseClass';
import { BoxSwitch } from '../cards/BoxSwitch';
import { setText } from '../kit/fill';
import { CustomSprite } from '../widgets/CustomSprite';
import { getPlantPicPath2 } from './picturePaths';

const NAME_WIDTH = 12;
const [RISEN, FALLEN] = [0x00ad3b, 0xcd2c1e];

/** What differs from one leaderboard to another. */
export interface Board {
  /** Path of the picture before the score, null for none; the trophies' when absent. */
  mark?(rank: Rank): string | null;
  /** The score as text, when it isn't the plain number. */
  score?(rank: Rank): string;
  /** Text beside the score, on boards that show no plants. */
  more?(rank: Rank): string;
  /** Title of the row of plants; "获胜阵容" when absent. */
  rowTitle?: string;
  /** The player's name as the board writes it; cut to the usual width when absent. */
  name?(rank: Rank): string;
  /** Text in place of the name of a player who hides it. */
  nobody?: string;
  /** Text in place of the rank when the player isn't ranked; empty when absent. */
  unranked?: string;
  /** Whether the fourth and the fifth place stand out, below a podium with the first three. */
  marksNext?: boolean;
  /** Called before the window of a tapped plant opens. */
  onPlant?(plant: RankPlant): void;
}

export const nameOf = (rank: Rank, { name, nobody = '匿名玩家' }: Board): string =>
  name?.(rank) ?? (clipText(rank.name, NAME_WIDTH) || nobody);

/** Shows the score of a place and the picture before it, both in the list and on the podium. */
export function showScore(label: Node | null, mark: Node | null, rank: Rank, board: Board): void {
  if (label) setText(label, board.score?.(rank) ?? rank.score);
  if (!mark) return;
  const picture = board.mark ? board.mark(rank) : 'resComm/textures/currency/cup';
  mark.active = picture !== null;
  if (picture) loadIconSprite(mark, picture);
}

enum Ground {
  first = 0,
  other = 1,
  own = 2,
  fourth = 3,
  fifth = 4,
}

function groundOf({ ranking }: Rank, { marksNext }: Board): Ground {
  if (ranking === 0) return Ground.first;
  if (marksNext && ranking === 3) return Ground.fourth;
  return marksNext && ranking === 4 ? Ground.fifth : Ground.other;
}

/** One player's line of a leaderboard. `rankRow` and `ownRankRow` of the kit build its nodes. */
export class LeaderboardItem extends BaseClass {
  static override readonly className: string = 'LeaderboardItem';

  private _board: Board = {};
  private _row: Rank['row'] = [];

  init(rank: Rank, board: Board = {}, { isOwn = false } = {}): void {
    this._board = board;
    this._showPlace(rank, isOwn);
    this.$('_headIcon', HeadIcon)?.setData(rank.avatar, rank.headBox);
    setText(this.$('_nameLabel'), nameOf(rank, board));
    showScore(this.$('_cupLabel'), this.$('_scoreIcon'), rank, board);
    if (this.node.descendant('_changeFlag')) this._showChange(rank.change);
    const more = this.node.descendant('_more');
    if (more) setText(more, board.more?.(rank) ?? '');
    // Only cells with a row of plants have a title for it.
    const rowTitle = this.node.descendant('_rowTitle');
    if (rowTitle) setText(rowTitle, board.rowTitle ?? '获胜阵容');
    this.updateTeamArrUI(rank.row);
    this._showHelper(rank.helper);
  }

  private _showPlace(rank: Rank, isOwn: boolean): void {
    const { ranking } = rank;
    const hasMedal = ranking !== null && ranking < 3;
    const medal = this.$('_rankIcon', CustomSprite)!;
    medal.node.active = hasMedal;
    if (hasMedal) medal.index = ranking;
    const number = ranking === null ? (this._board.unranked ?? '') : String(ranking + 1);
    this.$('_rankNode')!.active = !hasMedal;
    setText(this.$('_rankLabel'), number);
    this.$('_rankBg', BoxSwitch)!.index = isOwn ? Ground.own : groundOf(rank, this._board);
  }

  private _showChange(change: number): void {
    const flag = this.$('_changeFlag', CustomSprite)!;
    const label = this.$('_changeLabel', Label)!;
    flag.node.active = label.node.active = change !== 0;
    if (!change) return;
    flag.index = change > 0 ? 0 : 1;
    label.text = String(Math.abs(change));
    label.color = change > 0 ? RISEN : FALLEN;
  }

  /** Shows the lineup's helper, which only the tower has. */
  private _showHelper(helper: Rank['helper']): void {
    const head = this.$('_helper')!;
    const plant = helper && FightCard_Config.GetDataList().find(({ FightCard1 }) => FightCard1 === helper.id)?.SkillID;
    head.active = !!plant;
    if (!plant) return;
    loadIconSprite(head, getPlantPicPath2(plant, EIconPic.plant_head) ?? '');
    head.need('star').needComponent(StarComm).level = helper!.star;
  }

  /** Draws the lineup; slots without a plant stay empty. */
  updateTeamArrUI(row: Rank['row']): void {
    this._row = row;
    const slots = this.node.descendant('CardList')?.children ?? [];
    for (const [i, slot] of slots.entries()) this._showPlant(slot, row[i] ?? null);
  }

  private _showPlant(slot: Node, plant: RankPlant | null): void {
    const picture = slot.need('icon').needComponent(Sprite);
    const star = slot.need('star');
    clearPicture(picture);
    star.active = plant !== null;
    const rarity = plant && Card_Level_Config.getDataByCardId(plant.id)?.quality;
    slot.needComponent(BoxSwitch).index = rarity ?? 0;
    if (!plant) return;
    loadIconSprite(picture, getPlantPicPath2(plant.id, EIconPic.plant_head, plant.plantSkin) ?? '');
    star.needComponent(StarComm).level = plant.level - 1;
  }

  _onBtPlant(_event: ClickEvent, slot: string): void {
    const plant = this._row[Number(slot)];
    if (!plant) return;
    this._board.onPlant?.(plant);
    const { id: cardId, level, plantSkin: skin } = plant;
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId, level, skin });
  }
}

import type { Rank } from '#src/network/requests/ranks';
import { HeadIcon } from '../badges/HeadIcon';
import { StarComm } from '../badges/StarComm';
import { BaseClass } from '../base/BaseClass';
import { setText } from '../kit/fill';
import { type Board, nameOf, showScore } from './LeaderboardItem';
import { clearLiving, showLiving } from './livingPlants';

/** The first three places of a leaderboard. `podium` of the kit builds its nodes. */
export class RankPodium extends BaseClass {
  static override readonly className: string = 'RankPodium';

  /** Shows the first three of `ranks`; steps without a winner stay empty. */
  init(ranks: readonly Rank[], board: Board = {}): void {
    for (const place of [1, 2, 3]) this._showWinner(place, ranks[place - 1] ?? null, board);
  }

  private _showWinner(place: number, rank: Rank | null, board: Board): void {
    const plant = rank?.plant ?? null;
    const holder = this.$(`_plant${place}`)!;
    const star = this.$(`_star${place}`, StarComm)!;
    this.$(`_winner${place}`)!.active = rank !== null;
    star.node.active = (plant?.level ?? 0) > 1;
    clearLiving(holder);
    if (!rank) return;
    this.$(`_headIcon${place}`, HeadIcon)!.setData(rank.avatar, rank.headBox);
    setText(this.$(`_nameLabel${place}`), nameOf(rank, board));
    showScore(this.$(`_cupLabel${place}`), this.$(`_scoreIcon${place}`), rank, board);
    if (!plant) return;
    star.level = plant.level - 1;
    showLiving({ cardId: plant.id, skinId: plant.plantSkin }, holder);
  }
}

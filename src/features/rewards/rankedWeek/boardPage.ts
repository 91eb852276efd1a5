import { type NodeSpec, use } from '#engine';
import type { RankType } from '#src/network/messages/RankType';
import { box, group } from '#src/ui/kit/basic';
import { blueButton } from '#src/ui/kit/buttons';
import { list } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { ownRankRow, podium, rankRow } from '#src/ui/kit/ranking';
import { RankPage } from './RankPage';
import { askAgain } from './seasonWindow';

const PODIUM = -250;
const GROUND = -190;

/** The prefab of a `RankPage`; `rewards` adds the button that tells what the places bring. */
export const boardPage = (kind: RankType, { rewards = true } = {}): NodeSpec =>
  group('page', { size: [896, 576], extra: [use(RankPage, { kind, rewards })] }, [
    box('shade', { fill: color.dim, fillAlpha: 0.16, radius: 14 }, { size: [380, 28], at: [PODIUM, GROUND] }),
    podium('_podium', { at: [PODIUM, GROUND], scale: 0.86 }),
    box('field', { ...boxes.field, fillAlpha: 0.72 }, { size: [484, 404], at: [192, 10] }),
    list('_list', { row: rankRow({ size: [464, 72] }), size: [464, 388], gap: 6, at: [192, 10] }),
    askAgain(10),
    ownRankRow('_own', { size: [868, 72], at: [0, -242], active: false }),
    blueButton('_btReward$', '奖励说明', { size: [150, 44], font: textSize.small, at: [340, 242] }),
  ]);

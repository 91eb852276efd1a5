import { Box, WHITE } from '#engine';
import { ERewardTypes, RoadWay } from '#src/enums/rewards';
import { priceOf } from '#src/features/shop/buying/goods';
import { rewardCell } from '#src/framework/data/rewards';
import { setGrey } from '#src/framework/effects/looks';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { type MapSkinRow, type PveScoreRow, serverTables } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { randomPlants } from '#src/ui/cells/RewardItemNew';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { RewardState, type Road, widthOf } from './Road';
import { freeRewards, guideRewards, type RoadReward } from './steps';

/** A reward in its cell. */
export interface ShownReward extends RoadReward {
  step: PveScoreRow;
  /** In place of goods: a ground that comes with the tier. */
  map?: MapSkinRow;
}

/** Where the road's medallion stands, from the step's left end. */
export const MARK = 175;
/** Distance from the medallion's place to the rewards of a tier. */
const TIER_BOARDS = 330;
const PALETTE = 7;
/** Colour of rewards that are still ahead. */
const DARK = 0x9a9a9a;
/** Returns the width of a board that holds this many rewards. */
export const boardWidth = (rewards: number): number => 30 + 136 * rewards;

const mapOf = ({ mapId }: PveScoreRow): MapSkinRow | undefined =>
  mapId ? serverTables.allConfigData.mapShopConfig.find(({ goodsId }) => goodsId === mapId) : undefined;

const captions: Readonly<Record<RoadWay, (step: PveScoreRow) => string>> = {
  [RoadWay.free]: () => '免费领取',
  [RoadWay.video]: () => '看广告',
  [RoadWay.shop]: ({ buyShopId = 0 }) => `￥${priceOf(buyShopId)}`,
  [RoadWay.guide]: () => '付费',
};

/** A step of the trophy road: free rewards above it, those of the advanced guide below. */
export class TrophyRewardItem extends BaseClass {
  static override readonly className: string = 'TrophyRewardItem';

  draw(step: PveScoreRow, road: Road): void {
    const isTier = step.whether === 1;
    const isReached = road.isReached(step);
    const left = MARK - widthOf(step) / 2;
    this.$('_mark')!.x = left;
    this.$('_boards')!.x = left + (isTier ? TIER_BOARDS : 0);
    this.$('_post')!.active = true;
    this.$('_medal')!.active = !isTier;
    this.$('_gate')!.active = isTier;
    this.$('_crowd')!.active = isTier && widthOf(step) > 2 * TIER_BOARDS;
    if (isTier) this._drawGate(step, isReached, road.isSeason);
    else this._drawMedal(step, isReached);
    this._drawRewards(step, road);
  }

  private _drawMedal({ levelAward }: PveScoreRow, isReached: boolean): void {
    this.$('_medal', BoxSwitch)!.index = isReached ? 1 : 0;
    setText(this.$('_labScore'), levelAward);
    setGrey(this.$('_cup'), !isReached);
  }

  private _drawGate(
    { isReset, levelAward, scoreReward = 1 }: PveScoreRow,
    isReached: boolean,
    isSeason: boolean,
  ): void {
    this.$('_tier', BoxSwitch)!.index = Math.min(scoreReward, PALETTE) - 1;
    setText(this.$('_tier'), scoreReward);
    setText(this.$('_labTier'), `${scoreReward}阶`);
    setText(this.$('_labScore1'), levelAward);
    for (const part of ['_banner', '_tier']) setGrey(this.$(part), !isReached);
    for (const text of [this.$('_tier')!.need('label'), this.$('_labTier')!]) text.tint = isReached ? WHITE : DARK;
    this.$('_resetImg')!.active = isReset === 1 && isSeason;
  }

  private _drawRewards(step: PveScoreRow, road: Road): void {
    const map = mapOf(step);
    const [first] = freeRewards(step);
    const free = freeRewards(step).map((reward): ShownReward => ({ ...reward, step }));
    if (map && first) free.unshift({ ...first, step, map });
    const guide = guideRewards(step).map((reward): ShownReward => ({ ...reward, step }));
    this.$('_boards')!.active = free.length + guide.length > 0;
    this.$('_free')!.active = free.length > 0;
    this.$('_guide')!.active = guide.length > 0;
    for (const board of ['_free', '_guide'])
      this.$(board)!.needComponent(Box).grey = step.whether === 1 && !road.isReached(step);
    this.$('_free')!.width = boardWidth(free.length);
    for (const part of ['_guide', '_btCover']) this.$(part)!.width = boardWidth(guide.length);
    this.$('_freeRewards', CustomList)!.setList(free, (cell, reward) => drawReward(cell!, reward, road));
    this.$('_guideRewards', CustomList)!.setList(guide, (cell, reward) => drawReward(cell!, reward, road));
    // Free rewards need no advanced guide, so the cover lies over the guide's rewards only.
    this.$('_btCover')!.active = guide.some(({ way }) => isClosed(road.stateOf(step, { way })));
  }
}

const isClosed = (state: RewardState): boolean => state === RewardState.locked || state === RewardState.ahead;

/** More copies than this are golden, whatever the plant. */
const MANY = 10;

/** The rarity in whose colour a random plant is shown; 0 for other rewards. `detailRewardType` is the lowest count. */
function randomRarity({ detailRewardType: least, rewardType }: RoadReward): number {
  const rarity = randomPlants.indexOf(rewardType) + 1;
  return rarity > 0 && least > MANY ? randomPlants.length : rarity;
}

function drawReward(cell: BaseClass, reward: ShownReward, road: Road): void {
  const { map, step, way } = reward;
  const hasMap = map && road.hasTaken(step) && gg.userMgr.getPlayerMap().includes(map.mapSkinId);
  const state = hasMap ? RewardState.taken : road.stateOf(step, reward);
  const isReady = state === RewardState.ready;
  const caption = way === RoadWay.guide && road.hasGuide ? '领取' : captions[way](step);
  const item = cell.node.descendant('rewardItemNew')!;
  item.active = !map;
  cell.$('_map')!.active = !!map;
  if (map) loadIconSprite(cell.$('_mapPicture')!, `onMainCach3/textures/levelAward/sprite/map/m${map.mapSkinId}`);
  // Whatever can't be taken can be looked at.
  else {
    const look = { isClick: !isReady, isPlantShowNum: true, rarity: randomRarity(reward) };
    void gg.gameMgr.initRewadItem({ ...rewardCell(reward), ...look }, item);
  }
  cell.$('_spLing')!.active = isReady;
  cell.$('_spGetOver')!.active = state === RewardState.taken;
  cell.$('_kind')!.active = !map && step.whether === 1 && reward.rewardType === ERewardTypes.battleProps;
  cell.$('_spLock')!.active = way === RoadWay.guide && isClosed(state);
  cell.$('_btAward')!.active = isReady;
  cell.$('_call')!.active = isReady;
  cell.$('_call', BoxSwitch)!.index = way === RoadWay.video || way === RoadWay.shop ? 1 : 0;
  cell.$('_film')!.active = way === RoadWay.video;
  cell.$('_callText')!.x = way === RoadWay.video ? 12 : 0;
  setText(cell.$('_callText'), caption);
  setText(cell.$('_type'), isReady ? '' : state === RewardState.taken ? '已领取' : caption);
  const color = road.isReached(step) ? WHITE : DARK;
  for (const part of [item, cell.$('_map')!]) for (const node of part.walk()) node.tint = color;
}

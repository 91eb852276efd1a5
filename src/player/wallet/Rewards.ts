import { guarded } from '#engine';
import { type AwardItem, EAwardType } from '#src/enums/EAwardType';
import { awardToCurrency } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { serverTables } from '#src/tables/server/index';
import { upper } from '#src/upper/index';
import { isProp } from '../purchases/propCounters';
import { topic } from '../topic';
import { describeReward, reportChanges } from './resourceReports';

/** Credits what the server has granted. */
export const rewards = topic({
  batchUpdateCurrency(rewards: readonly AwardItem[] | null | undefined, reason = ''): void {
    const changes = (rewards ?? [])
      .filter(({ muteSave }) => !muteSave)
      // A listener that fails must not cost the player the other rewards.
      .map((reward) => describeReward(reward, guarded('reward', () => this._credit(reward)) ?? 0, reason));
    if (reason) reportChanges(changes);
  },

  /** Credits a reward and returns how many of it the player has afterwards; 0 where that isn't counted. */
  _credit({ type, num, cardid }: AwardItem): number {
    const record = this.getServerData();
    const currency = awardToCurrency(type);
    if (currency !== undefined) {
      this.changeCurrency(num, currency);
      return this.holding(currency);
    }
    if (isProp(type)) {
      this.addPropNum(type, num);
      return this.getPropNum(type);
    }
    switch (type) {
      case EAwardType.PASSEXP:
        this.updateLuanDouBookData({ meleeBookMagicCrystal: num });
        return record.meleeBookMagicCrystal;
      case EAwardType.PLAYEXP:
        this.updatePlayData(null, record.userExpInfo.userExp + num, null);
        return record.userExpInfo.userExp;
      case EAwardType.ancientCrystal:
        upper.plantAscend.addIntegral(num);
        return upper.plantAscend.getIntegral();
      case EAwardType.Lottery:
        this.addLotteryNum(num);
        return this.getLotteryNum();
      case EAwardType.LimitScore:
        upper.recharge.addLimitScore(num);
        return upper.recharge.rechargeTaskActivityData?.score ?? 0;
      case EAwardType.RuneExp:
        this.setUserRuneExp(num + this.getUserRuneExp());
        gg.eventManager.emit('runeRedPoint');
        return this.getUserRuneExp();
      case EAwardType.BlueRunePiece:
        return (this.userRuneShardBlue += num);
      case EAwardType.PurpleRunePiece:
        return (this.userRuneShardPurple += num);
      case EAwardType.OrangeRunePiece:
        return (this.userRuneShardOrange += num);
      case EAwardType.RuneLuckyScroll:
        this.addRuneLotteryNum(num);
        return this.getRuneLotteryNum();
      case EAwardType.normalHaveCardOptional:
      case EAwardType.rareHaveCardOptional:
      case EAwardType.superRareHaveCard:
      case EAwardType.normalAllCardOptional:
      case EAwardType.rareAllCard:
      case EAwardType.superRareAllCard:
        upper.optionalCompensation.getHomePage();
        return 0;
      case EAwardType.newYear:
        upper.newYear.addUserRedLantern(num);
        return 0;
      default:
        return cardid === null ? 0 : this._creditCard(type, cardid, num);
    }
  },

  _creditCard(type: EAwardType, id: number, num: number): number {
    const record = this.getServerData();
    switch (type) {
      case EAwardType.PLANT:
        this.addPlantCards(id, num);
        return this.getOwnPlant(id)?.excessCardsNum ?? 0;
      case EAwardType.PLANTSKIN:
        this.addPlantSkin(skinOfGoods(id));
        return 1;
      case EAwardType.EMOJI:
        record.emojiSet.push(String(id));
        upper.pvp.pvpPlayerData?.emojiSet.push(String(id));
        return 1;
      case EAwardType.TALENT:
        upper.talents.addUnlockTalent(id);
        record.pvpTalentIds.push(String(id));
        return 1;
      case EAwardType.FIGHTPROP:
        upper.cultivate.fightItemIds.push(id);
        return 1;
      default:
        return 0;
    }
  },
});

/** Returns a skin's id. Rewards name a skin by the id of its goods. */
const skinOfGoods = (goodsId: number): number =>
  serverTables.allConfigData?.skinConfig.find((skin) => skin.goodsId === goodsId)?.id ?? goodsId;

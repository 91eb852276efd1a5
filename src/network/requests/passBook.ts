import type { Fields } from '#src/network/messages/requests/index';
import type { PassBookConfig, PassBookHome } from '#src/network/messages/requests/passBook';
import { CommonRequest, type Fail, type Ok } from './CommonRequest';
import { single } from './single';

const common = CommonRequest.getInstance();

/** The pass book of the adventure mode. */
export class LuanDouBookRequest {
  static readonly getInstance = single(() => new LuanDouBookRequest());

  /** The last replies; the panels put them here. */
  meleeBookConfig: PassBookConfig | null = null;
  meleeBookHomeData: PassBookHome | null = null;

  private _isExpLimit: boolean | undefined;

  reqMeleeBookConfig(ok?: Ok<'meleeBook/getConfigV1'>, fail?: Fail): void {
    common.request('meleeBook/getConfigV1', {}, { rewardsConfig: 'list', buyLevelConfig: 'list' }, ok, fail);
  }

  reqHomepage(ok?: Ok<'meleeBook/homepageV1'>, fail?: Fail): void {
    const holds = {
      level: 'number',
      payState: 'number',
      resetTime: 'number',
      dailyMagicCrystalNum: 'number',
      dailyMagicCrystalMaxNum: 'number',
    } as const;
    common.request('meleeBook/homepageV1', {}, holds, ok, fail);
  }

  reqGetRewards(claim: Fields<'meleeBook/getRewardsV1'>, ok?: Ok<'meleeBook/getRewardsV1'>, fail?: Fail): void {
    common.request('meleeBook/getRewardsV1', claim, { rewards: 'list' }, ok, fail);
  }

  reqSetLuanDouPlant(choice: Fields<'meleeBook/chooseCardV1'>, ok?: Ok<'meleeBook/chooseCardV1'>, fail?: Fail): void {
    common.request('meleeBook/chooseCardV1', choice, {}, ok, fail);
  }

  reqBuyLevel(buyNum: number, ok?: Ok<'meleeBook/buyLevelV1'>, fail?: Fail): void {
    common.request('meleeBook/buyLevelV1', { buyNum }, {}, ok, fail);
  }

  /** Has the player earned all of today's magic crystals? Without `refresh` an earlier answer will do. */
  async isExpLimit(refresh = true): Promise<boolean> {
    if (!refresh && this._isExpLimit !== undefined) return this._isExpLimit;
    return new Promise((resolve) => {
      this.reqHomepage(
        (home) => resolve((this._isExpLimit = home.dailyMagicCrystalNum >= home.dailyMagicCrystalMaxNum)),
        () => resolve(false),
      );
    });
  }
}

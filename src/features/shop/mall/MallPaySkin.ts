import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { SkinRow } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { lightMarks, setText } from '#src/ui/kit/fill';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { skinOffer } from './skinOffer';

export interface SkinData {
  skinInfo: SkinRow;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    mallPaySkin: SkinData;
  }
}

/** Attack or health of a plant with a look's bonus of `percent`. */
const grown = (strength: number, percent: number): number =>
  Math.max(1, Math.floor(strength + (strength * percent) / 100));

/** Shows a plant in its own look and in another one. */
export class MallPaySkin extends PopupPanel<SkinData> {
  static override readonly className: string = 'MallPaySkin';
  protected override readonly panel = PanelConfigs.mallPaySkin;

  protected override fill(data: SkinData | undefined): void {
    if (!data) return;
    const { skinInfo } = data;
    const { cardId, goodsId, info, name, skinPower } = skinInfo;
    const percent = Number(skinPower) || 0;
    setText(this.$('_name'), name);
    setText(this.$('_info'), info.replace('n', String(percent)));
    const level = gg.userMgr.getOwnPlant(cardId)?.level ?? 1;
    const { att, hp } = gg.gameMgr.getCultivatePlantInfo(cardId, level);
    const plain = gg.gameMgr.getPlantPicPath2(cardId, EIconPic.plant_cardView) ?? '';
    this._draw('_plain', plain, att, hp);
    this._draw('_dressed', `${plain}_${goodsId}`, grown(att, percent), grown(hp, percent));
    lightMarks(this.$('_stars')!, level - 1);
    const { caption, offer } = skinOffer(skinInfo);
    this.$('_offer', PriceButton)!.show(offer, caption);
  }

  private _draw(side: string, picture: string, att: number, hp: number): void {
    const card = this.$(side)!;
    void loadIconSprite(card.need('icon'), picture);
    setText(card.need('attack'), att);
    setText(card.need('health'), hp);
  }
}

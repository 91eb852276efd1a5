import type { ClickEvent } from '#engine';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { ChatType, MsgType } from '#src/network/messages/chat';
import { vq_common } from '#src/platform/vq_common';
import { ChatMgr } from '#src/start/chat/ChatMgr';
import { EmojiClient_Config } from '#src/tables/configs';
import type { EmojiClientRow } from '#src/tables/rows/player';
import { BaseClass } from '#src/ui/base/BaseClass';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PVPMgr } from '../PVPMgr';
import { EmojiMgr } from './EmojiMgr';

export const emojiPicture = ({ EmojiName }: EmojiClientRow): string => `resIconPic/emoji_icon/${EmojiName}`;

/** The emojis that the player can send to the opponent, the most used first. */
export class EmojiBar extends BaseClass {
  static override readonly className: string = 'EmojiBar';

  reset(): void {
    this.$('_bar')!.active = false;
    const { showEmojiData: uses } = EmojiMgr.inst;
    const rows = EmojiClient_Config.GetDataList()
      .filter(({ id }) => PVPMgr.Inst.isEmojiUnlock(id))
      .toSorted((a, b) => (uses[b.id] ?? 0) - (uses[a.id] ?? 0) || a.id - b.id);
    this.node.active = rows.length > 0;
    this.$('_bar', CustomList)!.setList(rows, (cell, row) => {
      cell!.saveData(row);
      loadIconSprite(cell!.$('_icon'), emojiPicture(row));
    });
  }

  _onBtToggle(): void {
    this.$('_bar')!.active = !this.$('_bar')!.active;
  }

  _onBtEmoji({ target }: ClickEvent): void {
    const row = this.getJs(target)?.getData<EmojiClientRow>();
    const { battlePVPData: other, myPVPData: own, pvpPlayerData } = PVPMgr.Inst;
    if (!row || !other) return;
    void EmojiMgr.inst.showEmoji(true, row);
    // Nobody sees the emoji when the opponent is only an image of another player, who is in a fight of their own.
    if (!other.robotState && own?.openID === other.nextRoundUserId)
      ChatMgr.inst.sendMsg(PVPMgr.Inst.userIdOf(other), MsgType.emoji, ChatType.private, String(row.id));
    const emojis = JSON.stringify(pvpPlayerData?.emojiSet ?? []);
    vq_common.mpsdk.reportEvent(ReportDef.ReportPvp1_7, emojis, `${own?.currentRoundId}_${row.id}`);
    gg.audioMgr?.playEffect('main/mainBtn');
  }
}

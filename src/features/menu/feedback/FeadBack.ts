import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { type HubPage, PageHub } from '#src/ui/base/PageHub';
import { FeadBackMgr } from './FeadBackMgr';
import type { FeadBackOrderStatus, FeadBackSmallType } from './tickets';

export enum FeadBackType {
  FeadBack = 0,
  HistoryBack = 1,
  FeadBackChat = 2,
}

/** The conversation that is shown. */
export interface Conversation {
  chatType: FeadBackSmallType;
  /** The ticket's key; null until the ticket is opened. */
  key: string | null;
  status?: FeadBackOrderStatus;
}

/** How a page leads to another one. */
export interface FeadBackPage {
  talk(conversation: Conversation): void;
  showHistory(): void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    FeadBack: undefined;
    FeadBackChoose: FeadBackPage;
    FeadBackChatHistory: FeadBackPage;
    FeadBackChat: FeadBackPage & { conversation: Conversation };
  }
}

/** The customer service in three pages: the choice of a subject, the tickets so far, and a conversation. */
export class FeadBack extends PageHub<FeadBackType, undefined> {
  static override readonly className: string = 'FeadBack';

  protected override readonly panel = PanelConfigs.FeadBack;
  private _conversation: Conversation | null = null;
  private readonly _ways: FeadBackPage = {
    talk: (conversation) => {
      this._conversation = conversation;
      void this.choose(FeadBackType.FeadBackChat);
    },
    showHistory: () => void this.choose(FeadBackType.HistoryBack),
  };

  protected override readonly pages: readonly HubPage<FeadBackType>[] = [
    { id: FeadBackType.FeadBack, panel: PanelConfigs.FeadBackChoose, caption: '问题反馈', data: () => this._ways },
    {
      id: FeadBackType.HistoryBack,
      panel: PanelConfigs.FeadBackChatHistory,
      caption: '反馈记录',
      red: () => FeadBackMgr.Inst.feadBackHasRed(),
      data: () => this._ways,
    },
    {
      id: FeadBackType.FeadBackChat,
      panel: PanelConfigs.FeadBackChat,
      caption: '',
      hasTab: false,
      data: () => ({ ...this._ways, conversation: this._conversation }),
    },
  ];

  protected override fill(): void {
    void this._open();
  }

  private async _open(): Promise<void> {
    await gg.tzUtils.blockForAnswer(() => FeadBackMgr.Inst.getMutedStatus());
    if (!this.isValid || this.isClosing) return;
    FeadBackMgr.Inst.getFeadBackLimitData();
    await this.openTabs();
  }
}

import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';

interface Answers {
  /** The words on the two buttons. */
  yes?: string;
  no?: string;
  /** The player gives something up by saying yes. */
  loss?: 'left';
}

/** Asks the player a question. True for yes; however else the question is closed, it is a no. */
export const agrees = (content: string, { yes = '是', no = '否', loss }: Answers = {}): Promise<boolean> =>
  new Promise((resolve) => {
    const refuse = (): void => resolve(false);
    const text = { content, leftStr: yes, rightStr: no };
    const data = { text, loss, fn: () => resolve(true), fnNo: refuse, fnClose: refuse };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, (error) => error && refuse(), data, true, refuse);
  });

import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';

/** Asks the player a question. True for yes; however else the question is closed, it is a no. */
export const agrees = (content: string, loss?: 'left'): Promise<boolean> =>
  new Promise((resolve) => {
    const no = (): void => resolve(false);
    const text = { content, leftStr: '是', rightStr: '否' };
    const data = { text, loss, fn: () => resolve(true), fnNo: no, fnClose: no };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, (error) => error && no(), data);
  });

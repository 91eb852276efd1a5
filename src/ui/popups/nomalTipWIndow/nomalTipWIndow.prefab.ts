import { nomalTipWIndow } from './nomalTipWIndow';
import { tipWindow } from './tipWindow';

export default tipWindow(nomalTipWIndow);

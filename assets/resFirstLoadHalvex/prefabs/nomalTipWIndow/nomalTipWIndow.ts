import { nomalTipWIndow } from '#src/ui/popups/nomalTipWIndow/nomalTipWIndow';
import { tipWindow } from '#src/ui/popups/nomalTipWIndow/tipWindow';

export default tipWindow(nomalTipWIndow);

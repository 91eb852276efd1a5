import { runeStrip } from '#src/ui/kit/badges';

export default runeStrip('runeComm');

import { previewWindow } from './previewWindow';
import { RightPreview } from './RightPreview';

export default previewWindow('下一位对手', RightPreview);

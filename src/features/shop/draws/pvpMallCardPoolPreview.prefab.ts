import { poolPreview } from './poolPreview';

export default poolPreview('精灵预览');

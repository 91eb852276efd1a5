import { poolPreview } from './poolPreview';

export default poolPreview('查看卡池');

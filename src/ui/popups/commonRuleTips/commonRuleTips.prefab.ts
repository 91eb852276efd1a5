import { CommonRuleTips } from './CommonRuleTips';
import { rulesWindow } from './rulesWindow';

export default rulesWindow(CommonRuleTips, [], 0, 'silent');

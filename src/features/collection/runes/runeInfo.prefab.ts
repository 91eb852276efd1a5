import { use } from '#engine';
import { popup } from '#src/ui/kit/windows';
import { RuneInfo } from './RuneInfo';
import { runeSheet } from './runeSheet';

export default popup('符文', { size: [520, 380], panel: use(RuneInfo) }, runeSheet);

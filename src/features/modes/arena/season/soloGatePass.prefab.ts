import { type NodeSpec, use } from '#engine';
import { passPage, seasonPass } from '../../seasons/pass/passPage';
import { SoloGatePass } from './SoloGatePass';

const isOurs = ({ name }: NodeSpec): boolean => name !== 'talents' && name !== '_btAddLevel$';
const { card, points } = seasonPass;

export default passPage(use(SoloGatePass), {
  ...seasonPass,
  card: card.filter(isOurs),
  points: points.filter(isOurs),
});

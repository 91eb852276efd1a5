import { serverView } from '#src/battle/fight/serverView';
import { LIVES, sides } from '../match/brought';
import { stadium } from '../stadium';
import { PlaybackFight_1v1Battle } from './PlaybackFight_1v1Battle';

export default serverView(PlaybackFight_1v1Battle, { ground: stadium, heartCount: LIVES, more: sides });

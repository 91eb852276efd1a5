import { topicOf } from '#engine';
import type { LobbyState } from './LobbyState';
import type { MainUI } from './MainUI';

/** In a topic, `this` is the whole lobby. It writes only those of its fields that it names. */
export const topic = topicOf<MainUI, LobbyState>();

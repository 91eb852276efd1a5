/** The records that travel over the socket. */
export * from './game.gen';

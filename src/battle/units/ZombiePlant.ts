import { Plant } from './Plant';

/** Fights with the strength that its summoner gives it, and has no skill. */
export class ZombiePlant extends Plant {}

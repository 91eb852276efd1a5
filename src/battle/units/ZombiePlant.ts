import { Plant } from './Plant';

/** A unit without a skill, which fights with the strength that its summoner gives it. */
export class ZombiePlant extends Plant {}

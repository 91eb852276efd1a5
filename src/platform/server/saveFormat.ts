import { strFromU8, strToU8, unzipSync, zipSync } from 'fflate';

const ENTRY = 'data.txt';

export type PlayerSave = Record<string, unknown>;

/** Packs a record's JSON into the form in which the cloud keeps it: a zip as base64. */
export function packSave(json: string): string {
  return btoa(strFromU8(zipSync({ [ENTRY]: strToU8(json) }), true));
}

/**
 * Reads a record from the form of `packSave`. Throws when anything is wrong with it: a save that can't be read must not
 * be taken for a new player's.
 */
export function unpackSave(data: string): PlayerSave {
  const files = unzipSync(strToU8(atob(data), true), { filter: (file) => file.name === ENTRY });
  const entry = files[ENTRY];
  if (!entry) throw new Error(`the save has no ${ENTRY}`);
  const record: unknown = JSON.parse(strFromU8(entry));
  if (!record || typeof record !== 'object') throw new Error('the save is no record');
  return record as PlayerSave;
}

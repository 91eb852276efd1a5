import { strFromU8, strToU8, unzipSync, zipSync } from 'fflate';

const ENTRY = 'data.txt';

export type PlayerSave = Record<string, unknown>;

/** Base64 of a zip with the record's JSON: the form in which the cloud keeps it. */
export function packSave(json: string): string {
  return btoa(strFromU8(zipSync({ [ENTRY]: strToU8(json) }), true));
}

/** Throws when anything is wrong with it: a save that can't be read must not be taken for a new player's. */
export function unpackSave(data: string): PlayerSave {
  const files = unzipSync(strToU8(atob(data), true), { filter: (file) => file.name === ENTRY });
  const entry = files[ENTRY];
  if (!entry) throw new Error(`the save has no ${ENTRY}`);
  const record: unknown = JSON.parse(strFromU8(entry));
  if (!record || typeof record !== 'object') throw new Error('the save is no record');
  return record as PlayerSave;
}

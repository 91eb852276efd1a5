import { strFromU8, unzipSync } from 'fflate';

export interface Sheet {
  /** The file in the archive, such as `Card_card.json`; `name` is what stands before its first dot. */
  entry: string;
  name: string;
  rows: object[];
}

/** All sheets of an archive, in its order. Throws when any is damaged, so that tables never change by halves. */
export function readArchive(bytes: Uint8Array): Sheet[] {
  return Object.entries(unzipSync(bytes))
    .filter(([entry]) => !entry.endsWith('/'))
    .map(([entry, content]) => {
      const rows: unknown = JSON.parse(strFromU8(content));
      if (!isRowList(rows)) throw new Error(`${entry} is no list of rows`);
      return { entry, name: entry.split('.')[0]!, rows };
    });
}

const isRowList = (value: unknown): value is object[] =>
  Array.isArray(value) && value.every((row) => typeof row === 'object' && row !== null);

import { ask } from './ask';
import type { FileSystem } from './Runtime';

/** Deletes the folders that the game has downloaded. What can't be read or deleted stays. */
export async function clearFiles(files: FileSystem): Promise<void> {
  const { fileList = [] } = await ask(files, 'getSavedFileList', {});
  await Promise.allSettled(fileList.map(({ filePath }) => clearFolder(files, filePath)));
}

async function clearFolder(files: FileSystem, path: string): Promise<void> {
  const { files: names = [] } = await ask(files, 'readdir', { dirPath: path });
  const removals = names.map(async (name) => {
    const dirPath = `${path}/${name}`;
    if (files.statSync(dirPath).isDirectory()) await ask(files, 'rmdir', { dirPath, recursive: true });
  });
  await Promise.allSettled(removals);
}

/*
 * Reads, writes and deletes text files below one prefix directory of the file system that the
 * native shell provides. The file methods first resolve a directory handle with `getDirectory`,
 * which walks down from the root that `getFileSystem` requests once and shares. Reading and
 * listing take a missing directory as empty, through `nullIfMissing`, while writing creates it.
 * Images take another way and go straight to `nativeLib`. A failure that passes through `logged`
 * is rethrown after it is logged, so callers still have to handle it.
 */
import { Logger, LogLevel } from '@hb/base-ui/util';
import { isIos, nativeLib } from '@hb/platform';
import { withTimeout } from '@hb/base-ui/util';
import { cleanFileName, cleanPath, FileService } from './file.service';
import { removeBase64Prefix } from './images';

const TAG = 'NativeFileService';
const FILE_SYSTEM_TIMEOUT = 5000;
const NO_FILE_SYSTEM = 'The phone does not grant its file system';

/** Keeps files in the app's own directory of the phone. */
export class NativeFileService extends FileService {
  private readonly pathPrefix = isIos() ? 'Library/NoCloud' : 'files';
  private fileSystem?: Promise<FileSystemDirectoryHandle>;

  /**
   * Requests the root early, so that later calls share the same promise. A failure here is only
   * logged, for nothing waits for the start.
   */
  override startup(): void {
    this.getFileSystem().catch((error: unknown) => logError('Could not start up:', error));
  }

  override async readFile(directory: string, fileName: string): Promise<string | null> {
    if (!fileName) {
      logError('Could not read file, given filename is undefined.');
      throw new Error('Given filename is undefined');
    }
    const folder = await logged('Could not read file:', this.findDirectory(directory));
    // With `folder` null, the optional chain skips the `catch` as well and gives undefined, which
    // ends as null below.
    const file = await folder?.getFileHandle(cleanFileName(fileName)).catch(nullIfMissing);
    return file ? (await file.getFile()).text() : null;
  }

  override async writeFile(
    directory: string,
    fileName: string,
    content: string,
    append = false,
  ): Promise<void> {
    const folder = await logged(
      'Could not write file, last directory was not found:',
      this.getDirectory(directory, true),
    );
    const file = await logged(
      'Could not write file, when file was not found:',
      folder.getFileHandle(cleanFileName(fileName), { create: true }),
    );
    // Empty content ends here without a rejection. The file exists by now, and content that it
    // already had is untouched.
    if (!content) return logError('Could not write file, when file content was not valid:');

    // Without `keepExistingData` the writer starts from an empty file, so a plain write replaces
    // everything.
    const writer = await file.createWritable({ keepExistingData: append });
    if (append) {
      // A new writer stands at position 0 even when it keeps the data. For a file of 10 bytes,
      // seeking to 10 puts the new text behind the old instead of over its beginning.
      const end = (await file.getFile()).size;
      await logged('Could not write file, when searching end of file:', writer.seek(end));
    }
    await writer.write(content);
    // The written data reaches the file only when the writer closes.
    await writer.close();
  }

  /**
   * Unlike reading, this rejects when the directory or the file is missing, because
   * `nullIfMissing` is not used here.
   */
  override async deleteFile(directory: string, fileName: string): Promise<void> {
    const folder = await logged(
      'Could not delete file, when loading last directory:',
      this.getDirectory(directory),
    );
    await logged(
      'Could not delete file, when getting file:',
      folder.removeEntry(cleanFileName(fileName)),
    );
  }

  override async deleteDirectory(directory: string): Promise<void> {
    // An empty path resolves to the prefix directory itself. `removeEntry` takes a single name, so
    // the directory has to lie directly below it, and `recursive` is needed for one that still has
    // content.
    await this.getDirectory('')
      .then((parent) => parent.removeEntry(cleanPath(directory), { recursive: true }))
      .catch(nullIfMissing);
  }

  override async findFileNames(directory: string): Promise<string[]> {
    const folder = await logged(
      'Could not find filenames, when last directory was not found:',
      this.findDirectory(directory),
    );
    if (!folder) return [];
    return logged('Could not find filenames, when filename could not be read.', listNames(folder));
  }

  override async saveBase64AsImageFile(base64: string, prefix: string): Promise<void> {
    const image = { data: removeBase64Prefix(base64), prefix: cleanFileName(prefix) };
    const saving = nativeLib.saveBase64Image({ ...image, format: 'JPG' });
    const path = await logged('Error while saving camera image:', saving);
    Logger.log(LogLevel.INFO, TAG, `File saved on ${path}`);
  }

  private getFileSystem(): Promise<FileSystemDirectoryHandle> {
    // The promise is kept rather than its result, so calls that arrive before the shell has
    // answered do not ask it again.
    return (this.fileSystem ??= withTimeout(
      window.hearthbloomShell?.files?.getDirectory() ?? Promise.reject(new Error(NO_FILE_SYSTEM)),
      FILE_SYSTEM_TIMEOUT,
      NO_FILE_SYSTEM,
    ));
  }

  /** Null before the first file is written there, as on a new phone. */
  private findDirectory(path: string): Promise<FileSystemDirectoryHandle | null> {
    return this.getDirectory(path).catch(nullIfMissing);
  }

  private async getDirectory(path: string, create = false): Promise<FileSystemDirectoryHandle> {
    let directory = await this.getFileSystem();
    // Empty names are dropped, since `getDirectoryHandle` rejects them: `files/` splits into
    // `files` and an empty string, and only `files` is opened.
    for (const name of cleanPath(`${this.pathPrefix}/${path}`).split('/').filter(Boolean)) {
      directory = await directory.getDirectoryHandle(name, { create });
    }
    return directory;
  }
}

async function listNames(directory: FileSystemDirectoryHandle): Promise<string[]> {
  const names: string[] = [];
  for await (const name of directory.keys()) names.push(name);
  return names;
}

function logError(text: string, error?: unknown): void {
  Logger.log(LogLevel.ERROR, TAG, text, ...(error === undefined ? [] : [error]));
}

/** Says which step went wrong, and fails with it. */
async function logged<T>(text: string, step: Promise<T>): Promise<T> {
  // The `await` matters: returning the bare promise would let its rejection bypass the `catch`.
  try {
    return await step;
  } catch (error) {
    logError(text, error);
    throw error;
  }
}

/**
 * As a `catch` handler this turns a missing entry into null and passes other errors on, so that a
 * refused access is not mistaken for an empty directory.
 */
function nullIfMissing(error: unknown): null {
  if ((error as DOMException).name === 'NotFoundError') return null;
  throw error;
}

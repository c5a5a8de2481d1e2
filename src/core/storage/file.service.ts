const INVALID_FILE_CHARS = /[|&;:$/%@"<>()+,]/g;
const INVALID_PATH_CHARS = /[|&;:$%@"<>()+,]/g;

export function cleanFileName(name: string): string {
  return name.replace(INVALID_FILE_CHARS, '');
}

/** Leaves the slashes, which separate the directories. */
export function cleanPath(path: string): string {
  return path.replace(INVALID_PATH_CHARS, '');
}

/** Keeps texts as files: in the phone's file system, or in the local storage of a browser. */
export abstract class FileService {
  /** Prepares the storage early. All other methods wait for that by themselves. */
  abstract startup(): void;

  /** Null or absent when there is no such file. */
  abstract readFile(directory: string, fileName: string): Promise<string | null | undefined>;

  abstract writeFile(
    directory: string,
    fileName: string,
    content: string,
    append?: boolean,
  ): Promise<unknown>;

  abstract deleteFile(directory: string, fileName: string): Promise<void>;

  /** Deletes the directory with everything in it. Succeeds also when there is none. */
  abstract deleteDirectory(directory: string): Promise<void>;

  abstract findFileNames(directory: string): Promise<string[]>;

  /** Hands a picture to the user: into the phone's gallery, or as a download. Fails when it cannot. */
  abstract saveBase64AsImageFile(base64: string, prefix: string): Promise<void>;

  /** The data address of a picked file or picture. */
  getBase64(blob: Blob): Promise<string> {
    return new Promise((resolve, reject) => {
      const reader = new FileReader();
      reader.onload = () => resolve(reader.result as string);
      reader.onerror = () => reject(reader.error);
      reader.readAsDataURL(blob);
    });
  }
}

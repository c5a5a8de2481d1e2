/*
 * Stands in for a file system by mapping each file to a key of the form `directory/name` in the
 * local configuration. Reading, writing and deleting a file go through `keyOf`, which cleans the
 * name, so a listing returns cleaned names. Whole directories are handled by searching all keys
 * for their prefix. Images are not stored but handed to the browser as a download.
 */
import { inject } from '@angular/core';
import dayjs from 'dayjs';
import { LocalConfigurationService } from '../database/local-configuration.service';
import { cleanFileName, FileService } from './file.service';
import { addBase64Prefix } from './images';

/** Keeps each file as one entry of the local storage. */
export class BrowserFileService extends FileService {
  private readonly localConfigurationService = inject(LocalConfigurationService);

  override startup(): void {
    // The local storage opens by itself.
  }

  override readFile(directory: string, fileName: string): Promise<string | undefined> {
    return this.localConfigurationService.readContent<string>(keyOf(directory, fileName));
  }

  override async writeFile(
    directory: string,
    fileName: string,
    content: string,
    append = false,
  ): Promise<void> {
    const before = append ? await this.readFile(directory, fileName) : undefined;
    // Appending 'b' to 'a' stores 'a\nb'. A missing or empty file gets no leading line break.
    const text = before ? `${before}\n${content}` : content;
    await this.localConfigurationService.writeAndWait(keyOf(directory, fileName), text);
  }

  override deleteFile(directory: string, fileName: string): Promise<void> {
    return this.localConfigurationService.deleteContent(keyOf(directory, fileName));
  }

  override async deleteDirectory(directory: string): Promise<void> {
    const keys = await this.findKeys(directory);
    await Promise.all(keys.map((key) => this.localConfigurationService.deleteContent(key)));
  }

  override async findFileNames(directory: string): Promise<string[]> {
    // For 'logs', the key 'logs/a.txt' is cut after five characters to 'a.txt'. 'logs/old/b.txt'
    // becomes 'old/b.txt' and is dropped as part of a subdirectory.
    const names = (await this.findKeys(directory)).map((key) => key.slice(directory.length + 1));
    return names.filter((name) => !name.includes('/'));
  }

  override async saveBase64AsImageFile(base64: string, prefix: string): Promise<void> {
    const link = document.createElement('a');
    link.href = addBase64Prefix(base64);
    link.download = `${cleanFileName(prefix)}${dayjs().format('YYYY-MM-DD_HH-mm-ss')}.jpg`;
    link.click();
  }

  private async findKeys(directory: string): Promise<string[]> {
    const keys = await this.localConfigurationService.getAllKeys();
    // The slash keeps 'logs' from matching 'logs2/a.txt'. Keys of subdirectories do match, so
    // `deleteDirectory` removes them too.
    return keys.filter((key) => key.startsWith(`${directory}/`));
  }
}

function keyOf(directory: string, fileName: string): string {
  return `${directory}/${cleanFileName(fileName)}`;
}

export { DocumentService } from './document.service';
export { type DocumentRecord, DocumentType } from './documents';
export { FileService } from './file.service';
export { provideFiles } from './files';
export {
  type Drawing,
  IllustrationLoaderService,
  type IllustrationType,
} from './illustration-loader.service';
export { ImageService } from './image.service';
export {
  addBase64Prefix,
  convertImageToStyleUrl,
  cutBase64FromImage,
  type ImageRecord,
  isDifferentImage,
  isSvg,
  readImageRecord,
  readPicture,
  removeBase64Prefix,
} from './images';
export { MarkupSanitizer } from './markup-sanitizer';
export { type MetaInfoEntry, MetaInfoService } from './meta-info.service';
export { type NamespaceEntries, RemoteConfigurationService } from './remote-configuration.service';
export { provideTranslations } from './translations';

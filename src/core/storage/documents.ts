/** Contents that the backend can replace without a new version of the app. */
export enum DocumentType {
  WIZARD = 'WIZARD',
  THING_CONFIG = 'THING_CONFIG',
  LANGUAGE_FILE = 'LANGUAGE_FILE',
  ANIMATIONS = 'ANIMATIONS',
  CHANGELOG = 'CHANGELOG',
  ICONS = 'ICONS',
  IMAGES = 'IMAGES',
  IMPRINT_CONTENT = 'IMPRINT_CONTENT',
  LICENSE_CONTENT = 'LICENSE_CONTENT',
  DATA_PRIVACY_CONTENT = 'DATA_PRIVACY_CONTENT',
  THING_MANUALS_CONTENT = 'THING_MANUALS_CONTENT',
  ILLUSTRATION_PATHS = 'ILLUSTRATION_PATHS',
}

export interface DocumentRecord<T = unknown> {
  /** The backend's version. Empty for the copy that comes with the app. */
  readonly version: string;
  readonly data?: T;
}

/** The form of each document that this app can read. */
export const documentTypeVersions: Readonly<Record<DocumentType, string>> = {
  WIZARD: '1',
  THING_CONFIG: '1',
  LANGUAGE_FILE: '1',
  ANIMATIONS: '1',
  CHANGELOG: '5',
  ICONS: '1',
  IMAGES: '1',
  IMPRINT_CONTENT: '1',
  LICENSE_CONTENT: '1',
  DATA_PRIVACY_CONTENT: '1',
  THING_MANUALS_CONTENT: '1',
  ILLUSTRATION_PATHS: '1',
};

/** The copies that come with the app. */
export const localDocumentPaths: Readonly<Partial<Record<DocumentType, string>>> = {
  WIZARD: '/assets/documents/thing-binding-wizards.json',
  THING_CONFIG: '/assets/documents/thing-type-infos.json',
  LANGUAGE_FILE: '/assets/i18n/de_DE.json',
  CHANGELOG: '/assets/documents/menu-content/changelog-content.json',
  ICONS: '/assets/icons/icons.json',
  IMPRINT_CONTENT: '/assets/documents/menu-content/imprint-content.json',
  LICENSE_CONTENT: '/assets/documents/menu-content/license-content.json',
  DATA_PRIVACY_CONTENT: '/assets/documents/menu-content/privacy-content.json',
  THING_MANUALS_CONTENT: '/assets/documents/menu-content/manuals-content.json',
  ILLUSTRATION_PATHS: '/assets/documents/illustration-paths.json',
};

/** Documents are records or lists. Anything else, such as a page that asks for a login, is none. */
export function isDocumentContent(content: unknown): content is object {
  return typeof content === 'object' && content !== null;
}

import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { expect, it } from 'vitest';
import { AssetPath } from '../src/core/storage/asset-path';
import { gatewayStatusModalConfig } from '../src/gateway/status/status-card/gateway-status-modal-config';
import {
  subjectFields,
  supportCategories,
  supportSubcategories,
} from '../src/menu/data/support-data';
import { BindingErrorType, BindingType } from '../src/pairing/data/binding-outcome';
import { deviceSupportLinks } from '../src/pairing/data/device-support-links';
import type {
  RepositoryCategory,
  WizardDefinition,
  WizardStep,
} from '../src/pairing/data/wizard-document';
import { scenarioTemplateLooks } from '../src/scenarios/data/scenario-look';
import { type TaskEditor, taskEditors } from '../src/scenarios/editors/task-editors';
import type { ThingTypeInfo } from '../src/things/data/configuration';
import { ItemCategory } from '../src/things/data/item';
import { displayedProperties } from '../src/things/data/thing-properties';
import { ThingUIStatus } from '../src/things/data/thing-ui-status';
import { furniture } from '../simulator/things/furniture';
import { iconIds } from './icon-table';

// What the code names must be there: a missing text, icon or picture shows only to the user.
const src = fileURLToPath(new URL('../src/', import.meta.url));
const code = readdirSync(src, { recursive: true, encoding: 'utf8' })
  .filter((file) => /(?<!\.spec)\.ts$|\.html$|^assets.documents.+\.json$/.test(file))
  .map((file) => readFileSync(src + file, 'utf8'))
  .join('\n');

function find(...patterns: readonly RegExp[]): string[] {
  const found = patterns.flatMap((pattern) => [...code.matchAll(pattern)].map(([, name]) => name));
  return [...new Set(found)];
}

function readAsset(file: string) {
  return JSON.parse(readFileSync(`${src}assets/${file}`, 'utf8'));
}

const backupTypes = ['INITIAL', 'MANUAL', 'PERIODIC', 'SYSTEM', 'FIRMWARE_UPDATE'];

const both = (names: readonly string[], ...endings: readonly string[]) =>
  names.flatMap((name) => endings.map((ending) => `${name}.${ending}`));

/** What the status card says, by the name of its text. */
function nameStatusTexts(): string[] {
  return Object.entries(gatewayStatusModalConfig).flatMap(([value, details]) =>
    Object.entries(details).flatMap(([detail, entry]) => [
      ...(entry.hasTitle ? [`${value}.${detail}.TITLE`] : []),
      ...(entry.hasDescription ? [`${value}.${detail}.DESCRIPTION`] : []),
      ...(entry.hasStatusMessage ? [`${value}.${detail}.STATUS_MESSAGE`] : []),
      ...(entry.hasFirmwareUpdateProgress ? [`${value}.${detail}.BUTTON_LABEL`] : []),
    ]),
  );
}

/** What a page says on which a task is set. */
function nameEditorTexts(editor: TaskEditor): string[] {
  const { boxes, hasDays, level, picks = [], radioButtons, switch: onOrOff, times = [] } = editor;
  const options = [boxes, radioButtons].flatMap((found) => found?.options ?? []);
  return [
    ...[editor.description ?? 'DESCRIPTION', 'BUTTON_LABEL', ...(hasDays ? ['CLOCK'] : [])],
    ...[...options.map(({ text }) => text), ...times.map(({ label }) => label)],
    ...picks.flatMap(({ label, numberText, placeholder }) => [
      label,
      ...(placeholder ? [placeholder] : []),
      ...(numberText ? [numberText, `${numberText}_PLURAL`] : []),
    ]),
    ...(onOrOff ? [onOrOff.on, onOrOff.off] : []),
    ...(level === 'ENERGY_CURRENT' ? ['WATTAGE', 'WATT'] : []),
    ...(level === 'HUMIDITY' ? both(['LABEL'], 'DRY', 'OPTIMAL', 'WET') : []),
    ...(editor.backAfter ? ['SUB_HEADLINE', 'ACTIVATE_BACK_TO_INITIAL'] : []),
  ];
}

const subjects = Object.keys(subjectFields);
const templates = Object.keys(scenarioTemplateLooks);

/** Keys that the code puts together: what some begin with, and how they may end. */
const builtKeys: Readonly<Record<string, readonly string[]>> = {
  'ANALYTICS.ANALYTICS_DATAVIEW.': [
    ...['DAY', 'WEEK', 'MONTH', 'YEAR'].map((timeFrame) => `TIMEFRAME_${timeFrame}`),
    ...['MINIMUM', 'MAXIMUM', 'TOTAL'].map((aggregation) => `STATISTICS_${aggregation}`),
    'CALENDAR_LABEL_OCLOCK',
    'CALENDAR_LABEL_WEEK_SHORT',
  ],
  'ANALYTICS.CONFIG.': both(
    ['ENERGY', 'TEMPERATURE', 'HUMIDITY'],
    'CHART_DATA_LABEL',
    'COIN_LABEL',
    'STATISTICS_LABEL',
  ),
  'BACKUP.ERROR_MESSAGE_': ['CREATE', 'RESTORE', 'DELETE'],
  'BACKUP.ERROR_TITLE_': ['CREATE', 'RESTORE', 'DELETE'],
  'BACKUP.RESTORE_': backupTypes.map((type) => `${type}_BACKUP`),
  'BACKUP_TYPE.': backupTypes,
  'GATEWAY_STATUS_MODAL.': nameStatusTexts(),
  'SCENARIO.': [
    ...both(templates, 'LABEL', 'DESCRIPTION'),
    ...both(['REMOVE', 'SAVING', 'UPDATE'], 'FAILED_TITLE', 'FAILED_TEXT'),
  ],
  ...Object.fromEntries(
    Object.values(taskEditors)
      .flatMap((editors) => Object.values(editors))
      .map((editor) => [`${editor.texts}.`, nameEditorTexts(editor)]),
  ),
  'SCENARIO_TASK.OPERATOR.': ['LT', 'GT', 'EQ'],
  'SCENARIO_TASK_LIST_ITEM.': [
    ...['CLOSE', 'MILDEW', 'MOTION', 'OPEN', 'TURN_OFF', 'TURN_ON'],
    ...both(['ASTRO_TIME'], 'SUNRISE', 'SUNSET'),
    ...both(['ASTRO_TIME_SPAN'], 'DAY', 'NIGHT'),
    ...both(['TAKE_IMAGE'], 'IMAGES_SINGLE', 'IMAGES_PLURAL'),
    ...both(['TAKE_IMAGE'], 'IN_TIMEFRAME_SINGLE', 'IN_TIMEFRAME_PLURAL'),
  ],
  'SCENARIO_TASK_LIST_ITEM.DURATION_TEXT.': ['HOURS', 'MINUTES', 'SECONDS'].flatMap((unit) => [
    unit,
    `${unit}_PLURAL`,
  ]),
  'SCENARIO_TASK_SELECT.TITLE_': ['CREATE', 'UPDATE'].flatMap((change) =>
    ['TRIGGER', 'CONDITION', 'ACTION'].map((kind) => `${change}_SCENARIO_${kind}`),
  ),
  'SCENARIO_TASK_SINGLE_THING.': ['SELECTED_THING', 'UNSELECTED_THING'],
  'SCENARIO_TASK_THING.': ['SELECTED_THING', 'SELECTED_THINGS'],
  'SCENARIO_TEMPLATE_BASE_ACTION.': both(
    ['DEFAULT_MESSAGE', ...templates.filter((id) => !/CUSTOM|FINE|WINDOW/.test(id))],
    'HEADLINE',
    'PARAGRAPH',
  ),
  'SCENARIO_TEMPLATE_BASE_CONDITION.': both(
    ['GOOD_EVENING', 'SECURE_NIGHT', 'SECURE_ABSENCE', 'CHECK_WINDOW'],
    'HEADLINE',
    'PARAGRAPH',
  ),
  'SCENARIO_TEMPLATE_BASE_TRIGGER.': both(
    templates.filter((id) => !/CUSTOM|MORNING/.test(id)),
    'HEADLINE',
    'PARAGRAPH',
  ),
  'SCENARIO_TEMPLATE_MESSAGE.DEFAULT_MESSAGES.': templates.filter(
    (id) => !/CUSTOM|FINE|SIMULATE/.test(id),
  ),
  'STATUS_NAVIGATION_COMPONENT.STATE_': ['CONNECTING', 'DISCONNECTED', 'OFFLINE'],
  'SUPPORT.CATEGORY.': supportCategories,
  'SUPPORT.CONTACT_CONTENT.': ['SUBJECT', 'SUBJECT_CUSTOMER_ID'],
  'SUPPORT.DETAIL.': both(supportCategories, 'HEADING', 'DESCRIPTION'),
  'SUPPORT.FEEDBACK.': both(['SENDING', 'SUCCESS', 'FAILED'], 'HEADING', 'DESCRIPTION'),
  'SUPPORT.OVERVIEW.': [
    ...['NAME_TITLE', 'EMAIL_TITLE', 'CATEGORY_TITLE', 'POINT_OF_TIME', 'DETAIL_TITLE'],
    ...['SYSTEM_TITLE', 'USER_UUID', 'USER_TITLE', 'GATEWAY_UUID', 'GATEWAY_TITLE'],
    ...subjects.flatMap((subject) => [`${subject}_UID`, `${subject}_TITLE`]),
    'THING_CATEGORY',
  ],
  'SUPPORT.SELECT_': subjects.flatMap((subject) =>
    both([subject], 'HEADING', 'DESCRIPTION', `${subject}_TITLE`, `OTHER_${subject}`),
  ),
  'SUPPORT.SUBCATEGORY.': Object.values(supportSubcategories).flat(),
  'SUPPORT.SUBCATEGORY_': both(Object.keys(supportSubcategories), 'HEADING', 'DESCRIPTION'),
  'THING-ITEM.': Object.keys(ItemCategory),
  'THING-PROPERTY.': displayedProperties,
  'THING_BINDING.ERROR.': both(Object.keys(BindingErrorType), 'TITLE', 'TEXT'),
  'THING_BINDING.SUCCESS.': both(Object.keys(BindingType), 'TITLE', 'TEXT'),
  'THING_BINDING_WIZARD.INPUT_WIFI_LIST.PLACEHOLDER_MESSAGE_': ['LOADING', 'NO_WIFIS_FOUND'],
  'THING_ITEM_TILE_UV_LIGHT_MODAL.': ['LOW', 'MEDIUM', 'HIGH', 'VERY_HIGH', 'EXTREME'],
  'THING_STATUS_STEP.': ['TITLE', 'DESCRIPTION', 'BUTTON_LABEL'].flatMap((part) => [
    `${part}_SUCCESS`,
    `${part}_FAIL`,
  ]),
  'THING_UI_STATUS.': Object.keys(ThingUIStatus),
  'THING_WIZARD_THING_CATEGORY_CHOOSER.': both(['TITLE', 'SUBTITLE'], 'BINDING', 'MANUAL'),
  'THING_WIZARD_THING_TYPE_CHOOSER.TITLE.': ['BINDING', 'MANUAL'],
};

it('has a text for every key', () => {
  const texts = readAsset('i18n/de_DE.json');
  const hasText = (key: string) =>
    key.split('.').reduce((table, part) => table?.[part], texts) !== undefined;
  const keys = find(
    // The beginning of a key ends in "_".
    /['"]([A-Z][A-Z\d_-]*(?:\.[A-Z\d_-]+)+(?<!_))['"]/g,
    /(?:translate|instant)\('([\w.-]+)'/g,
    /'(\w[\w.-]*)' \| translate/g,
    // The group of texts from which the code chooses one.
    /`([A-Z][A-Z_-]*(?:\.[A-Z_-]+)*)\.[A-Z_-]*\$\{/g,
  );
  expect(keys.length).toBeGreaterThan(10);
  for (const [start, endings] of Object.entries(builtKeys)) {
    keys.push(...endings.map((ending) => start + ending));
  }
  expect(keys.filter((key) => !hasText(key))).toEqual([]);
});

it('has a symbol for every icon', () => {
  const ids = find(
    /\b(?:icon|iconId|defaultIcon)(?:: |=)['"]#?([^'"]+)['"]/g,
    /<hbb-svg-icon[^>]*\sid="([^"]+)"/g,
    // The lists of those to choose from.
    /^ {4}'((?:custom_|flush-|scenario-|thing_)[\w-]+)',$/gm,
  );
  expect(ids.length).toBeGreaterThan(10);
  expect(ids.filter((id) => !iconIds.includes(id))).toEqual([]);
});

it('has a file for every illustration', () => {
  const illustrations: Record<string, { pathType: keyof typeof AssetPath; externalPath: string }> =
    readAsset('documents/illustration-paths.json');
  const files = Object.values(illustrations).map(
    ({ pathType, externalPath }) => AssetPath[pathType] + externalPath.split('/').at(-1),
  );
  expect(files.filter((file) => !existsSync(src + file))).toEqual([]);
  const ids = find(
    /IllustrationById(?:<\w+>)?\(\s*'([^']+)'/g,
    /\billustration(?:=|: )['"]([^'"]+)['"]/g,
  );
  expect(ids.filter((id) => !illustrations[id])).toEqual([]);
});

// The wizards that add and delete devices: every type, and what their pages name.
const categories: readonly RepositoryCategory[] = readAsset('documents/thing-binding-wizards.json');
const thingTypes = categories.flatMap((category) => category.thingTypes);
const customWizards = (readAsset('documents/thing-type-infos.json') as ThingTypeInfo[])
  .flatMap(({ wizards = [] }) => wizards)
  .map((wizard) => ({ postSteps: (wizard as unknown as { steps: WizardStep[] }).steps }));
const wizards: readonly (WizardDefinition | undefined)[] = [
  ...thingTypes.flatMap(({ bindingWizard, unbindingWizard }) => [bindingWizard, unbindingWizard]),
  ...customWizards,
];

/** All values of a field, however deep it lies. */
function collect(field: string, content: unknown): unknown[] {
  if (typeof content !== 'object' || content === null) return [];
  return Object.entries(content).flatMap(([name, value]) => [
    ...(name === field ? [value] : []),
    ...collect(field, value),
  ]);
}

const nameFile = (path: unknown) => String(path).split('/').at(-1);

it('has every page to which a wizard leads, and leads to every page', () => {
  const phases = wizards.flatMap((wizard) => [wizard?.preSteps, wizard?.postSteps]);
  expect(phases.length).toBeGreaterThan(40);
  for (const steps of phases) {
    if (!steps) continue;
    const targets = [...JSON.stringify(steps).matchAll(/"navigateTo","params":(\d+)/g)];
    const reached = new Set([0, ...targets.map(([, pageId]) => Number(pageId))]);
    expect([...reached].sort()).toEqual(steps.map(({ pageId }) => pageId).sort());
  }
});

it('knows the support page of every device on offer', () => {
  const offered = categories.filter(({ name }) => !name.endsWith('.BRIDGES'));
  const uids = offered.flatMap((category) => category.thingTypes).map(({ uid }) => uid);
  expect(uids.filter((uid) => !deviceSupportLinks[uid])).toEqual([]);
});

it('can remove every device that the simulated home lets go', () => {
  const removable = thingTypes.filter((type) => type.unbindingWizard).map(({ uid }) => uid);
  const unremovable = furniture.filter(({ type }) => !removable.includes(type));
  expect(unremovable.filter(({ undeletable }) => !undeletable)).toEqual([]);
});

it('has the icons, pictures and animations of the wizards', () => {
  const icons = [
    ...collect('iconURL', categories).map((path) => nameFile(path)?.replace('.svg', '')),
    ...collect('iconId', wizards),
  ];
  expect(icons.filter((id) => !iconIds.includes(String(id)))).toEqual([]);
  const files = [
    ...collect('imageURL', thingTypes).map((path) => AssetPath.WIZARD_IMAGES + nameFile(path)),
    ...collect('animationURL', wizards).map((path) => AssetPath.WIZARD_ANIMATIONS + nameFile(path)),
  ];
  expect(files.length).toBeGreaterThan(100);
  expect(files.filter((file) => !existsSync(src + file))).toEqual([]);
});

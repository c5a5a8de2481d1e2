/*
 * Rebuilds translation keys from the app's own tables and checks that each of them has a German
 * text. While the module loads, the tables are turned into endings, grouped in `composedKeys` by
 * what the keys begin with; the task editors add groups of their own through `nameEditorTexts`.
 * The test then joins beginnings and endings and collects the keys for which no text is found. A
 * new entry in one of these tables is therefore checked without a change here, but a new kind of
 * ending has to be added by hand.
 */
import { TranslateService } from '@ngx-translate/core';
import { TestBed } from '@angular/core/testing';
import { findText } from '@hb/base-ui/util';
import { WebsocketStatus } from '@hb/core/store';
import { scenarioTemplates } from '@hb/scenarios/data';
import { ItemCategory } from '@hb/things/data';
import { provideFakeHome, useGermanTexts } from '@hb/testing';
import { BackupType } from './gateway/data/backup';
import { gatewayStatusModalConfig } from './gateway/status/status-card/gateway-status-modal-config';
import { analyticsMeasurements } from './menu/data/analytics-measurements';
import { subjectFields, supportCategories, supportSubcategories } from './menu/data/support-data';
import { BindingErrorType, BindingType } from './pairing/data/binding-outcome';
import { ScenarioTaskOperator } from './scenarios/data/task-types';
import { type TaskEditor, taskEditors } from './scenarios/editors/task-editors';
import { displayedProperties } from './things/data/thing-properties';
import { ThingUIStatus } from './things/data/thing-ui-status';

/**
 * Pairs each name with each ending: `both(['A'], 'TITLE', 'TEXT')` gives `A.TITLE` and `A.TEXT`.
 * Being a constant, it must stand above the tables, which call it while the module loads.
 */
const both = (names: readonly string[], ...endings: readonly string[]) =>
  names.flatMap((name) => endings.map((ending) => `${name}.${ending}`));

/** The texts of the status card about each state of a gateway. */
const statusTexts = Object.entries(gatewayStatusModalConfig).flatMap(([value, details]) =>
  Object.entries(details).flatMap(([detail, entry]) => [
    ...(entry.hasTitle ? [`${value}.${detail}.TITLE`] : []),
    ...(entry.hasDescription ? [`${value}.${detail}.DESCRIPTION`] : []),
    ...(entry.hasStatusMessage ? [`${value}.${detail}.STATUS_MESSAGE`] : []),
    ...(entry.hasFirmwareUpdateProgress ? [`${value}.${detail}.BUTTON_LABEL`] : []),
  ]),
);

/**
 * Measurements that share a time frame or a statistic yield the same key more than once. The
 * repeats stay in, and count towards the total in the test.
 */
const measurements = Object.values(analyticsMeasurements);
/**
 * A subject goes into its keys twice: `X` leads to `SUPPORT.SELECT_X.X_TITLE` and
 * `SUPPORT.SELECT_X.OTHER_X`.
 */
const subjects = Object.keys(subjectFields);
/**
 * Searches the templates as one JSON text, so keys are found at whatever depth they sit. A match
 * is a whole quoted string of capitals and underscores with at least one dot, such as `A_B.C`; the
 * quotes are looked at but not taken along. A key with a digit or a small letter would not be
 * picked up.
 */
const templateTexts = JSON.stringify(scenarioTemplates).match(/(?<=")[A-Z_]+(\.[A-Z_]+)+(?=")/g)!;

/** Keys that the app puts together from tables: the ends, by what the keys begin with. */
const composedKeys: Readonly<Record<string, readonly string[]>> = {
  '': templateTexts,
  'ANALYTICS.ANALYTICS_DATAVIEW.TIMEFRAME_': measurements.flatMap(({ timeFrames }) =>
    Object.keys(timeFrames),
  ),
  'ANALYTICS.ANALYTICS_DATAVIEW.STATISTICS_': measurements
    .flatMap(({ statistics }) => statistics)
    .filter((aggregation) => aggregation !== 'AVERAGE'),
  'ANALYTICS.CONFIG.': both(
    Object.keys(analyticsMeasurements),
    'CHART_DATA_LABEL',
    'COIN_LABEL',
    'STATISTICS_LABEL',
  ),
  'BACKUP.RESTORE_': Object.keys(BackupType).map((type) => `${type}_BACKUP`),
  'BACKUP_TYPE.': Object.keys(BackupType),
  'GATEWAY_STATUS_MODAL.': statusTexts,
  'SCENARIO_TASK.OPERATOR.': Object.values(ScenarioTaskOperator),
  'STATUS_NAVIGATION_COMPONENT.STATE_': Object.keys(WebsocketStatus).filter(
    (status) => status !== WebsocketStatus.CONNECTED,
  ),
  'SUPPORT.CATEGORY.': supportCategories,
  'SUPPORT.DETAIL.': both(supportCategories, 'HEADING', 'DESCRIPTION'),
  'SUPPORT.SELECT_': subjects.flatMap((subject) =>
    both([subject], 'HEADING', 'DESCRIPTION', `${subject}_TITLE`, `OTHER_${subject}`),
  ),
  'SUPPORT.SUBCATEGORY.': Object.values(supportSubcategories).flat(),
  'SUPPORT.SUBCATEGORY_': both(Object.keys(supportSubcategories), 'HEADING', 'DESCRIPTION'),
  'THING-ITEM.': Object.keys(ItemCategory),
  'THING-PROPERTY.': displayedProperties,
  'THING_BINDING.ERROR.': both(Object.keys(BindingErrorType), 'TITLE', 'TEXT'),
  'THING_BINDING.SUCCESS.': both(Object.keys(BindingType), 'TITLE', 'TEXT'),
  'THING_UI_STATUS.': Object.keys(ThingUIStatus),
  ...Object.fromEntries(
    Object.values(taskEditors)
      .flatMap((editors) => Object.values(editors))
      .map((editor) => [`${editor.texts}.`, nameEditorTexts(editor)]),
  ),
};

/** The texts of the page on which a task is set. */
function nameEditorTexts(editor: TaskEditor): string[] {
  // Lists that an editor leaves out become empty ones, so they can be spread below. `switch` needs
  // another name because it is a reserved word.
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

// A journey that meets a missing text fails, but many of these show only now and then.
it('has a text for every key that is put together from a table', () => {
  // Providers have to be in place before the first `inject`, which builds the testing module and
  // closes it to further configuration.
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  useGermanTexts();
  const translateService = TestBed.inject(TranslateService);
  // Nothing is put between the two parts, so each beginning brings its own dot or underscore:
  // `BACKUP.RESTORE_` and `X_BACKUP` make `BACKUP.RESTORE_X_BACKUP`. Keys from the templates are
  // whole already and stand under the empty beginning.
  const keys = Object.entries(composedKeys).flatMap(([start, endings]) =>
    endings.map((ending) => start + ending),
  );
  // Without this, tables that came out nearly empty would pass, as no keys means no missing texts.
  expect(keys.length).toBeGreaterThan(300);
  // Comparing lists instead of counts makes a failure name the keys that lack a text.
  expect(keys.filter((key) => !findText(translateService, key))).toEqual([]);
});

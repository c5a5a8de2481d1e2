import type { ScenarioAction, TaskConfiguration, TaskDraft } from '@hb/scenarios/data';
import { fitValue, type Level, watts } from './level';
import type { TaskEditor } from './task-editors';

/** All that an editor shows and saves comes from these. */
export interface TaskSources {
  readonly editor: TaskEditor;
  /** The task that is edited, if it is one of this type. */
  readonly previous: ScenarioAction | undefined;
  readonly draft: TaskDraft;
  readonly level: Level;
}

/** What the user has chosen, else what the edited task says, else what is usual. */
export function readFields({ editor, previous, draft, level }: TaskSources): TaskConfiguration {
  const { fields, level: kind, times = [] } = editor;
  // A task that was prepared without a time still asks for one.
  const unset = previous ? Object.fromEntries(times.map(({ field }) => [field, ''])) : {};
  const found: TaskConfiguration = { ...fields, ...unset, ...previous?.configuration, ...draft };
  const named = Object.fromEntries(Object.keys(fields).map((field) => [field, found[field]]));
  return kind ? { ...named, value: fitValue(kind, found['value'], level) } : named;
}

/**
 * A window of time that ends before it begins. One that was stored like that can be saved again until
 * the user touches it.
 */
export function isWindowWrong({ times = [] }: TaskEditor, draft: TaskDraft, fields: TaskDraft) {
  const [from, to] = times.map(({ field }) => fields[field] as string);
  return !!from && !!to && from >= to && times.some(({ field }) => field in draft);
}

export function isComplete(sources: TaskSources): boolean {
  const { editor, previous, draft } = sources;
  const { hasDays, level, times = [] } = editor;
  const fields = readFields(sources);
  const days = fields['days'] as readonly number[] | undefined;
  const chosenTimes = new Set(times.map(({ field }) => fields[field]).filter(Boolean));
  // Nobody means "below 0 watts" without having said so.
  const isUntouched =
    Object.keys(draft).length === 0 &&
    !watts.includes(previous?.configuration?.['value'] as string);
  return (
    (!hasDays || !!days?.length) &&
    chosenTimes.size === times.length &&
    !isWindowWrong(editor, draft, fields) &&
    !(level === 'ENERGY_CURRENT' && isUntouched)
  );
}

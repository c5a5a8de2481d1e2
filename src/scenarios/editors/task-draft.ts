import type { TaskDraft } from '@hb/scenarios/data';
import { fitValue, type Level } from './level';
import type { TaskEditor } from './task-editors';

/** From these comes all that an editor shows and saves. */
export interface TaskSources {
  readonly editor: TaskEditor;
  /** What the edited task says, if it is one of this type. */
  readonly stored: TaskDraft | undefined;
  readonly draft: TaskDraft;
  readonly level: Level;
}

/** What the fields show: what the user has set, else what the edited task says, else what is usual. */
export function readFields({ editor, stored, draft, level }: TaskSources): TaskDraft {
  const { fields, level: kind, times = [] } = editor;
  // A task that was prepared without a time still asks for one.
  const unset = stored ? Object.fromEntries(times.map(({ field }) => [field, ''])) : {};
  const found: TaskDraft = { ...fields, ...unset, ...stored, ...draft };
  const named = Object.fromEntries(Object.keys(fields).map((field) => [field, found[field]]));
  return kind ? { ...named, value: fitValue(kind, found['value'], level) } : named;
}

/**
 * Whether the user has set a window of time that ends before it begins. One that was stored like that can
 * stay, also after a look at its wheels, which report the times that they show.
 */
export function isWindowWrong(sources: TaskSources): boolean {
  const { draft, editor, stored } = sources;
  const names = (editor.times ?? []).map(({ field }) => field);
  const fields = readFields(sources);
  const [from, to] = names.map((field) => fields[field] as string);
  const isChanged = names.some((field) => field in draft && draft[field] !== stored?.[field]);
  return !!from && !!to && from >= to && isChanged;
}

export function isComplete(sources: TaskSources): boolean {
  const { editor, stored, draft } = sources;
  const { boxes, hasDays, level, picks = [], times = [] } = editor;
  const fields = readFields(sources);
  const days = fields['days'] as readonly number[] | undefined;
  const chosenTimes = new Set(times.map(({ field }) => fields[field]).filter(Boolean));
  // A new task begins with "below 0 watts", which nobody wants: something has to be set.
  const isUntouched = Object.keys(draft).length === 0 && stored?.['value'] == null;
  return (
    [...picks, ...(boxes ? [boxes] : [])].every(({ field }) => fields[field] != null) &&
    (!hasDays || !!days?.length) &&
    chosenTimes.size === times.length &&
    !isWindowWrong(sources) &&
    !(level === 'ENERGY_CURRENT' && isUntouched)
  );
}

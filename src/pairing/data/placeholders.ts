import { StringUtils } from '@hb/base-ui/util';
import type { BrowserVisit, ThingWizardAction } from './thing-wizard-action';

/*
 * In what a document sends, `${NAME}` stands for a variable and `${NAME.FIELD}` for a field of one.
 * Values are never searched for placeholders themselves, since users may type anything.
 */

export type Variables = Readonly<Record<string, unknown>>;

const PLACEHOLDER = /\$\{.*?\}/g;

/** A copy in which every text is filled, to any depth. Placeholders without a value stay. */
export function fillPlaceholders<T>(content: T, variables: Variables): T {
  return fillAny(content, variables) as T;
}

/**
 * Fills an address with encoded values. A value at its very start is not encoded, for it names the server
 * or is the whole address. Undefined when a value cannot be part of an address, or would lead elsewhere.
 */
export function fillAddress(address: string, variables: Variables): string | undefined {
  let isSound = true;
  const filled = replaceEach(address, variables, (value, position) => {
    if (typeof value === 'object' || /^\.\.?$/.test(String(value))) isSound = false;
    return position === 0 ? String(value) : encodeURIComponent(String(value));
  });
  return isSound ? filled : undefined;
}

/**
 * Fills an action that follows a request with the present values. A further request is left alone, for it
 * is filled when it is sent. Undefined for an address that must not be opened.
 */
export function fillFollowUp(
  action: ThingWizardAction,
  variables: Variables,
): ThingWizardAction | undefined {
  switch (action.type) {
    case 'sendToGateway':
    case 'sendToBackend':
      return action;
    case 'openInBrowser': {
      const params = fillVisit(action.params, variables);
      return params && { ...action, params };
    }
    case 'popup': {
      const { title, text } = action.params ?? {};
      const params = {
        title: fillPlaceholders(title, variables),
        text: fillMarkup(text, variables),
      };
      return { ...action, params };
    }
    case 'createStatusStep': {
      const { title, description } = action.params;
      const params = {
        ...fillPlaceholders(action.params, variables),
        title: fillMarkup(title, variables),
        description: fillMarkup(description, variables),
      };
      return { ...action, params };
    }
    default:
      return fillPlaceholders(action, variables);
  }
}

/** Fills the addresses of a visit. The action after it is filled when its turn comes. */
function fillVisit(visit: BrowserVisit, variables: Variables): BrowserVisit | undefined {
  const url = fillAddress(visit.url, variables);
  const lastUrl = fillAddress(visit.closeOn?.params.url ?? '', variables);
  if (url === undefined || lastUrl === undefined) return undefined;
  const closeOn = visit.closeOn && { ...visit.closeOn, params: { url: lastUrl } };
  return { ...visit, url, closeOn };
}

/** For texts that are drawn as markup. */
function fillMarkup(text: string | undefined, variables: Variables): string | undefined {
  return (
    text &&
    replaceEach(text, variables, (value) =>
      typeof value === 'object' ? undefined : StringUtils.escapeMarkup(String(value)),
    )
  );
}

function fillAny(content: unknown, variables: Variables): unknown {
  if (typeof content === 'string') return fillText(content, variables);
  if (Array.isArray(content)) return content.map((element) => fillAny(element, variables));
  if (typeof content !== 'object' || content === null) return content;
  const fields = Object.entries(content).map(([name, field]) => [name, fillAny(field, variables)]);
  return Object.fromEntries(fields);
}

/** A value that is no text, such as a list, takes the place of the whole text. */
function fillText(text: string, variables: Variables): unknown {
  let other: unknown;
  const filled = replaceEach(text, variables, (value) => {
    if (typeof value === 'string') return value;
    other = value;
    return undefined;
  });
  return other ?? filled;
}

/** Replaces in one pass. A placeholder stays when it has no value or gets undefined. */
function replaceEach(
  text: string,
  variables: Variables,
  insert: (value: unknown, position: number) => string | undefined,
): string {
  return text.replace(PLACEHOLDER, (placeholder, position: number) => {
    const value = findValue(placeholder, variables);
    return (value == null ? undefined : insert(value, position)) ?? placeholder;
  });
}

function findValue(placeholder: string, variables: Variables): unknown {
  const path = placeholder.replace(/[${}]/g, '').toUpperCase().split('.');
  return path.reduce<unknown>(
    (value, name) =>
      typeof value === 'object' && value !== null && Object.hasOwn(value, name)
        ? (value as Variables)[name]
        : undefined,
    variables,
  );
}

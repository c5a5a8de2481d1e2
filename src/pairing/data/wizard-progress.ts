import {
  type WizardDefinition,
  type WizardProceeder,
  type WizardStep,
  WizardType,
} from './wizard-document';

/** The number of pages that a user sees on the way through a wizard. */
export function calculateMaxSteps(wizard: WizardDefinition, wizardType: WizardType): number {
  const hasStatusStep = [WizardType.BINDING, WizardType.UNBINDING].includes(wizardType);
  return (
    calculateStepsSinglePath(wizard.preSteps ?? []) +
    (wizard.waiter ? 1 : 0) +
    calculateStepsSinglePath(wizard.postSteps ?? []) +
    (hasStatusStep ? 1 : 0)
  );
}

/** Counts one page for each branch, and none for pages that only a side button leads to. */
function calculateStepsSinglePath(allSteps: readonly WizardStep[]): number {
  const proceeders = allSteps.flatMap((step) => step.proceeders ?? []);
  const [side, main] = [true, false].map((isUnimportant) =>
    findTargets(proceeders.filter((proceeder) => isSideButton(proceeder) === isUnimportant)),
  );
  const steps = allSteps.filter(({ pageId }) => !side.has(pageId) || main.has(pageId));
  return steps
    .map(({ proceeders = [] }) => findTargets(proceeders.map(({ action }) => action)).size)
    .filter((targets) => targets > 0 && targets < steps.length)
    .reduce((count, targets) => count - (targets - 1), steps.length);
}

function isSideButton(proceeder: WizardProceeder): boolean {
  return proceeder.type === 'INTERACTION' && (proceeder.parameters?.unimportant ?? false);
}

/** The pages that actions lead to, also by their follow-ups. */
function findTargets(content: unknown): Set<unknown> {
  if (typeof content !== 'object' || content === null) return new Set();
  const { type, params } = content as { type?: unknown; params?: unknown };
  const own = type === 'navigateTo' && params != null ? [params] : [];
  return new Set([...own, ...Object.values(content).flatMap((part) => [...findTargets(part)])]);
}

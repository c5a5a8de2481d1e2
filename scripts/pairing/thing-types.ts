/*
 * Lists the devices that can be added, by category, each with one wizard for joining and one for
 * leaving, built from the shared pages.
 */
import type {
  RepositoryCategory,
  RepositoryThingType,
  WizardDefinition,
} from '../../src/pairing/data/wizard-document';
import { next, page, resource, text } from './steps';

function thingType(
  uid: string,
  bindingWizard: WizardDefinition,
  unbindingWizard: WizardDefinition,
): RepositoryThingType {
  // The last two parts of the id name both text and picture: "qzm:marvik:socketswitch" gives
  // "marvik-socketswitch", thus "TYPE.MARVIK-SOCKETSWITCH" and "marvik-socketswitch.svg". Two ids
  // that differ only in their first part would share them.
  const name = uid.split(':').slice(-2).join('-');
  return {
    uid,
    name: text(`TYPE.${name.toUpperCase()}`),
    imageURL: resource(`img/things/${name}.svg`),
    bindingWizard,
    unbindingWizard,
  };
}

export const categories: readonly RepositoryCategory[] = [
  {
    name: text('CATEGORY.SOCKETS'),
    iconURL: resource('img/icons/thing_power-outlet.svg'),
    thingTypes: [
      thingType(
        'qzm:marvik:socketswitch',
        {
          preSteps: [{ ...page('PLUG_IN', 'plug-in'), proceeders: [next] }],
          waiter: { ...page('PRESS_PLUG', 'press'), autoApprove: true },
        },
        {
          preSteps: [{ ...page('REMOVE', 'press'), proceeders: [next] }],
          waiter: { ...page('PRESS_PLUG', 'press'), forceUnbind: true },
        },
      ),
    ],
  },
];

/** What a request for help can be about, in the order in which users see it. */
export const supportCategories = ['APP', 'CONTRACT', 'OTHER'] as const;
export type SupportCategory = (typeof supportCategories)[number];

export const supportSubcategories = {
  APP: ['THING', 'SCENARIO', 'GEOFENCE', 'PERFORMANCE', 'VIEW', 'OTHER'],
  CONTRACT: ['BILL', 'REVOCATION', 'TERMINATION', 'CUSTOMER_DATA_CHANGE'],
} as const;
export type SupportSubcategory =
  (typeof supportSubcategories)[keyof typeof supportSubcategories][number];

/** Subjects of which the user names a single one, such as a device. */
export type SupportSubject = 'THING' | 'SCENARIO' | 'GEOFENCE';

/** Where the uid of a subject stands. It is empty for one that the app does not know. */
export const subjectFields = {
  THING: 'thingUid',
  SCENARIO: 'scenarioUid',
  GEOFENCE: 'geofenceUid',
} as const satisfies Record<SupportSubject, keyof SupportData>;

export function isSupportSubject(subCategory?: SupportSubcategory): subCategory is SupportSubject {
  return subCategory !== undefined && Object.hasOwn(subjectFields, subCategory);
}

export interface ContactInformation {
  readonly name: string;
  readonly email: string;
}

/**
 * A request for help that the user is putting together, step by step. A step that the user has left
 * for another one keeps its answer. Texts without a value are empty.
 */
export interface SupportData {
  readonly subject: string;
  readonly backgroundInformation: {
    readonly customerId: string;
    readonly serialNumber: string;
    readonly userUuid: string;
    readonly gatewayUuid: string;
    readonly osVersion: string;
    readonly mobileDeviceModel: string;
  };
  readonly contactInformation: ContactInformation;
  readonly category?: SupportCategory;
  readonly subCategory?: SupportSubcategory;
  readonly thingUid?: string;
  readonly scenarioUid?: string;
  readonly geofenceUid?: string;
  /** On the wall clock, such as "04.03.2026 12:30". */
  readonly pointOfTime?: string;
  readonly detailText?: string;
}

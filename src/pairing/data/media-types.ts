/** The types of replies that have no form of their own. */
export enum GenericResponseType {
  SUCCESS = 'application/vnd.hearthbloom.success-v1+json',
  FAILURE = 'application/vnd.hearthbloom.failure-v1+json',
}

/**
 * The version is part of each string, so a message of another version equals none of these values.
 */
export enum BindingRequestType {
  GET_SUPPORTED_THING_TYPE_UIDS = 'application/vnd.hearthbloom.discovery.supported-thing-type-uids-request-v1+json',
  /**
   * The one request here in version 2. Bringing it in line with its neighbours would name a
   * different message.
   */
  START_DISCOVERY = 'application/vnd.hearthbloom.discovery.discovery-start-request-v2+json',
  IS_DISCOVERING = 'application/vnd.hearthbloom.discovery.discovery-status-check-request-v1+json',
  CANCEL_DISCOVERY = 'application/vnd.hearthbloom.discovery.discovery-cancel-request-v1+json',
  /**
   * Stands under `inbox`, like the two events about candidates and approval, so a match on the
   * `discovery` prefix would miss it.
   */
  APPROVE_THING_CANDIDATE = 'application/vnd.hearthbloom.inbox.thing-approve-request-v1+json',
  START_REMOVING = 'application/vnd.hearthbloom.thing.thing-removal-start-request-v1+json',
  CANCEL_REMOVING = 'application/vnd.hearthbloom.thing.thing-removal-cancel-request-v1+json',
  IS_REMOVING = 'application/vnd.hearthbloom.thing.thing-removal-status-check-request-v1+json',
  GET_WIFI_LIST = 'application/vnd.hearthbloom.dlink.wifi-list-get-request-v1+json',
  SET_WIFI = 'application/vnd.hearthbloom.dlink.wifi-set-request-v1+json',
  /**
   * The value is worded differently from the name, so a search for one does not find the other.
   */
  GET_THING_TYPE_PREREQUISITES = 'application/vnd.hearthbloom.discovery.determine-discovery-prerequisite-request-v1+json',
}

/**
 * Covers removals as well as searches. Both have one event for the start and three for the end,
 * which match FINISHED, CANCELLED and FAILED of `BindingProcessEnd`. UNSEEN has no event, for it
 * stands for a report that was lost or never came.
 */
export enum DiscoveryEventType {
  DISCOVERY_STARTED = 'application/vnd.hearthbloom.discovery.discovery-started-event-v1+json',
  DISCOVERY_FINISHED = 'application/vnd.hearthbloom.discovery.discovery-finished-event-v1+json',
  DISCOVERY_CANCELLED = 'application/vnd.hearthbloom.discovery.discovery-cancelled-event-v1+json',
  DISCOVERY_FAILED = 'application/vnd.hearthbloom.discovery.discovery-failed-event-v1+json',
  THING_CANDIDATE_DISCOVERED = 'application/vnd.hearthbloom.inbox.thing-discovered-event-v1+json',
  THING_APPROVED = 'application/vnd.hearthbloom.inbox.thing-approved-event-v1+json',
  REMOVE_THING_STARTED = 'application/vnd.hearthbloom.thing.thing-removal-started-event-v1+json',
  REMOVE_THING_FINISHED = 'application/vnd.hearthbloom.thing.thing-removal-finished-event-v1+json',
  REMOVE_THING_CANCELLED = 'application/vnd.hearthbloom.thing.thing-removal-cancelled-event-v1+json',
  REMOVE_THING_FAILED = 'application/vnd.hearthbloom.thing.thing-removal-failed-event-v1+json',
}

export enum OauthEventType {
  CONFIGURATION_ADDED = 'application/vnd.hearthbloom.oauth.oauth-configuration-added-event-v1+json',
}

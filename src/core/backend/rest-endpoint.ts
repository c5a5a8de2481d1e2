/**
 * Paths of the backend's services. Tokens such as `{{GATEWAY_UUID}}` are filled by the caller with
 * encoded values; what ends in "/" goes on with one.
 */
export enum RestEndpoint {
  ALEXA_CATEGORIES = '/alexa/api/v1/supportedItemCategories',
  THING_REPOSITORY = '/storage-service/api/v1/wizards',
  THING_TYPE_INFOS = '/storage-service/api/v1/thingtypes/infos',
  /**
   * The version is a fixed part of this path, so it does not follow the version of the app.
   */
  CHANGELOG_VERSION = '/storage-service/api/v1/changes/2.0.5',
  CHANGELOG_ALL = '/storage-service/api/v1/changes',
  ANALYTICS_DATA = '/features/api/v1/analytics/getData',
  ANALYTICS_OVERALL = '/features/api/v1/analytics/getOverall',
  GATEWAY_IP_SCAN = '/user-service/api/v1/functions/ip-scan',
  /**
   * Without a "/" at the end: whoever appends the id of a gateway has to add the slash.
   */
  GATEWAYS = '/user-service/api/v1/gateways',
  /**
   * The query has begun already, so a further parameter has to be joined with "&", not "?".
   */
  GATEWAY_REGISTRATION_PRECONDITIONS = '/user-service/api/v1/functions/get-gateway-registration-preconditions?serialNumber={{SERIAL_NUMBER}}',
  START_VHB_AUTH_PROCESS = '/hearth-ready-service/api/v1/gateways/{{GATEWAY_UUID}}/authorization-processes',
  /**
   * Both tokens have to be filled. An "&" inside a value would start another parameter if it were
   * not encoded.
   */
  VERIFY_CUSTOMER_ID = '/user-service/api/v1/functions/verify-customer-id?customerId={{CUSTOMER_ID}}&brandRefId={{BRAND_ID}}',
  USERS = '/user-service/api/v1/users',
  USER_CONTEXT = '/user-service/api/v1/functions/get-user-context-by-auth-header',
  USER_PAYMENT = '/user-service/api/v1/users/{{USER_UUID}}/payment-management-url',
  STORAGE_SERVICE_CONFIG = '/storage-service/api/v1/configs/gateways/',
  STORAGE_SERVICE_IMAGE = '/storage-service/api/v1/gateways/',
  /**
   * The same ending as STORAGE_SERVICE_IMAGE and BACKUP, but each goes to a service of its own, so
   * they cannot stand in for one another.
   */
  CAMERA_LIVE_IMAGES = '/features/api/v1/gateways/',
  SUPPORT_TICKETS = '/features/api/v1/support-tickets/',
  FORGOT_PASSWORD = '/user-service/api/v1/functions/forgot-password/',
  RECIPIENTS = '/notification-service/api/v1/recipients/',
  NOTIFICATIONS = '/notification-service/api/v1/notifications',
  CHANGE_PASSWORD = '/user-service/api/v1/functions/change-password',
  TOPICS = '/notification-service/api/v1/gateways',
  FOREIGN_ACCESS = '/user-service/api/v1/foreign-access-codes',
  DOCUMENTS = '/storage-service/api/v1/documents',
  BACKUP = '/gateway-service/api/v1/gateways/',
  /**
   * The token stands in the middle, so this path is filled, not appended to: the id "a/b",
   * encoded, gives `/gateway-service/api/v1/gateways/a%2Fb/firmwares`.
   */
  FIRMWARE = '/gateway-service/api/v1/gateways/{{GATEWAY_UUID}}/firmwares',
}

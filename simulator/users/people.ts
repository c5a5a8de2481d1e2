/** The phones of the other two people in the home, and addresses for messages. */
export const recipients = {
  mia: {
    uuid: '3f0c2a71-5c4e-4d0b-9a54-6f1d0c7b1e01',
    label: 'Mias Handy',
    channel: 'ANDROID_PUSH',
    address: 'push-token-mia',
    osVersion: '14',
  },
  ben: {
    uuid: '3f0c2a71-5c4e-4d0b-9a54-6f1d0c7b1e02',
    label: 'Bens Handy',
    channel: 'APPLE_PUSH',
    address: 'push-token-ben',
    osVersion: '17.4',
  },
  grandma: {
    uuid: '3f0c2a71-5c4e-4d0b-9a54-6f1d0c7b1e03',
    label: 'oma.helga@example.org',
    channel: 'EMAIL',
    address: 'oma.helga@example.org',
  },
  neighbour: {
    uuid: '3f0c2a71-5c4e-4d0b-9a54-6f1d0c7b1e04',
    label: 'nachbar@example.org',
    channel: 'EMAIL',
    address: 'nachbar@example.org',
    unconfirmed: true,
  },
};

/**
 * The geofences that a home starts with. Requests have to name the uid inside an entry, as the
 * keys `home` and `office` are dropped when the collection is filled. Settling a home takes its
 * location from `home`, so changed coordinates there move both.
 */
export const geofences = {
  home: { uid: 'geofence:home', label: 'Zuhause', lat: 51.1634, lng: 10.4477, radius: 400 },
  office: { uid: 'geofence:office', label: 'Büro', lat: 51.1661, lng: 10.4563, radius: 600 },
};

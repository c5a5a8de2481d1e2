/*
 * Maps the topic and the requests about rooms to the home's places, which store each change and
 * announce it. Setting a value for a whole room goes further: the place supplies its list of
 * things, and the home's things carry out the command for the given category.
 */
import type { Domain } from '../domain';
import { checkLabel, correctLabel } from '../home/records';

export const placesDomain: Domain = {
  topics: {
    'places-v1': ({ places }) => places.toTopic('place.places'),
  },
  requests: {
    'place.place-add-change-request-v1': (
      { places },
      { label, things }: { label: string; things?: string[] },
    ) => places.add(checkLabel(label), things),
    'place.place-remove-change-request-v1': ({ places }, { uid }: { uid: string }) =>
      places.remove(uid),
    'place.place-label-change-request-v1': (
      { places },
      { uid, label }: { uid: string; label: string },
    ) => {
      // The corrected label is both stored and returned, so the app learns of a spelling that
      // differs from what it sent.
      const corrected = correctLabel(label);
      places.setLabel(uid, corrected);
      return { uid, label: corrected };
    },
    'place.place-things-change-request-v1': (
      { places },
      { uid, things }: { uid: string; things: string[] },
    ) => places.setThings(uid, things),
    'place.place-itemstate-value-change-request-v1': (
      { places, things },
      { uid, category, value }: { uid: string; category: string; value: unknown },
    ) => things.commandAll(places.get(uid).things, category, value),
  },
};

import { randomUUID } from 'node:crypto';
import { worksOf } from '../gateway/works';
import type { Home } from '../home/home';
import { mediaType, Refusal } from '../home/records';

/** Accepts a request. An event brings the result, or, after a `Refusal`, the event for failures. */
export function answerLater(home: Home, event: string, find: () => object) {
  const operationId = randomUUID();
  const tell = () => {
    try {
      home.announce(event, { operationId, ...find() });
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      home.announce('failure-v1', { operationId, errorType: error.message });
    }
  };
  void worksOf(home).pace.next().then(tell);
  return { operationId, operationContentType: mediaType(event), timeout: 30 };
}

/*
 * Finds the handler for a message by its name and wraps what it gives in a `Reply`. The
 * constructor merges the topics and requests of all domains into two maps, and `answer` looks them
 * up for whichever home it is given. Failures become replies too: a `Refusal` keeps its status,
 * any other error gives 400.
 */
import { Reply, type Domain, type Topic } from './domain';
import type { Home } from './home/home';
import { mediaType, Refusal } from './home/records';

/** Answers what apps ask of a gateway, each request by the domain that knows it. */
export class GatewayRequests {
  private readonly topics: Map<string, (home: Home) => Topic>;
  private readonly requests: Map<string, (home: Home, body: never) => unknown>;

  constructor(domains: readonly Domain[]) {
    // Names must differ between domains, for a later entry replaces an earlier one of the same
    // name.
    this.topics = new Map(domains.flatMap(({ topics }) => Object.entries(topics ?? {})));
    this.requests = new Map(domains.flatMap(({ requests }) => Object.entries(requests ?? {})));
  }

  async answer(home: Home, contentType: string, body: unknown): Promise<Reply> {
    try {
      // Takes the bare name: "application/vnd.hearthbloom.event-subscription-v2+json" gives
      // "event-subscription-v2".
      const message = /^application\/vnd\.hearthbloom\.(.+?)(\+json)?$/.exec(contentType)?.[1];
      if (message === 'event-subscription-v2') return this.subscribe(home, body as never);
      const handle = this.requests.get(message ?? '');
      if (!handle) {
        console.warn(`The gateway has no answer to ${contentType}`);
        return refuse(501, `unknown request ${contentType}`);
      }
      // Awaited inside the `try`, so that a rejected promise also ends in the `catch` below.
      const result = await handle(home, body as never);
      return result instanceof Reply ? result : succeed(result);
    } catch (error) {
      if (error instanceof Refusal) return refuse(error.status, error.message);
      console.warn(`Unreadable body of ${contentType}:`, error);
      return refuse(400, 'unreadable body');
    }
  }

  /** An app that knows the current model gets the changes only, any other one everything. */
  private subscribe(home: Home, body: { topic: string; modelDate: string | null }): Reply {
    const topic = this.topics.get(body.topic)?.(home);
    if (!topic) throw new Refusal(404, `unknown topic ${body.topic}`);
    const { name, modelDate, content, changes } = topic;
    // An app without a model yet sends null, which equals no date, and so gets the complete
    // content.
    const isCurrent = body.modelDate === modelDate;
    const message = `${name}-${isCurrent ? 'update' : 'complete'}-v1`;
    const result = {
      contentType: mediaType(message),
      modelDate,
      content: isCurrent ? changes : content,
    };
    return new Reply(message, { status: 200, result });
  }
}

export function refuse(status: number, message: string): Reply {
  return new Reply('failure-v1', { status, message });
}

function succeed(result?: unknown): Reply {
  return new Reply('success-v1', { status: 200, result });
}

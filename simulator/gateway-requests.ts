import { Reply, type Domain } from './domain';
import { domains } from './domains';
import type { Home } from './home/home';
import { mediaType, Refusal } from './home/records';

const topics = collect(({ topics }) => topics);
const requests = collect(({ requests }) => requests).set('event-subscription-v2', subscribe);

function collect<Entry>(
  part: (domain: Domain) => Record<string, Entry> | undefined,
): Map<string, Entry> {
  return new Map(domains.flatMap((domain) => Object.entries(part(domain) ?? {})));
}

export async function answerRequest(
  home: Home,
  contentType: string,
  body: unknown,
): Promise<Reply> {
  try {
    const message = /^application\/vnd\.hearthbloom\.(.+?)(\+json)?$/.exec(contentType)?.[1];
    const handle = requests.get(message ?? '');
    if (!handle) {
      console.warn(`The gateway has no answer to ${contentType}`);
      return refuse(501, `unknown request ${contentType}`);
    }
    const result = await handle(home, body as never);
    return result instanceof Reply ? result : succeed(result);
  } catch (error) {
    if (error instanceof Refusal) return refuse(error.status, error.message);
    console.warn(`Unreadable body of ${contentType}:`, error);
    return refuse(400, 'unreadable body');
  }
}

export function refuse(status: number, message: string): Reply {
  return new Reply('failure-v1', { status, message });
}

function succeed(result?: unknown): Reply {
  return new Reply('success-v1', { status: 200, result });
}

/** An app that knows the current model gets the changes only, any other one everything. */
function subscribe(home: Home, body: { topic: string; modelDate: string | null }): Reply {
  const topic = topics.get(body.topic)?.(home);
  if (!topic) throw new Refusal(404, `unknown topic ${body.topic}`);
  const { name, modelDate, content, changes } = topic;
  const isCurrent = body.modelDate === modelDate;
  const message = `${name}-${isCurrent ? 'update' : 'complete'}-v1`;
  const result = {
    contentType: mediaType(message),
    modelDate,
    content: isCurrent ? changes : content,
  };
  return new Reply(message, { status: 200, result });
}

/** What a test orders for a kind of request in place of the usual answer. */
export interface Disturbance {
  /** Part of a media type ("thing-label-change") or of a method and path ("GET /user-service"). */
  request: string;
  /** Refuses the request with this status. */
  status?: number;
  /** Waits this many ms first. */
  delay?: number;
  /** Does nothing and never answers. */
  swallow?: boolean;
  /** For how many requests this holds. Left out, for all until it is removed. */
  times?: number;
}

export interface ReceivedRequest {
  time: string;
  /** The media type, or the method and the path. */
  request: string;
  body: unknown;
}

const REMEMBERED_REQUESTS = 1000;

/** Where every request to a home arrives, over HTTP or the socket, and meets what a test ordered. */
export class Reception {
  readonly requests: ReceivedRequest[] = [];
  disturbances: Disturbance[] = [];

  receive(
    request: string,
    body: unknown,
    handle: () => void,
    refuse: (status: number) => void,
  ): void {
    this.requests.push({ time: new Date().toISOString(), request, body });
    if (this.requests.length > REMEMBERED_REQUESTS) this.requests.shift();

    const disturbance = this.nextDisturbance(request);
    if (disturbance?.swallow) return;
    const status = disturbance?.status;
    const answer = status ? () => refuse(status) : handle;
    if (disturbance?.delay) setTimeout(answer, disturbance.delay);
    else answer();
  }

  private nextDisturbance(request: string): Disturbance | undefined {
    const found = this.disturbances.find((disturbance) => request.includes(disturbance.request));
    if (found?.times != null && --found.times <= 0) {
      this.disturbances = this.disturbances.filter((disturbance) => disturbance !== found);
    }
    return found;
  }
}

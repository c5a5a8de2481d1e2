/**
 * Passes an event and drops those that follow within a time. It goes by the events' own times, so
 * that events which waited for a busy page are judged by when the user acted.
 */
export class EventThrottle {
  private passedAt = -Infinity;

  passes(event: Event, milliseconds: number): boolean {
    if (event.timeStamp - this.passedAt < milliseconds) return false;
    this.passedAt = event.timeStamp;
    return true;
  }
}

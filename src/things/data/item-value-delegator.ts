/** A link that passes the value of one item on to others. */
export interface ItemValueDelegator {
  readonly uid: string;
  readonly emitter: string;
  readonly recipients: string[];
}

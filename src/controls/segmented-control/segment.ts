/** One segment, as the screen hands it in. Fields of its own come back with every report. */
export interface Segment {
  readonly itemText: string;
  readonly selected?: boolean;
  readonly disabled?: boolean;
  /** The first part of the segment's `itemId`. */
  readonly groupName?: string;
  readonly itemId?: string;
}

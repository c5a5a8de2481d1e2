/*
 * The keys of a remote control, whose states double as the CSS classes the template puts on the
 * buttons.
 */
import { Key, KeyPush } from '../keypad/key-grid';

export enum RemoteControlItemState {
  ACTIVE = 'hbc-remote-control-item-state-active',
  INACTIVE = 'hbc-remote-control-item-state-inactive',
  DISABLED = 'hbc-remote-control-item-state-disabled',
}

export class RemoteControlItem extends Key<RemoteControlItemState> {}

export type RemoteControlPushEvent = KeyPush<RemoteControlItem>;

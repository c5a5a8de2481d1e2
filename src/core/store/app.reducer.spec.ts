import type { Action } from './action';
import * as actions from './app-action-creators';
import { appReducer } from './app.reducer';
import {
  type AppState,
  type GatewayReport,
  initialAppState,
  type SelectedGateway,
} from './app-state';
import {
  FirmwareStatusValue,
  GatewayStatusInfo,
  GatewayStatusValue,
  StartupStatus,
} from './statuses';

const { REGULAR, UPDATING } = GatewayStatusValue;

function stateWith(gateway: Partial<SelectedGateway>, changes: Partial<AppState> = {}): AppState {
  return { ...initialAppState, ...changes, selectedGateway: { uuid: 'g1', ...gateway } };
}

describe('appReducer', () => {
  it.each<[Action, StartupStatus]>([
    [actions.authenticateUserFinished(), StartupStatus.LOGGED_IN],
    [actions.getUserInfoError(), StartupStatus.USER_DATA_FAILED],
    [actions.setupUserDeviceFinished(null), StartupStatus.NO_USER_DEVICE_CREATED],
    [actions.setupUserDeviceFinished({ uuid: 'd' }), StartupStatus.USER_DEVICE_CREATED],
    [
      actions.getUserGatewayLocationFinished({ lat: 0, lng: 0, timeZone: 'UTC' }),
      StartupStatus.GATEWAY_LOCATION_SET,
    ],
    [
      actions.getUserGatewayLocationFinished({ lat: 1 } as never),
      StartupStatus.GATEWAY_LOCATION_FAILED,
    ],
    [actions.showLocationRequestScreenError(), StartupStatus.LOCATION_PERMISSION_SHOWN],
  ])('%o leads the start to %s', (action, status) => {
    expect(appReducer(initialAppState, action).startupStatus).toBe(status);
  });

  it('keeps what is known of a gateway only while it is the same one', () => {
    const location = { lat: 1, lng: 2, timeZone: 'UTC' };
    const state = stateWith({ location, label: 'old' });
    const again = appReducer(state, actions.selectGateway({ uuid: 'g1', label: 'new' }));
    expect(again.selectedGateway).toEqual({ uuid: 'g1', label: 'new', location });
    const other = appReducer(state, actions.selectGateway({ uuid: 'g2' }));
    expect(other.selectedGateway).toEqual({ uuid: 'g2' });
  });

  it.each<[string, Partial<SelectedGateway>, GatewayReport, Partial<SelectedGateway>]>([
    [
      'forgets the firmware status when an update has ended',
      {
        gatewayStatus: { value: UPDATING },
        firmwareStatus: { value: FirmwareStatusValue.UPDATING },
      },
      { gatewayStatus: { value: REGULAR } },
      { gatewayStatus: { value: REGULAR }, firmwareStatus: null },
    ],
    [
      'stores the new firmware status that ends the update with it',
      { gatewayStatus: { value: UPDATING } },
      {
        gatewayStatus: { value: REGULAR },
        firmwareStatus: { status: FirmwareStatusValue.UP_TO_DATE, mandatory: false },
      },
      {
        gatewayStatus: { value: REGULAR },
        firmwareStatus: { value: FirmwareStatusValue.UP_TO_DATE, mandatory: false },
      },
    ],
    [
      'forgets the tasks of an update that is over',
      { firmwareUpdate: { updateTasks: [] } },
      { firmwareUpdate: null, gatewayStatus: { value: REGULAR } },
      { firmwareUpdate: null },
    ],
    [
      'records a failed update',
      { firmwareUpdateError: null },
      {
        gatewayStatus: {
          value: REGULAR,
          info: GatewayStatusInfo.FIRMWARE_UPDATE_FINISHED_FAILURE,
        },
      },
      { firmwareUpdateError: 'FIRMWARE_UPDATE_FINISHED_FAILURE' },
    ],
  ])('%s', (_name, gateway, report, expected) => {
    const { selectedGateway } = appReducer(stateWith(gateway), actions.setGatewayStatus(report));
    expect(selectedGateway).toMatchObject(expected);
  });

  it('forgets the failure of an update with the next one, and when another version is there', () => {
    const info = GatewayStatusInfo.FIRMWARE_UPDATE_FINISHED_FAILURE;
    const status = FirmwareStatusValue.UPDATE_AVAILABLE;
    const offer = (availableVersion: string) => ({ firmwareStatus: { status, availableVersion } });
    const failure = { gatewayStatus: { value: REGULAR, info } };
    const reports: [GatewayReport, boolean][] = [
      [offer('4.3.0'), false],
      [{ gatewayStatus: { value: UPDATING } }, false],
      [failure, true],
      [offer('4.3.0'), true],
      [offer('4.4.0'), false],
      [failure, false],
      [{ gatewayStatus: { value: UPDATING } }, false],
      [failure, true],
      [{ gatewayStatus: { value: UPDATING } }, false],
    ];
    let state = stateWith({});
    const outcomes = reports.map(([report]) => {
      state = appReducer(state, actions.setGatewayStatus(report));
      return !!state.selectedGateway?.firmwareUpdateError;
    });
    expect(outcomes).toEqual(reports.map(([, hasFailed]) => hasFailed));
  });

  it('ends the firmware check when the gateway turns out to be up to date', () => {
    const firmwareStatus = { status: FirmwareStatusValue.UP_TO_DATE };
    const after = (startupStatus: StartupStatus) =>
      appReducer(stateWith({}, { startupStatus }), actions.setGatewayStatus({ firmwareStatus }));
    expect(after(StartupStatus.FIRMWARE_UPDATE_CHECK).startupStatus).toBe(
      StartupStatus.FIRMWARE_UPDATE_CHECK_FINISHED,
    );
    expect(after(StartupStatus.DONE).startupStatus).toBe(StartupStatus.DONE);
  });

  it('stays the same object when a report brings no news', () => {
    const report = { gatewayStatus: { value: REGULAR } };
    const state = appReducer(stateWith({}), actions.setGatewayStatus(report));
    expect(appReducer(state, actions.setGatewayStatus(structuredClone(report)))).toBe(state);
  });

  it.each([
    actions.setGatewayStatus({ gatewayStatus: { value: REGULAR } }),
    actions.triggerFirmwareUpdate(),
    actions.triggerFirmwareUpdateError({}),
  ])('ignores $type while no gateway is selected', (action) => {
    const state = { ...initialAppState, selectedGateway: null };
    expect(appReducer(state, action)).toBe(state);
  });
});

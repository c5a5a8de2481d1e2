/** The registered names of the pages that `TaskEditorComponent` shows, as the wizard's tables hold them. */
export const taskEditorNames: readonly string[] = [
  ...[
    ...['ActivityControl', 'AstroTimeControl', 'ContactControl', 'EnergyCurrentControl'],
    ...['GeolocationControl', 'NobodyHomeControl'],
    ...['HumidityControl', 'ManualControl', 'MildewControl', 'MotionControl', 'ShutterControl'],
    ...['SmokeControl', 'SwitchControl', 'TemperatureControl', 'TimeControl', 'WaterControl'],
  ].map((name) => `ScenarioTrigger${name}Component`),
  ...[
    ...['AstroTimeSpanControl', 'ContactControl', 'EnergyCurrentControl', 'HumidityControl'],
    ...['ShutterControl', 'SmokeControl', 'SwitchControl', 'TemperatureControl'],
    ...['TimeSpanControl', 'WaterControl', 'GeolocationControl', 'NobodyHomeControl'],
  ].map((name) => `ScenarioCondition${name}Component`),
  ...[
    ...['AlarmControl', 'DimmerControl', 'ImageControl', 'ScenarioSelection', 'ShutterControl'],
    ...['SwitchControl', 'TemperatureSetpointControl'],
  ].map((name) => `ScenarioAction${name}Component`),
];

export { InputHarness } from '../input/input.harness';
export { MultiWheelHarness } from '../multi-wheel/multi-wheel.harness';
export { SliderHarness } from '../range-control/slider.harness';

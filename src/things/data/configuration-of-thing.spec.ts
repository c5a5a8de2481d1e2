import { findConfigurationParameter } from './configuration-of-thing';
import { createFakeThing } from './fake-thing';
import { ItemCategory } from './item';

it('finds the parameter of the thing itself before those of its items', () => {
  const parameter = (uid: string, configurationParameterTypeUID: string) => ({
    uid,
    configurationParameterTypeUID,
    value: null,
    targetValue: null,
  });
  const thing = createFakeThing([[ItemCategory.ALARM]], {
    configuration: { parameters: [parameter('own', 'tone')] },
  });
  const [item] = Object.values(thing.items);
  const configuration = { parameters: [parameter('a', 'tone'), parameter('b', 'volume')] };
  const siren = { ...thing, items: { [item.uid]: { ...item, configuration } } };
  expect(findConfigurationParameter(siren, 'tone')).toMatchObject({
    parameter: { uid: 'own' },
    itemUID: null,
  });
  expect(findConfigurationParameter(siren, 'volume')).toMatchObject({
    parameter: { uid: 'b' },
    itemUID: item.uid,
  });
  expect(findConfigurationParameter(siren, 'light')).toBeUndefined();
});

import { createMessage, renewRequestId } from './message';

it('numbers requests without a gap, renewed ones too', () => {
  const first = createMessage('first');
  const second = createMessage('second', 0);
  expect(renewRequestId(null)).toBeNull();
  expect(renewRequestId({ header: {} } as never)).toBeNull();
  const renewed = renewRequestId(first)!;

  const start = Number(first.header.requestId);
  expect([second, renewed].map(({ header }) => header.requestId)).toEqual([
    `${start + 1}`,
    `${start + 2}`,
  ]);
  expect([first.body, second.body]).toEqual([null, 0]);
  expect(first.header.requestId).toBe(`${start}`);
});

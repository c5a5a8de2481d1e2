import { convertImageToStyleUrl } from './images';

it.each([
  ['data:image/svg+xml;base64,PHN2Zy8+', 'url("data:image/svg+xml;base64,PHN2Zy8+")'],
  ['data:image/png;base64,AA") , url("https://elsewhere.example/', null],
  ['https://elsewhere.example/picture.png', null],
  [undefined, null],
])('lets only pictures into styles: %s', (base64, expected) => {
  expect(convertImageToStyleUrl({ id: 'i1', base64 })).toBe(expected);
});

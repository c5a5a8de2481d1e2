import { TestBed } from '@angular/core/testing';
import { DocumentService } from '../../storage/document.service';
import { IconEmbedComponent } from './icon-embed.component';

const shipped =
  '<svg xmlns="http://www.w3.org/2000/svg"><symbol id="bulb"><path d="M0 0h1"/></symbol><symbol id="key"/></svg>';

async function embed(newest: string | undefined): Promise<HTMLElement> {
  const loadNewestVersionOfDocumentByType = async (_type: string, localOnly: boolean) => ({
    version: '',
    data: { content: localOnly ? shipped : newest },
  });
  TestBed.configureTestingModule({
    providers: [{ provide: DocumentService, useValue: { loadNewestVersionOfDocumentByType } }],
  });
  const fixture = TestBed.createComponent(IconEmbedComponent);
  await fixture.whenStable();
  await new Promise((resolve) => setTimeout(resolve));
  return fixture.nativeElement;
}

it('copies only drawings from a downloaded sheet', async () => {
  const sheet = await embed(`<svg xmlns="http://www.w3.org/2000/svg" onload="alert(1)">
    <style>*{fill:red}</style><script>alert(1)</script>
    <linearGradient id="glow"><stop offset="1"/></linearGradient>
    <symbol id="bulb" onclick="alert(1)">
      <path d="M0 0h2" fill="url(#glow)" stroke="url(https://example.net/x)" style="fill:red"/>
      <path fill="url(' https://example.net/x')" stroke="ur\\6c (https://example.net/x)"/>
      <path fill="url('#warm glow') rgb(0 0 0 / 50%)" stroke="currentColor"/>
      <image href="https://example.net/x"/><foreignObject><p/></foreignObject>
    </symbol></svg>`);
  expect(sheet.firstElementChild!.innerHTML).toBe(
    '<linearGradient id="glow"><stop offset="1"></stop></linearGradient>' +
      '<symbol id="bulb"><path d="M0 0h2" fill="url(#glow)"></path><path></path>' +
      `<path fill="url('#warm glow') rgb(0 0 0 / 50%)" stroke="currentColor"></path></symbol>`,
  );
  // The newer symbol comes first; what the newer sheet lacks is still there.
  expect(sheet.querySelectorAll('#bulb')).toHaveLength(2);
  expect(sheet.querySelector('#key')).not.toBeNull();
});

const newer = '<symbol id="bulb"><path d="M0 0h2"/></symbol>';

it.each([
  `<svg><defs>${newer}</defs></svg>`,
  `<svg><g id="lamps" onclick="alert(1)"><script>alert(1)</script><svg>${newer}</svg></g></svg>`,
  `<svg><path d="M0 0"/></svg><svg onload="alert(1)">${newer}</svg>`,
  `<svg><title>a&nbsp;b</title><use xlink:href="#key"/>${newer}</svg>\n<!-- 2.8 -->`,
])('finds a symbol wherever it stands: %s', async (newest) => {
  const sheet = await embed(newest);
  expect(sheet.querySelector('#bulb path')!.getAttribute('d')).toBe('M0 0h2');
  expect(sheet.innerHTML).not.toContain('alert');
});

it.each([
  ['missing', undefined],
  ['cut off', '<svg><symbol id="bulb"><path d="M0 0h2"></path>'],
  ['cut off after many comments', `<svg>${newer}</svg>${'<!-- 2.8 -->'.repeat(40_000)}<!--`],
])('keeps the shipped sheet when the newest is %s', async (_, newest) => {
  const sheet = await embed(newest);
  expect(sheet.querySelector('#bulb path')!.getAttribute('d')).toBe('M0 0h1');
});

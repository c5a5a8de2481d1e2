/*
 * Binds markup to `innerHTML` in a small component and compares the page that results, so the
 * sanitizer runs where Angular itself calls it. `MarkupSanitizer` takes the place of Angular's
 * `Sanitizer`, and the environment names backend.example, whose picture stays while addresses at
 * other.example are removed.
 */
import { Component, Sanitizer, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ENVIRONMENT, localEnvironment } from '../settings/environment';
import { MarkupSanitizer } from './markup-sanitizer';

@Component({ template: '<div [innerHTML]="markup()"></div>' })
class PageComponent {
  readonly markup = signal('');
}

it.each([
  ['<img src="https://other.example/x.png" srcset="/x.png 2x">', '<img>'],
  ['<video poster="//other.example/x.png" src="/film.mp4"></video>', '<video src="/film.mp4">'],
  ['<table background="https://other.example/x.png"></table>', '<table></table>'],
  ['<img src="https://backend.example/x.png">', '<img src="https://backend.example/x.png">'],
  ['<img src="data:image/png;base64,AA">', '<img src="data:image/png;base64,AA">'],
  [
    '<a href="https://other.example/">more</a>',
    '<a href="https://other.example/" target="_blank" rel="noopener">more</a>',
  ],
  ['<a href="mailto:help@other.example">mail</a>', '<a href="mailto:help@other.example">mail</a>'],
  ['<b onclick="x()">5 &lt; 6</b>', '<b>5 &lt; 6</b>'],
])('of %s the page gets %s', async (markup, expected) => {
  // Angular warns on the console in development mode when it strips something, such as the
  // `onclick` here.
  vi.spyOn(console, 'warn').mockReturnValue();
  TestBed.configureTestingModule({
    providers: [
      { provide: ENVIRONMENT, useValue: localEnvironment('https://backend.example') },
      { provide: Sanitizer, useExisting: MarkupSanitizer },
    ],
  });
  const fixture = TestBed.createComponent(PageComponent);
  fixture.componentInstance.markup.set(markup);
  await fixture.whenStable();
  // The closing `</div>` is left out, so `expected` need only be how the content begins: the video
  // case stops before its end tag.
  expect(fixture.nativeElement.innerHTML).toContain(`<div>${expected}`);
});

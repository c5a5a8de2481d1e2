import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { ChangelogListComponent } from './changelog-list.component';

it.each([
  ['1.2', true],
  [undefined, false],
])('with the version %s, a line names it: %s', async (version, isNamed) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(ChangelogListComponent);
  fixture.componentRef.setInput('changelog', { title: 'Neues', version });
  await fixture.whenStable();
  expect(fixture.nativeElement.textContent.includes('CHANGELOG.UPDATE')).toBe(isNamed);
});

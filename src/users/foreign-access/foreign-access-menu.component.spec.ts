import { TestBed } from '@angular/core/testing';
import { FakeCommunicationService } from '@hb/core/backend';
import { Permission, UserPermissionService } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { ForeignAccessMenuComponent } from './foreign-access-menu.component';

it('shows a new code, also when only its answer got lost', async () => {
  TestBed.configureTestingModule({ providers: [provideFakeHome()] });
  TestBed.inject(UserPermissionService).hasPermission = (permission) =>
    permission === Permission.CREATE_FOREIGN_ACCESS_CODE;
  const { answers } = TestBed.inject(FakeCommunicationService);
  const codes = 'GET /user-service/api/v1/foreign-access-codes';
  answers[codes] = { content: [] };
  const fixture = TestBed.createComponent(ForeignAccessMenuComponent);
  await fixture.whenStable();

  answers[codes] = { content: [{ accessCode: 'D16131B9' }] };
  fixture.nativeElement.querySelector('hb-step-button button').click();
  await vi.waitFor(() => expect(fixture.nativeElement.textContent).toContain('D16131B9'));
});

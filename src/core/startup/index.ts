export { ErrorPageService, UserErrorType } from './error-page.service';

export { ErrorNavigation, UserErrorType } from './error-navigation';
export { PageExit } from './page-exit';

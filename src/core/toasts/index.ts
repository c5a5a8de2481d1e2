export { ErrorToastService } from './error-toast.service';
export { SuccessToastService } from './success-toast.service';

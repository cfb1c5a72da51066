import { Toast, type ShownToast } from '../ui/Toast';
import { useFloatingTop } from './floatingBottom';

/** Must be the last child of its screen. Stands above everything that floats at the bottom, which would cover it. */
export const ScreenToast = ({ toast }: { toast: ShownToast | null }) => (
  <Toast toast={toast} bottom={useFloatingTop() + 8} />
);

import { Toast, type ShownToast } from '../ui/Toast';
import { useFloatingTop } from './floatingBottom';

/** Drawn last in its screen, above all that floats there: the notice about the connection would hide it. */
export const ScreenToast = ({ toast }: { toast: ShownToast | null }) => (
  <Toast toast={toast} bottom={useFloatingTop() + 8} />
);

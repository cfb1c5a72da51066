export function QuickCaptureButton() {
  return null;
}

export function StudyDock() {
  return null;
}
